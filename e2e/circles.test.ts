/*
 * Runs end-to-end tests of circles, their posts, gifts and rankings by driving a real browser page
 * while reading and changing the community's state directly. The stage supplies both sides: phones
 * that act as users, and the world in which the tests prepare accounts or check what arrived. Many
 * tests share one phone and one world, so what one leaves behind is still there for the next, and
 * several reload the page first. Others enter with a phone of their own, mostly to act as a second
 * user, and close its context at the end. Tests about timing hold a request or its answer, move on
 * in the app, then let it go.
 */
import type { Page, Route } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { drag, repeatUntil } from './support/hand';
import { reachTabs } from './support/login';
import { openStage, type Phone, pressAway, resting } from './support/phone';
import { typeInto } from './support/typing';

/**
 * Both are filled once before the first test and then shared, so circles, gifts and memberships
 * changed by one test stay changed for later ones.
 */
let stage: Awaited<ReturnType<typeof openStage>>;
let phone: Phone;
/**
 * Content for the photo that is uploaded below, kept in memory so that the test needs no image
 * file on disk.
 */
const PIXEL = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64');
/** Longer than a press. */
const HOLD_MS = 600;
/**
 * Picks the last match because pages lower in the stack can hold buttons of the same name. The
 * exact match keeps "Create" from also finding "Create a circle".
 */
const last = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();

// The shared phone must have reached the tabs before any test runs, since the first one starts by
// pressing "Discover".
beforeAll(async () => {
  stage = await openStage();
  phone = await stage.enter();
  await reachTabs(phone.page);
});
afterAll(() => stage.close());

it('creates a circle with its own name, which others then find', async () => {
  const { page, faults } = phone;
  const { world } = stage.community;
  await page.getByRole('tab', { name: 'Discover' }).click();
  await page.getByRole('tab', { name: 'Circle', exact: true }).click();
  await last(page, 'Create a circle').click();
  await page.getByText('I understand', { exact: true }).click();

  const name = page.getByLabel(/^Circle name/);
  await typeInto(name, 'Cloud Watchers');
  // The name has to lose focus before the alert about the taken name is awaited. The next name
  // must replace this one, not follow it, or the application would not match below.
  await name.blur();
  await page.getByRole('alert').getByText('That name is taken').waitFor();
  await typeInto(name, 'Night Owls');
  await page.getByText('Choose a category').click();
  await page.getByRole('radio', { name: 'Music' }).click();
  // The wait for the file chooser starts together with the click. If it started after the click,
  // the event could already have passed and the wait would time out.
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), last(page, 'Add Photo').click()]);
  await chooser.setFiles({ name: 'owl.gif', mimeType: 'image/gif', buffer: PIXEL });
  // "Remove" appears once the photo has been taken into the form, so the form is not submitted
  // before that.
  await last(page, 'Remove').waitFor();
  await last(page, 'Submit for review').click();
  await page.getByText('Confirm', { exact: true }).click();
  await page.getByText('Submitted!').waitFor();

  // With no application the variable is undefined and the match fails, so this also proves that
  // the submission reached the server.
  const [application] = world.circles.applicationsOf(world.guide);
  expect(application).toMatchObject({ name: 'Night Owls', catalogId: 2, type: 0, status: 1 });
  // Faults whose text contains 400 are left out, and any other entry fails the test.
  expect(faults.filter((fault) => !fault.includes('400'))).toEqual([]);
});

it('shows the circle as it is again when its owner leaves the form, and says which change is already in review', async () => {
  const { accounts, circles, guide } = stage.community.world;
  const { circleId, ownerId, icon, name: current } = circles.need(12);
  // Needs its own phone, because the form has to be opened as the owner of circle 12. The guide
  // steps in when no account is found for that id.
  const { page, context, faults } = await stage.enter(accounts.get(ownerId) ?? guide);
  await reachTabs(page);
  const name = page.getByLabel(/^Circle name/);
  // The function runs inside the browser and cannot see variables of the test, so the id is handed
  // over as an argument.
  const open = () => page.evaluate((id) => G.moduleMgr.push('EditCircle', { param: { circleId: id } }), circleId);
  const rename = async () => {
    await open();
    // Waits until the form has been filled with the circle's data before typing. On the second
    // call it also proves that the form shows the current name again, not "Second Helpings", which
    // is still in review.
    await expect.poll(() => name.inputValue()).toBe(current);
    await typeInto(name, 'Second Helpings');
    await name.blur();
    await page.getByRole('button', { name: 'Submit for review', exact: true }).first().click();
  };
  // The photo is removed in the form but never submitted. Going back must drop that change, which
  // the icon check at the end confirms.
  await open();
  await page.getByRole('button', { name: 'Remove', exact: true }).first().click();
  await last(page, 'Remove').click();
  await last(page, 'Add Photo').waitFor();
  await page.evaluate(() => G.moduleMgr.goBack());
  // The old form has to be gone first, or the next step could find its name field instead of the
  // one in the new form.
  await name.waitFor({ state: 'detached' });

  await rename();
  await page.getByText('Got it', { exact: true }).click();
  await name.waitFor({ state: 'detached' });
  // The same change is sent a second time on purpose: the first ended with "Got it", this one must
  // be answered with "Already submitted".
  await rename();
  await page.getByText('Already submitted').waitFor();
  expect(circles.need(12).icon).toBe(icon);
  expect(faults.filter((fault) => !fault.includes('400'))).toEqual([]);
  await context.close();
});

it('closes the page of an application that no longer exists, but not the page above it', async () => {
  const { page } = phone;
  const path = '**/circle/apply/record/detail';
  // The promise resolves with the intercepted request, which then stays unanswered until the test
  // continues it. Only one request is caught, so later ones to this path pass normally.
  const held = new Promise<Route>((hold) => void page.route(path, hold, { times: 1 }));
  await page.evaluate(() => G.moduleMgr.push('CircleAuditDetail', { param: { id: 404 } }));
  // The request must be under way before "About" covers the page, otherwise the answer could not
  // arrive while another page is in front.
  const answer = await held;
  await page.evaluate(() => G.moduleMgr.push('About'));
  // Returns the name of the front page and the number of open pages, so one poll can check both
  // together.
  const front = () => page.evaluate(() => [G.moduleMgr.activeScreenName, G.moduleMgr.openScreens().length]);
  await expect.poll(front).toContain('About');
  const [, open] = await front();
  await answer.continue();
  // With three pages open, two must remain and "About" must still be in front. Closing whatever is
  // on top would give the right number but the wrong name.
  await expect.poll(front).toEqual(['About', Number(open) - 1]);
});

it('gives gifts to a game character, and lists the user among its guardians', async () => {
  const { page } = phone;
  const { world } = stage.community;
  // Counts only gifts that carry a role id, so gifts to ordinary users do not disturb the numbers.
  const ofRoles = () => world.gifts.all.filter(({ roleId }) => roleId).length;
  const before = ofRoles();
  await page.reload();
  await reachTabs(page);
  await page.evaluate(() => G.moduleMgr.push('Guard', { param: { circleId: 6 } }));
  await last(page, 'The Lantern Keeper').waitFor();
  // The second time, the page opens at once, since its code is loaded.
  for (const times of [1, 2]) {
    await last(page, 'Guard').click();
    await page.getByRole('radio', { name: 'Rose' }).click();
    await last(page, 'Gift').click();
    // Compares with the count from the start: if there were 3 before, the first round must reach 4
    // and the second 5. A gift sent twice would overshoot.
    await expect.poll(ofRoles).toBe(before + times);
    // The number must begin with 1 to 9, so a message about 0 points does not pass.
    await page.getByText(/^Sent [1-9]\d* Guardian Points$/).waitFor();
    // Nobody was expected there, so this message must not appear.
    expect(await page.getByText('This user is not in the party.').count()).toBe(0);
    await page.evaluate(() => G.moduleMgr.goBack());
    // The character's page must have left before the next round, which looks for "Guard" on the
    // page below it.
    await page.getByRole('heading', { name: 'The Lantern Keeper' }).waitFor({ state: 'hidden' });
  }
  await page
    .getByText(/^Guardian Points [1-9]/)
    .first()
    .waitFor();
});

it('gives to the character on the visible page, also after the user has looked at another one', async () => {
  const { page } = phone;
  const { gifts, circles } = stage.community.world;
  const name = 'Sir Quillfeather';
  // The index from entries() doubles as the type, so Sir Quillfeather is opened from type 0 and
  // Mossy from type 1. Afterwards four pages lie on top of each other: list, Quillfeather, list,
  // Mossy.
  for (const [type, role] of [name, 'Mossy'].entries()) {
    await page.evaluate((param) => G.moduleMgr.push('Guard', { param }), { circleId: 6, type });
    await last(page, role).click();
    await page.getByRole('heading', { name: role }).waitFor();
  }
  // Remembers the gift objects given so far, so that later only new ones are looked at, whatever
  // earlier tests have sent.
  const known = new Set(gifts.all);
  // Goes back twice, past Mossy's page and the list it was opened from, which brings Sir
  // Quillfeather's page to the front again.
  for (const _ of ['its page', 'all roles']) await page.evaluate(() => G.moduleMgr.goBack());
  await page.getByRole('heading', { name }).waitFor();
  await last(page, 'Guard').click();
  await page.getByRole('radio', { name: 'Rose' }).click();
  await last(page, 'Gift').click();
  const given = () => gifts.all.filter((gift) => !known.has(gift));
  // Comparing the whole list proves two things: the gift went to the visible character, and
  // exactly one was sent.
  await expect.poll(() => given().map(({ roleId }) => circles.game.role(roleId)?.roleName)).toEqual([name]);
});

it('shows a post at the top of its circle as soon as the owner has pinned it', async () => {
  const { page } = phone;
  const { world } = stage.community;
  const circle = world.circles.need(1);
  // Ownership is changed in the world before the reload, so the page loads with the guide as owner
  // and offers "Pin" in the menu.
  circle.ownerId = world.guide.id;
  circle.fans.add(world.guide.id);
  await page.reload();
  await reachTabs(page);
  await page.evaluate(() => G.moduleMgr.push('CircleDetail', { param: { circleId: 1 } }));
  const post = page.getByRole('article').first();
  await post.getByRole('button', { name: 'More' }).last().click();
  await page.getByText('Pin', { exact: true }).click();
  await page.getByText('Pinned').waitFor();
  await page.getByRole('button', { name: /^Pin/ }).waitFor();
});

it('counts new and deleted posts in their topic at once', async () => {
  const { page } = phone;
  await page.evaluate(() => G.moduleMgr.push('TopicDetail', { param: { gambitId: 4 } }));
  // The anchors keep counts such as 14 from matching 4. The test goes from 4 to 5 and back to 4
  // without reloading, and so leaves the topic as it found it.
  await page.getByText(/^4\s+posts$/).waitFor();
  await last(page, 'Join the discussion').click();
  await typeInto(page.getByRole('textbox').last(), 'It melts on the tongue');
  await last(page, 'Post').click();
  await page.getByText(/^5\s+posts$/).waitFor();
  // Finds the post by its text, so that the deletion below hits the one just written and not
  // another in the topic.
  const post = page.getByRole('article').filter({ hasText: 'It melts on the tongue' }).last();
  await post.getByRole('button', { name: 'More' }).click();
  await page.getByText('Delete', { exact: true }).click();
  await page.getByText('Confirm', { exact: true }).click();
  await page.getByText(/^4\s+posts$/).waitFor();
});

it('shows the owner new members, and tells removed ones', async () => {
  const { world } = stage.community;
  const name = 'Bench Birders';
  const circle = world.circles.circles.find((one) => one.name === name);
  if (!circle) throw new Error('no such circle');
  const bea = world.createAccount({ nickname: 'Bea', sex: 2 });
  // The guide becomes owner and sole member, so Bea's will be the only row that can be removed.
  Object.assign(circle, { ownerId: world.guide.id, fans: new Set([world.guide.id]) });
  const { page } = phone;
  const open = (where: Page, screen: string) =>
    where.evaluate(([to, circleId]) => G.moduleMgr.open('push', to, { param: { circleId } }), [
      screen,
      circle.circleId,
    ] as const);
  await page.reload();
  await reachTabs(page);
  // The owner's page is opened before Bea joins and is not reloaded afterwards, so her row has to
  // appear on a page that is already showing.
  await open(page, 'CircleInfo');
  await page.getByRole('heading', { name }).waitFor();

  const other = await stage.enter(bea);
  await reachTabs(other.page);
  await other.page.getByRole('tab', { name: 'Discover' }).click();
  await other.page.getByRole('tab', { name: 'Circle', exact: true }).click();
  await open(other.page, 'CircleDetail');
  await last(other.page, '+ Join').click();
  await other.page.getByText('Hooray!').click();
  // Hidden buttons count too, because the tab below the circle's page also shows the circle. After
  // joining there must be two, and after the removal none.
  const own = other.page.getByRole('button', { name, exact: true, includeHidden: true });
  await expect.poll(() => own.count()).toBe(2);

  await page.getByRole('button', { name: 'Bea' }).waitFor();
  await last(page, 'Remove').click();
  await page.getByText('Remove from the circle').click();
  await expect.poll(() => circle.fans.has(bea.id)).toBe(false);
  // Bea's phone is not reloaded: it has to drop the circle by itself once she has gone back.
  await other.page.evaluate(() => G.moduleMgr.goBack());
  await expect.poll(() => own.count()).toBe(0);
  expect(other.faults).toEqual([]);
  await other.context.close();
});

it('gives back the pins, rights and places of an author, a manager and a member who are gone', async () => {
  const { world } = stage.community;
  const { circles, posts, guide } = world;
  const circle = circles.circles.find(({ name }) => name === 'Night Trains');
  const [author, manager, member] = ['Ada', 'Bob', 'Cy'].map((nickname) => world.createAccount({ nickname, sex: 2 }));
  // Picking from the mapped list may give undefined as far as the types know, so this check
  // narrows all four before they are used.
  if (!circle || !author || !manager || !member) throw new Error('nobody is there');
  const { circleId } = circle;
  const people = [guide, author, manager, member].map(({ id }) => id);
  Object.assign(circle, { ownerId: guide.id, fans: new Set(people), helperIds: new Set([manager.id]) });
  // The author gets three pinned posts, pinned by the owner. The member's post stays unpinned, so
  // it can take a place later.
  for (const content of ['Vienna', 'Lisbon', 'Malmö']) {
    posts.mark(posts.publish(author, { content, circleId }).id, guide, 'isTop', true);
  }
  posts.publish(member, { content: 'Who is awake?', circleId });

  const open = async (page: Page, screen: 'CircleDetail' | 'CircleInfo') => {
    await page.evaluate(([to, id]) => G.moduleMgr.open('push', to, { param: { circleId: id } }), [
      screen,
      circleId,
    ] as const);
  };
  const menuOf = (page: Page) =>
    page.getByRole('article').filter({ hasText: 'Who is awake?' }).getByRole('button', { name: 'More' }).last().click();
  const { page } = phone;
  const other = await stage.enter(manager);
  await Promise.all([page.reload().then(() => reachTabs(page)), reachTabs(other.page)]);
  await Promise.all([page, other.page].map((each) => open(each, 'CircleDetail')));
  await menuOf(other.page);
  // "Hide post" in the menu shows that the manager has rights now, which makes its absence at the
  // end meaningful.
  await other.page.getByText('Hide post', { exact: true }).waitFor();
  await other.page.getByText('Cancel', { exact: true }).last().click();
  const pins = page.getByRole('button', { name: /^Pin/ });
  await expect.poll(() => pins.count()).toBe(3);

  // From this moment the author counts as gone. The open page does not know it yet, so it is
  // pulled down repeatedly until the pin of "Vienna" disappears.
  author.leavesAt = world.now();
  const pull = () => drag(page, [200, 500], [200, 750]);
  await repeatUntil(pull, page.getByRole('button', { name: 'Pin Vienna' }), 'detached');
  await menuOf(page);
  await page.getByText('Pin', { exact: true }).click();
  await page.getByRole('button', { name: /^Pin.*awake/ }).waitFor();

  await open(page, 'CircleInfo');
  const rows = page.getByRole('button', { name: 'Remove', exact: true });
  // Four people were put into the circle. The author is gone and the owner has no button, which
  // leaves two rows: the member and the manager.
  await expect.poll(() => rows.count()).toBe(2);
  // The latest member comes first, after the owner.
  await rows.last().click();
  await page.getByText('Remove from the circle').click();
  await expect.poll(() => rows.count()).toBe(1);
  await other.page.evaluate(() => G.moduleMgr.goBack());
  await open(other.page, 'CircleDetail');
  await menuOf(other.page);
  // Waits for "Report" first, because count() does not wait: before the menu is open it would give
  // 0 for "Hide post" and prove nothing.
  await other.page.getByText('Report', { exact: true }).waitFor();
  expect(await other.page.getByText('Hide post', { exact: true }).count()).toBe(0);
  await other.context.close();
});

it('stays on the page of a circle that the user leaves over a slow connection', async () => {
  const { page } = phone;
  const { world } = stage.community;
  const circle = world.circles.need(3);
  // Membership is set before the page opens, so that it offers "Leave circle".
  circle.fans.add(world.guide.id);
  await page.evaluate(() => G.moduleMgr.push('CircleInfo', { param: { circleId: 3 } }));
  const held = new Promise<Route>((hold) => void page.route('**/circle/quit', hold, { times: 1 }));
  const leave = last(page, 'Leave circle');
  await leave.click();
  await page.getByText('Leave the circle', { exact: true }).click();
  const answer = await held;
  // Pressing again does nothing.
  await expect.poll(() => leave.getAttribute('aria-disabled')).toBe('true');
  await answer.continue();
  await last(page, 'Join circle').waitFor();
  expect(circle.fans.has(world.guide.id)).toBe(false);
});

it('sends nothing twice while an answer is on the way, and opens nothing over the next page', async () => {
  const { world } = stage.community;
  const { page, faults, context } = await stage.enter(world.createAccount({ nickname: 'Kim', sex: 2 }));
  await reachTabs(page);
  // Collects the requests that were stopped. Its length tells how many the app has sent, so a
  // second press that sends again would show up as 2.
  const held: Route[] = [];
  // Has no limit on the number of requests, unlike the holds in other tests, so that a repeated
  // one is caught as well.
  const hold = (path: string) => page.route(`**/${path}`, (route) => void held.push(route));
  const answer = async () => {
    // splice(0) empties the list while handing out its content, so the next part of the test
    // counts from zero again.
    for (const route of held.splice(0)) await route.continue();
  };
  const front = () => page.evaluate(() => G.moduleMgr.activeScreenName);
  const leave = () => page.evaluate(() => G.moduleMgr.push('About'));
  const back = () => page.evaluate(() => G.moduleMgr.goBack());

  await hold('post/circle/join');
  await page.evaluate(() => G.moduleMgr.push('CircleDetail', { param: { circleId: 3 } }));
  const join = last(page, '+ Join');
  await join.click();
  await expect.poll(() => join.getAttribute('aria-busy')).toBe('true');
  // This second press falls while the first answer is on the way, and must not add a request.
  await join.click();
  await leave();
  await expect.poll(front).toBe('About');
  expect(held).toHaveLength(1);
  await answer();
  // Only the short note appears.
  await page.getByText('Joined', { exact: true }).first().waitFor();
  // The late answer may bring the short note, but neither a dialog nor a change of the front page.
  expect([await front(), await page.getByRole('dialog').count()]).toEqual(['About', 0]);
  await back();
  await join.waitFor({ state: 'detached' });

  await hold('post/circle/createCircleThreshold');
  await back();
  await page.getByRole('tab', { name: 'Discover' }).click();
  await page.getByRole('tab', { name: 'Circle', exact: true }).click();
  await last(page, 'Create a circle').click();
  await expect.poll(() => held.length).toBe(1);
  await leave();
  await expect.poll(front).toBe('About');
  await answer();
  // That something does not open cannot be awaited, so the test gives it one second to happen.
  await page.waitForTimeout(1000);
  expect(await front()).toBe('About');
  expect(faults).toEqual([]);
  await context.close();
});

it('keeps a new member in the circle, although older answers arrive later', async () => {
  const { world } = stage.community;
  const circle = world.circles.circles.find((one) => one.name === 'Bench Birders');
  if (!circle) throw new Error('no such circle');
  const { circleId, name } = circle;
  const { page, faults, context } = await stage.enter(world.createAccount({ nickname: 'Ada', sex: 2 }));
  await reachTabs(page);
  const open = (screen: string) =>
    page.evaluate(([to, id]) => G.moduleMgr.open('push', to, { param: { circleId: id } }), [screen, circleId] as const);
  const back = () => page.evaluate(() => G.moduleMgr.goBack());
  const held: (() => Promise<void>)[] = [];
  /** The server answers at once, but the answer reaches the phone only after the user has joined. */
  const hold = (path: string) =>
    page.route(
      `**/post/circle/${path}`,
      async (route) => {
        // Fetches the answer now and delivers it later. Its content therefore dates from before
        // the user joined, which merely delaying the request would not achieve.
        const response = await route.fetch();
        held.push(() => route.fulfill({ response }));
      },
      { times: 1 },
    );
  await page.getByRole('tab', { name: 'Discover' }).click();
  await page.getByRole('tab', { name: 'Circle', exact: true }).click();
  await last(page, 'Create').waitFor();
  await open('CircleDetail');
  await last(page, '+ Join').waitFor();
  // The hold is set before going back, since returning to the tab is what asks for the user's own
  // circles again. The poll then makes sure that the outdated answer has been caught.
  await hold('mine/list');
  await back();
  await expect.poll(() => held.length).toBe(1);
  await open('CircleDetail');
  await last(page, '+ Join').waitFor();
  await open('CircleInfo');
  await last(page, 'Join circle').waitFor();
  // In the same way, returning from the info page asks for the circle's details, giving a second
  // outdated answer.
  await hold('detail');
  await back();
  await expect.poll(() => held.length).toBe(2);

  await last(page, '+ Join').click();
  await page.getByText('Hooray!').click();
  // Both answers still describe a user outside the circle. They must neither take the circle from
  // the list nor bring back "+ Join".
  for (const answer of held) await answer();
  const shown = (button: string) => page.getByRole('button', { name: button, exact: true, includeHidden: true });
  expect(await resting(() => shown(name).count())).toBe(2);
  expect([await shown('+ Join').count(), faults]).toEqual([0, []]);
  await context.close();
});

it('shows the newest facts about a circle, although an older answer arrives last', async () => {
  const { circles, posts, guide } = stage.community.world;
  const { circleId } = circles.circles.find((one) => one.name === 'Night Trains')!;
  const post = posts.add(guide, { content: 'Change in Basel', circleId });
  const { page, context } = await stage.enter();
  await reachTabs(page);
  const leave = async () => {
    await page.evaluate(() => G.moduleMgr.push('About'));
    await page.waitForFunction(() => G.moduleMgr.activeScreenName === 'About');
  };
  const back = () => page.evaluate(() => G.moduleMgr.goBack());
  await page.evaluate((id) => G.moduleMgr.push('CircleDetail', { param: { circleId: id } }), circleId);
  const hot = page.getByText(/^Hot \d+$/).last();
  // Cuts off the word and keeps the number, so "Hot 120" gives 120.
  const before = Number((await hot.innerText()).slice('Hot '.length));
  await leave();
  let answer: (() => Promise<void>) | undefined;
  const hold = async (route: Route) => {
    const response = await route.fetch();
    answer = () => route.fulfill({ response });
  };
  // Only the first request is held. The one after the deletion passes, and so its newer answer
  // overtakes the older.
  await page.route('**/post/circle/detail', hold, { times: 1 });
  await back();
  // The old answer must have been fetched before the post is deleted, or it would already contain
  // the lower number.
  await expect.poll(() => answer).toBeDefined();
  posts.delete(post.id, guide);
  await leave();
  await back();
  // Deleting the post takes 10 off, so "Hot 120" must become "Hot 110". The exact match then also
  // notices if the old number returns.
  const now = page.getByText(`Hot ${before - 10}`, { exact: true }).last();
  await now.waitFor();
  await answer?.();
  expect(await resting(() => now.count())).toBe(1);
  await context.close();
});

it('keeps the place in a circle that is opened again from one of its posts', async () => {
  const { page, context } = await stage.enter();
  await reachTabs(page);
  await page.evaluate(() => G.moduleMgr.push('CircleDetail', { param: { circleId: 5 } }));
  const post = page.getByText('Missed the last bus, found the best view of the city.').last();
  // Waits until the page has come in.
  await post.hover();
  // The position on the screen stands for the scroll position: if the circle opened at its top
  // again, the same post would lie elsewhere.
  const place = await post.boundingBox();
  await post.click();
  await page.getByRole('heading', { name: 'Details' }).waitFor();
  await page.getByRole('link', { name: 'Weekend Away' }).last().click();
  await page.getByRole('heading', { name: 'Details' }).waitFor({ state: 'hidden' });
  await expect.poll(() => post.boundingBox()).toEqual(place);
  await context.close();
});

it('keeps the order in which the user has sorted their circles', async () => {
  const { world } = stage.community;
  const ada = world.createAccount({ nickname: 'Ada', sex: 2 });
  // Joined directly in the world, so Ada already has three circles to sort when her phone opens.
  for (const circleId of [1, 2, 3]) world.circles.join(circleId, ada);
  const { page, faults, context } = await stage.enter(ada);
  await reachTabs(page);
  await page.getByRole('tab', { name: 'Discover' }).click();
  await page.getByRole('tab', { name: 'Circle', exact: true }).click();
  await last(page, 'My circles').click();
  await page.getByText('Hold and drag to sort').waitFor();
  // A circle that is joined from here comes first.
  await last(page, 'Weekend Away').click();
  await last(page, '+ Join').click();
  await last(page, '+ Join').waitFor({ state: 'detached' });
  await pressAway(page, page.getByText('Hooray!'));
  await last(page, 'Back').click();
  const named = (name: string) => page.getByText(name, { exact: true }).last();
  // Waits until the page has come in: the name stands elsewhere before.
  await named('Cat Research Lab').hover();
  // The pointer already rests on "Cat Research Lab" from the hover, so the press below picks up
  // that circle. This position is the target it is dragged to.
  const place = await named('Eat This Today').boundingBox();
  await page.mouse.down();
  // Without this pause the touch would count as a press, not as the start of a drag.
  await page.waitForTimeout(HOLD_MS);
  await page.mouse.move(place!.x + 20, place!.y, { steps: 5 });
  await page.mouse.up();
  await last(page, 'Confirm').click();
  // Circle 5, joined last, stays in front, and the drag decides the order of the other three. The
  // check reads the account, so the new order must have been saved.
  await expect.poll(() => ada.circleOrder).toEqual([5, 3, 1, 2]);
  await page.getByText('Hold and drag to sort').waitFor({ state: 'detached' });
  expect(faults).toEqual([]);
  await context.close();
});

it('cheers for a rich user only once, and follows a host from the ranking', async () => {
  const { page, faults } = phone;
  const { world } = stage.community;
  await page.reload();
  await reachTabs(page);
  await page.evaluate(() => G.moduleMgr.push('RankingPartyList', { param: { tapIndex: 1 } }));
  await page.getByRole('button', { name: 'XOXO', pressed: false }).first().click();
  // Looks the button up again by its pressed state, because the locator above no longer matches it
  // once the cheer has been accepted.
  await page.getByRole('button', { name: 'XOXO', pressed: true }).first().waitFor();

  await page.getByRole('tab', { name: 'Party Rank' }).click();
  // The number of follows is read just before the press, so the result does not depend on whom the
  // guide followed in earlier tests.
  const known = world.follows.of(world.guide.id).length;
  await page.getByRole('button', { name: 'Follow', exact: true }).first().click();
  await expect.poll(() => world.follows.of(world.guide.id).length).toBe(known + 1);
  expect(faults.filter((fault) => !fault.includes('400'))).toEqual([]);
});

it('points new users to the circles until they have visited them', async () => {
  const { page } = phone;
  const { settings } = stage.community.world.guide;
  const hint = page.getByText('Find people who like what you like');
  // Reloads the page so that the app starts with the setting just changed in the world.
  const look = async () => {
    await page.reload();
    await reachTabs(page);
    await page.getByRole('tab', { name: 'Discover' }).last().click();
  };
  settings.circleGuideShow = 1;
  await look();
  await hint.waitFor();
  await page.getByRole('tab', { name: 'Circle', exact: true }).click();
  await hint.waitFor({ state: 'detached' });
  // The hint disappearing is not enough: the setting has to be cleared on the account too, or the
  // hint would return at the next start.
  await expect.poll(() => settings.circleGuideShow).toBe(0);
});

// Stands at the end because the list gathers what the tests before it have sent. Run alone, it
// would have little to look at.
it('sends no field that the server ignores', () => {
  expect(stage.community.ignoredFields.list()).toEqual({});
});
