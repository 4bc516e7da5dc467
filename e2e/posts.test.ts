/*
 * Plays the life of posts in a browser against one community server: writing, drafts, publishing,
 * answers, forwards, voice, video and deletion. `stage` is opened once, so what one test leaves in
 * the world is still there for the next, and several tests depend on that order. `login` gives a
 * test its page, its context and the list of faults; the test then acts by touch or through the
 * app's own `G.moduleMgr`, and compares the screen with `stage.community.world`. Some tests hold a
 * request back with a promise and release it later, to see what the app does meanwhile.
 */
import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { Account } from '../server/community/world';
import { drag } from './support/hand';
import { openStage, press, pressAway, resting } from './support/phone';
import { typeInto } from './support/typing';

/**
 * Filled by beforeAll, so code at the top level of the file can't read it yet; the helpers read it
 * when they are called.
 */
let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

/**
 * Without an account, the tests act as `world.guide`: posts, likes and payments are looked up
 * under that account. The login ends on the Discover tab.
 */
const login = async (user?: Account) => {
  const phone = await stage.enter(user);
  // After a post, some users are asked to rate the app.
  await pressAway(phone.page, phone.page.getByText('Next time', { exact: true }));
  await phone.page.getByText('Discover').first().click();
  return phone;
};
/**
 * The placeholder of a short post. The heading of a long text has the different placeholder
 * "Title".
 */
const TITLE = "What's new with you?";
const COMMENT = 'Tell us what you think';
/** A second press on "send" within this time is ignored. */
const SEND_WINDOW_MS = 1500;
/** An earlier press would be ignored as a double press on the button that has opened the page. */
const OPENED_MS = 700;
/** Long enough for a long press. */
const HOLD_MS = 800;
/** A picture of one violet pixel. */
const DOT = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR4nGOoL3v0HwAGJgLXRYW62QAAAABJRU5ErkJggg==';

/**
 * boundingBox() gives null for an element that isn't visible. This stands in for it, so that the
 * coordinates can still be taken apart.
 */
const NOWHERE = { x: 0, y: 0, width: 0, height: 0 };

/**
 * Pages below the open one can stay in the document with buttons of the same name. last() takes
 * the one that comes latest there.
 */
const write = (page: Page) => page.getByRole('button', { name: 'New post' }).last().click();
/** Circles of games also accept long posts. */
async function writeLong(page: Page): Promise<void> {
  await write(page);
  await page.getByText('Long post', { exact: true }).last().click();
}
/** Adds the latest photos from the complete album, once they have loaded below the text. */
async function addPhotos(page: Page, count = 1): Promise<void> {
  await page.getByRole('checkbox').first().waitFor();
  await page.getByRole('button', { name: 'Add Photo' }).click();
  const album = page.getByRole('dialog', { name: 'Recent' });
  // Ticks the boxes from 0 to count - 1, so a count of 2 chooses the first two photos of the
  // album.
  for (let at = 0; at < count; at++) await album.getByRole('checkbox').nth(at).click();
  await album.getByText(/^Complete/).click();
}
/**
 * Without `exact`, a name matches in part and regardless of case, and "Post" would also find the
 * "New post" button.
 */
const publish = (page: Page) => page.getByRole('button', { name: 'Post', exact: true }).last().click();

it('publishes pictures from the album, answers the post and forwards it', async () => {
  const { page, context, faults } = await login();
  const { posts, accounts, guide } = stage.community.world;
  await write(page);
  await addPhotos(page, 2);
  // The album has to be gone before the position below is measured, or the tap could hit the
  // dialog instead of the page.
  await page.getByRole('dialog', { name: 'Recent' }).waitFor({ state: 'detached' });
  // A press on the empty page below the pictures starts writing.
  const { x: left, y: end } = (await page.getByText('Add location').boundingBox()) ?? NOWHERE;
  await page.touchscreen.tap(left, end - 40);
  await page.keyboard.type('Two skies');
  await publish(page);

  await page.getByPlaceholder(TITLE).waitFor({ state: 'detached' });
  const own = page.getByRole('article').filter({ hasText: 'Two skies' }).first();
  // nth(1) is the second picture, so the viewer has to open at "2 / 2" and not at the first one.
  await own.getByRole('button', { name: 'View Photo' }).nth(1).click();
  await page.getByText('2 / 2').waitFor();
  await page.goBack();
  await page.getByText('2 / 2').waitFor({ state: 'detached' });
  // There is more than one page of comments; the user's own one still appears at once.
  for (let at = 0; at < 12; at++) {
    posts.comments.add(accounts.get(10002) ?? guide, { postId: posts.all[0]?.id, content: `No. ${at}` });
  }
  await page.getByText('Two skies').first().click();
  await page.getByRole('button', { name: COMMENT }).click();
  const send = page.getByRole('button', { name: 'Send', exact: true });
  // A comment that the server refuses must stay in its field, so that its author can change the
  // words instead of typing them again.
  await typeInto(page.getByPlaceholder(COMMENT), 'Fuck');
  await send.click();
  await page.getByText('This contains sensitive content').waitFor();
  expect(await page.getByPlaceholder(COMMENT).inputValue()).toBe('Fuck');
  await typeInto(page.getByPlaceholder(COMMENT), 'So wide!');
  // The refused press counts for the double-press protection too. Without this wait, the next one
  // would be ignored.
  await page.waitForTimeout(SEND_WINDOW_MS);
  // The second tap of a double tap must not open the composer again.
  const { x, y, width, height } = (await send.boundingBox()) ?? NOWHERE;
  // The string has two letters, so this taps twice. The position was measured before, because a
  // locator would wait for a button that may be gone after the first tap.
  for (const _half of 'ab') await page.touchscreen.tap(x + width / 2, y + height / 2);
  await page.getByText('So wide!').waitFor();
  await page.getByPlaceholder(COMMENT).waitFor({ state: 'detached' });
  const [post] = posts.all;
  // The pattern accepts exactly two addresses with one comma between them: "a.jpg,b.jpg" passes, a
  // single address or three of them don't.
  expect(post).toMatchObject({ content: 'Two skies', photo: expect.stringMatching(/^[^,]+,[^,]+$/) });
  // New comments stand at the end of their list, while new posts stand at the front of theirs,
  // hence at(-1) here and [0] elsewhere.
  expect(posts.comments.all.at(-1)).toMatchObject({ postId: post?.id, content: 'So wide!' });

  // Opens the page for forwarding with a plain copy of the post, since evaluate() has to serialise
  // what it passes to the browser.
  const forward = () =>
    page.evaluate((data) => G.moduleMgr.push('Forward', { param: { data } }), { ...post, nickname: 'Me' });
  const note = page.getByPlaceholder('Share your thoughts here.');
  await forward();
  await typeInto(note, 'Look up');
  // As by a press on a notice.
  await page.evaluate(() => G.moduleMgr.navigate('message'));
  await note.waitFor({ state: 'detached' });
  await forward();
  // The page was left without sending, so the words must have been kept and put back when it opens
  // again.
  expect(await note.inputValue()).toBe('Look up');
  await publish(page);
  await expect.poll(() => posts.all[0]).toMatchObject({ content: 'Look up', originId: post?.id });
  expect(faults).toEqual([]);
  await context.close();
});

it("doesn't move readers away from a page that they have opened before their forward arrived", async () => {
  const { page, context, faults } = await login();
  const [post] = stage.community.world.posts.all;
  let goOn = () => {};
  // The function given to a promise runs at once, so after this statement `goOn` is the function
  // that releases the held request. Until then it does nothing.
  const released = new Promise<void>((done) => {
    goOn = done;
  });
  await page.route('**/post/forwardPost/**', (route) => released.then(() => route.continue()));
  // Opens the forward above the post's own page. After the forward is cancelled, that page is the
  // one the reader has chosen to stay on.
  for (const screen of ['PostDetail', 'Forward']) {
    await page.evaluate(([name, data]) => G.moduleMgr.open('push', name, { param: { data } }), [
      screen,
      { ...post },
    ] as const);
  }
  const note = page.getByPlaceholder('Share your thoughts here.');
  await typeInto(note, 'Slowly');
  await publish(page);
  // Closes the page while the request is still held back. The forward isn't withdrawn by this: it
  // is reported as sent after goOn().
  await page.getByRole('button', { name: 'Cancel' }).last().click();
  await note.waitFor({ state: 'detached' });
  // Until the answer, nothing else can be written there, which would then be lost.
  await page.evaluate((data) => G.moduleMgr.open('push', 'Forward', { param: { data } }), { ...post } as const);
  await note.waitFor();
  // The page shows the words that are on their way, but locked, as long as the server hasn't
  // answered.
  expect([await note.isEditable(), await note.inputValue()]).toEqual([false, 'Slowly']);
  await page.getByRole('button', { name: 'Cancel' }).last().click();
  await note.waitFor({ state: 'detached' });
  goOn();
  await page.getByText('Reposted').waitFor();
  // A late jump to another page would come after the notice, so the check of the active screen
  // waits a moment.
  await page.waitForTimeout(OPENED_MS);
  expect(await page.evaluate(() => G.moduleMgr.activeScreenName)).toBe('PostDetail');
  expect(faults).toEqual([]);
  await context.close();
});

it('sends a comment once, even if its panel is closed and opened again before the answer arrives', async () => {
  const { page, context, faults } = await login();
  const { posts } = stage.community.world;
  const [post] = posts.all;
  let goOn = () => {};
  const released = new Promise<void>((done) => {
    goOn = done;
  });
  // Holds the comment back on its way to the server. The leading ** also covers longer paths that
  // end in the same way.
  await page.route('**/post/comment/common/v2', (route) => released.then(() => route.continue()));
  await page.evaluate((data) => G.moduleMgr.push('PostDetail', { param: { data } }), { ...post });
  const field = page.getByPlaceholder(COMMENT);
  await page.getByRole('button', { name: COMMENT }).click();
  await typeInto(field, 'Only once');
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  await page.keyboard.press('Escape');
  await field.waitFor({ state: 'detached' });
  await press(page, COMMENT);
  // The reopened panel must know that its comment is still on the way: the button is there but
  // can't be pressed, which prevents a second copy.
  await page.getByRole('button', { name: 'Send', exact: true, disabled: true }).waitFor();
  goOn();
  await field.waitFor({ state: 'detached' });
  await page.getByText('Only once').waitFor();
  expect([posts.comments.all.filter(({ content }) => content === 'Only once').length, faults]).toEqual([1, []]);
  await context.close();
});

it('shows the button for a new post again after another page was scrolled down', async () => {
  const { page, context } = await login();
  const { posts, guide } = stage.community.world;
  const entry = page.getByRole('button', { name: 'New post' }).last();
  await entry.waitFor();
  // The ten comments make the page long enough to scroll, which the test needs to move the post
  // out at the top.
  const { id } = posts.add(guide, { content: 'Count with me' });
  for (let at = 0; at < 10; at++) posts.comments.add(guide, { postId: id, content: `No. ${at}` });
  await page.evaluate((postId) => G.moduleMgr.push('PostDetail', { param: { data: { id: postId } } }), id);
  await page.getByText('No. 9').waitFor();
  // A text that isn't visible counts as 0, and so can't satisfy the poll below, which waits for a
  // negative position.
  const top = async () => (await page.getByText('Count with me').last().boundingBox())?.y ?? 0;
  // Until the page has opened, the feed below it would scroll.
  await resting(top);
  // The wheel scrolls whatever lies under the pointer, so the pointer is put over the page first.
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 300);
  await expect.poll(top).toBeLessThan(0);
  await page.evaluate(() => G.moduleMgr.goBack());
  await entry.click();
  await page.getByPlaceholder(TITLE).waitFor();
  await context.close();
});

it('keeps an unsent answer to a comment apart from a comment on the post, also after a restart', async () => {
  const { page, context, faults } = await login();
  const { posts, guide } = stage.community.world;
  const { id } = posts.add(guide, { content: 'Who is awake?' });
  const theirs = posts.comments.add(guide, { postId: id, content: 'I am' });
  // Posts and comments are numbered separately.
  theirs.id = id;
  const open = () => page.evaluate((postId) => G.moduleMgr.push('PostDetail', { param: { data: { id: postId } } }), id);
  await open();
  // Found by its role, because the same locator has to serve for an answer to a comment and for a
  // comment on the post.
  const field = page.getByRole('textbox').last();
  // Each field must be empty when it opens. For the second call this proves that the unsent answer
  // hasn't slipped into the comment on the post, although both belong to the same number.
  const openAndFill = async (button: string, words: string) => {
    await press(page, button);
    await field.waitFor();
    expect(await field.inputValue()).toBe('');
    await typeInto(field, words);
    await page.keyboard.press('Escape');
    await field.waitFor({ state: 'detached' });
  };
  await openAndFill('Reply', 'Me too');
  await openAndFill(COMMENT, 'Go to bed');
  await page.reload();
  await page.getByText('Discover').first().click();
  // Waits for the feed, and with it for the login: the unsent words belong to a user and can't be
  // found earlier.
  await page.getByRole('article').first().waitFor();
  await open();
  await press(page, 'Reply');
  // Nothing is typed before this press, so what is sent can only be the text that has survived the
  // restart.
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  // Until the comment has arrived, the field contains the same words.
  await field.waitFor({ state: 'detached' });
  await page.getByText('Me too').waitFor();
  const answer = posts.comments.all.at(-1);
  expect(answer).toMatchObject({ content: 'Me too', parentId: theirs.id });
  await press(page, 'Reply');
  await typeInto(field, 'Who else?');
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  await expect.poll(() => posts.comments.all.at(-1)).toMatchObject({ parentId: theirs.id, replyId: answer?.id });
  expect(faults).toEqual([]);
  await context.close();
});

it('keeps a like on a comment when others are deleted, and handles a deleted one', async () => {
  const { page, context, faults } = await login();
  const { posts, guide, accounts } = stage.community.world;
  const leo = accounts.get(10002) ?? guide;
  const { id } = posts.add(leo, { content: 'Who is awake?' });
  const theirs = posts.comments.add(leo, { postId: id, content: 'I am' });
  posts.comments.add(guide, { postId: id, content: 'Me too' });
  await page.evaluate((postId) => G.moduleMgr.push('PostDetail', { param: { data: { id: postId } } }), id);
  // The user's own comment stands above it and has just been deleted.
  await page.getByText('I am', { exact: true }).waitFor();
  await press(page, 'Like');
  await expect.poll(() => theirs.likes.size).toBe(1);
  // The user's own comment stands directly above the last one, so its button is the second from
  // the end.
  await page.getByRole('button', { name: 'More' }).nth(-2).click();
  await page.getByText('Delete', { exact: true }).last().click();
  await page.getByText('Me too', { exact: true }).waitFor({ state: 'detached' });
  // The second press must take the like back. If the app had forgotten the first one when the list
  // changed, it would like the comment again and the size would stay 1.
  await press(page, 'Like');
  await expect.poll(() => theirs.likes.size).toBe(0);
  // Climbs three elements from the text to the part that also holds the number of likes. This
  // depends on the nesting of the markup and has to change with it.
  await page
    .getByText('I am', { exact: true })
    .locator('xpath=../../..')
    .getByText('1', { exact: true })
    .waitFor({ state: 'detached' });

  // Deleted on the server while the page still shows it, so the app learns of it from the answer
  // to the next press.
  posts.comments.delete(theirs.id, leo);
  await press(page, 'Like');
  await page.getByText('This comment has been deleted.').waitFor();
  await page.getByText('No comments').waitFor();
  // Posts have likes of their own. A size of 0 shows that none of the presses has reached the post
  // instead of the comment.
  expect([posts.find(id)?.likes.size, faults]).toEqual([0, []]);
  await context.close();
});

it('shows an answer in its long thread, which a like has moved up, and opens another post above', async () => {
  const { page, context, faults } = await login();
  const { posts, guide } = stage.community.world;
  const { id } = posts.add(guide, { content: 'Who is awake?' });
  // Takes the second of the two comments. It gets the eight answers "a" to "h" below, one for each
  // letter of the string.
  const [, moved] = ['First', 'Second'].map((content) => posts.comments.add(guide, { postId: id, content }));
  for (const content of 'abcdefgh') posts.comments.add(guide, { postId: id, content, parentId: moved?.id });
  const open = (postId: number) =>
    page.evaluate((data) => G.moduleMgr.navigate('PostDetail', { param: { data } }), { id: postId });
  await open(id);
  const reply = page.getByRole('button', { name: 'Second', exact: true });
  await reply.waitFor();
  // The like is added on the server after the page has loaded, so the order there can differ from
  // the order that the reader sees.
  moved?.likes.add(guide.id);
  await reply.click();
  await typeInto(page.getByRole('textbox').last(), 'Me too');
  await press(page, 'Send');
  const topOf = async (text: string) => (await page.getByText(text).boundingBox())?.y ?? 0;
  const bar = await topOf('Tell us what you think');
  // The answer must stand clear of the bar at the bottom. With the bar at 780, an answer at 700
  // gives 80 and passes; one at 760 gives 20 and would be partly covered.
  await expect.poll(async () => bar - (await topOf('Me too'))).toBeGreaterThan(40);
  // Some callers return to the open page with another post.
  await open(posts.add(guide, { content: 'Nobody has answered' }).id);
  await page.getByText('No comments').waitFor();
  expect(faults).toEqual([]);
  await context.close();
});

it('keeps a post that could not be sent, and sends it when the user retries', async () => {
  const { page, context } = await login();
  const { posts } = stage.community.world;
  await write(page);
  await addPhotos(page);
  await typeInto(page.getByPlaceholder(TITLE), 'From the tunnel');
  // The connection is cut after the photos were added. Because the post has files, it goes on in
  // the background and offers another try there.
  await context.setOffline(true);
  await publish(page);
  await page.getByRole('button', { name: 'Try Again' }).waitFor();
  expect(posts.all[0]?.content).not.toBe('From the tunnel');
  // The next post can be written meanwhile.
  await write(page);
  await page.getByRole('button', { name: 'Cancel' }).last().click();
  await page.getByPlaceholder(TITLE).waitFor({ state: 'detached' });
  await context.setOffline(false);
  await page.getByRole('button', { name: 'Try Again' }).click();
  // The photo only has to be non-empty. It shows that the retry has uploaded the file as well and
  // not just repeated the words.
  await expect
    .poll(() => posts.all[0])
    .toMatchObject({ content: 'From the tunnel', photo: expect.stringMatching(/./) });
  await page.getByText('From the tunnel').first().waitFor();

  // A post without files isn't uploaded in the background, so it stays in the composer.
  await write(page);
  await typeInto(page.getByPlaceholder(TITLE), 'Nobody hears this');
  // Without files the composer itself waits for the answer, so the failure shows as an alert and
  // the words must still be in the field.
  await context.setOffline(true);
  await publish(page);
  await page.getByRole('alert').first().waitFor();
  expect(await page.getByPlaceholder(TITLE).inputValue()).toBe('Nobody hears this');
  await context.close();
});

it("doesn't move authors away from the page that they are reading when their post has been published", async () => {
  const { world } = stage.community;
  const leo = world.accounts.get(10002) ?? world.guide;
  // Makes Leo's posts appear under "Following". The eight posts of three lines each give that feed
  // enough height for the scrolling below.
  world.follow(world.guide, leo, true);
  for (let at = 0; at < 8; at++) world.posts.add(leo, { content: `Note ${at}\n`.repeat(3) });
  const { page, context, faults } = await login();
  await page.getByRole('tab', { name: 'Following', exact: true }).first().click();
  let goOn = () => {};
  const released = new Promise<void>((done) => {
    goOn = done;
  });
  await page.route('**/post/create/v2', (route) => released.then(() => route.continue()));
  await write(page);
  await addPhotos(page);
  await typeInto(page.getByPlaceholder(TITLE), 'Take your time');
  await publish(page);
  await page.getByPlaceholder(TITLE).waitFor({ state: 'detached' });
  // The element that scrolls has no name, so this takes the largest scroll position of the div
  // elements. Hidden ones count as 0, which keeps the pages below out of it.
  const place = () =>
    page.evaluate(() =>
      Math.max(...[...document.querySelectorAll('div')].map((box) => (box.checkVisibility() ? box.scrollTop : 0))),
    );
  await page.mouse.move(195, 500);
  await page.mouse.wheel(0, 700);
  await expect.poll(place).toBeGreaterThan(600);
  // Waits until the scrolling has come to an end. A value taken on the way would differ from the
  // later one without any fault of the app.
  const before = await resting(place);
  goOn();
  await page.getByText('Sent successfully').waitFor();
  expect(await resting(place)).toBe(before);
  expect(faults).toEqual([]);
  await context.close();
});

it('scrolls up to a new post for its author, and no longer quotes a deleted one', async () => {
  const { posts, guide } = stage.community.world;
  const quoted = posts.add(guide, { content: 'Not for long' });
  posts.forward(guide, quoted.id, { content: 'Look at this' });
  const { page, context, faults } = await login();
  await page.getByRole('tab', { name: 'Latest', exact: true }).click();
  const quotation = page.getByRole('link', { name: /Not for long/ });
  await quotation.last().waitFor();
  // Removes the quoted post on the server while the open feed still shows it inside the forward,
  // which itself stays.
  posts.all.splice(posts.all.indexOf(quoted), 1);
  // The neighbouring feeds have the same posts.
  const heightOf = async (words: Locator) => (await words.last().boundingBox())?.y;
  await page.mouse.move(195, 500);
  // Scrolls one step and tells how far the quotation is from the top of the window. The value
  // becomes negative once it has left the window upwards, and undefined when it isn't drawn.
  const readOn = async () => {
    await page.mouse.wheel(0, 700);
    return heightOf(quotation);
  };
  // The poll repeats the scrolling too: each attempt moves the feed further, until the quotation
  // lies more than 1000 above the window.
  await expect.poll(readOn, { interval: 500 }).toBeLessThan(-1000);
  // The button hides from those who read on.
  await page.mouse.wheel(0, -200);
  await write(page);
  await typeInto(page.getByPlaceholder(TITLE), 'Here I am');
  await publish(page);
  await page.getByPlaceholder(TITLE).waitFor({ state: 'detached' });
  // Had the feed stayed where the reader was, the new post at its top would lie above the window,
  // with a negative position.
  await expect.poll(() => heightOf(page.getByText('Here I am', { exact: true }))).toBeGreaterThan(0);
  await page
    .getByText(/^Sorry, this post has been deleted/)
    .last()
    .waitFor();
  expect(faults).toEqual([]);
  await context.close();
});

it('publishes a post once, although it is sent again because the answer was lost', async () => {
  const { page, context } = await login();
  const { posts } = stage.community.world;
  /** The server accepts the next post, but the connection breaks before its answer. */
  const loseAnswer = (path: string) =>
    page.route(path, (route) => route.fetch().then(() => route.abort()), { times: 1 });
  // Counts the entries with exactly this text. It takes posts as well as comments, since it needs
  // nothing but their content.
  const written = (list: readonly { content: string }[], text: string) =>
    list.filter(({ content }) => content === text).length;

  await write(page);
  await typeInto(page.getByPlaceholder(TITLE), 'Words alone');
  // The request reaches the server, and just the answer is lost. The rule applies once, so a
  // repeated request gets through and the server has to recognise it.
  await loseAnswer('**/post/create/v2');
  await publish(page);
  // The composer closes without a second press, so the app has repeated the request by itself.
  await page.getByPlaceholder(TITLE).waitFor({ state: 'detached' });

  await write(page);
  await addPhotos(page);
  await typeInto(page.getByPlaceholder(TITLE), 'With a picture');
  // The same loss again for a post with a file, which is sent in the background and not by the
  // composer.
  await loseAnswer('**/post/create/v2');
  await publish(page);

  await page.getByText('With a picture').first().click();
  await page.getByRole('button', { name: COMMENT }).click();
  await typeInto(page.getByPlaceholder(COMMENT), 'Heard?');
  await loseAnswer('**/post/create/post/comment/common/v2');
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  await page.getByPlaceholder(COMMENT).waitFor({ state: 'detached' });

  const texts = ['Words alone', 'With a picture'].map((text) => written(posts.all, text));
  // Two copies would mean that the server took a repetition for a new entry, and 0 that the app
  // gave up after the lost answer.
  expect([...texts, written(posts.comments.all, 'Heard?')]).toEqual([1, 1, 1]);
  await context.close();
});

it('shows the pictures of a draft after a restart', async () => {
  const { page, context, faults } = await login();
  await write(page);
  await page.getByRole('checkbox').first().click();
  await page.getByRole('button', { name: 'Cancel' }).last().click();
  await page.getByText('Save draft').click();
  await page.getByPlaceholder(TITLE).waitFor({ state: 'detached' });

  await page.reload();
  await page.getByText('Discover').first().click();
  await write(page);
  const picture = page.getByRole('button', { name: /^IMG_/ }).first().locator('img');
  // naturalWidth stays 0 for an image that is missing or broken, so a value above 0 proves that
  // the stored picture can be read again.
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
  expect(faults).toEqual([]);
  await context.close();
});

it('keeps a post that was being written when the phone closed the app', async () => {
  const { page, context } = await login();
  await write(page);
  await page.getByRole('checkbox').first().click();
  await typeInto(page.getByPlaceholder(TITLE).last(), 'Ten minutes of typing');
  // The page is reloaded without "Cancel" or "Save draft", so the text must have been stored while
  // it was being typed.
  await page.reload();
  await page.getByText('Discover').first().click();
  await write(page);
  await expect.poll(() => page.getByPlaceholder(TITLE).last().inputValue()).toBe('Ten minutes of typing');
  await page.getByRole('button', { name: 'Delete' }).waitFor();
  // From a page above it, the author comes back to the same composer.
  await page.evaluate(() => G.moduleMgr.push('Setting'));
  await page.getByRole('heading', { name: 'Settings' }).waitFor();
  await page.evaluate(() => G.moduleMgr.push('Publish', { param: { type: 'image' } }));
  // The keys carry more than the name, with a hyphen between, so "Publish-1" becomes "Publish".
  // The composer has to stand once in the list, above the settings from which it was opened.
  const screens = () => page.evaluate(() => G.moduleMgr.openScreens().map((key) => key.split('-')[0]));
  await expect.poll(screens).toEqual(['MyHome', 'Setting', 'Publish']);
  await context.close();
});

it('saves a long text as a draft, and publishes it with its formatting', async () => {
  const { page, context, faults } = await login();
  await page.evaluate(() => G.moduleMgr.push('CircleDetail', { param: { circleId: 6 } }));
  await page.getByRole('button', { name: '+ Join' }).waitFor();
  await writeLong(page);
  // The long text is edited inside an iframe, so it needs a locator of its own. The title and the
  // tools belong to the page around it.
  const text = page.frameLocator('iframe').getByRole('textbox');
  await typeInto(text, 'Once upon a time');
  await page.getByRole('button', { name: 'Cancel' }).last().click();
  await page.getByText('Save draft').click();

  await writeLong(page);
  await text.getByText('Once upon a time').waitFor();
  // Any placeholder that isn't empty will do; the first such field is the title.
  await typeInto(page.getByPlaceholder(/./).first(), 'A story');
  await page.getByRole('button', { name: 'Text color' }).click();
  // Waits until the button shows its new state. Words typed before that could still get the old
  // formatting.
  const format = async (name: string, pressed = true) => {
    await press(page, name);
    await page.getByRole('button', { name, pressed }).waitFor();
  };
  for (const name of ['Bold', 'Underline']) await format(name);
  await page.keyboard.type(', all at once');
  await page.keyboard.press('Enter');
  // Switches both formats off before the next ones are chosen, so that "The end" is neither bold
  // nor underlined.
  for (const name of ['Underline', 'Bold']) await format(name, false);
  for (const name of ['Large text', 'Center']) await format(name);
  await page.keyboard.type('The end');
  await page.keyboard.press('Enter');
  await format('Large text', false);
  await page.keyboard.type('Or not');
  await publish(page);
  await page.getByPlaceholder('Title').waitFor({ state: 'detached' });
  await page.getByRole('heading', { name: 'A story' }).filter({ visible: true }).first().click();
  await page.getByText('Once upon a time').last().waitFor();
  // Checks the order of the formatting rather than the exact markup: plain words first, then bold
  // and underlined ones, then a centred part whose size goes from 5 back to 3 when "Large text" is
  // switched off.
  expect(stage.community.world.posts.all[0]).toMatchObject({
    title: 'A story',
    content: expect.stringMatching(/^Once upon a time<b><u>, all at once.*center.*size="5">The end<.*size="3">Or not</),
  });

  // The next text begins empty.
  await page.evaluate(() => G.moduleMgr.goBack());
  await writeLong(page);
  await text.waitFor();
  // A draft that was wrongly kept would be filled in a moment after the page has opened, so the
  // fields are read after a pause.
  await page.waitForTimeout(OPENED_MS);
  expect([await page.getByPlaceholder('Title').inputValue(), await text.textContent()]).toEqual(['', '']);
  expect(faults).toEqual([]);
  await context.close();
});

it('continues behind a sticker or a name that was put into the middle of a text', async () => {
  const { page, context, faults } = await login();
  await write(page);
  const text = page.getByPlaceholder(TITLE).last();
  await typeInto(text, 'Hello world');
  // Five letters, five steps to the left: the cursor then stands between "Hello " and "world".
  for (const _letter of 'world') await page.keyboard.press('ArrowLeft');
  await press(page, 'Stickers');
  await press(page, 'Smile');
  await press(page, 'Keyboard');
  await page.keyboard.type(' big ');
  await press(page, '@');
  await press(page, 'Leo');
  await page.keyboard.type('and ');
  // The parts must follow one another in the order of entry: the sticker in brackets, " big ", the
  // name with its space, "and ". A cursor that jumped to the end after an insertion would put them
  // behind "world".
  await expect.poll(() => text.inputValue()).toMatch(/^Hello \[\w+\] big @Leo and world$/);
  expect(faults).toEqual([]);
  await context.close();
});

it('formats what is typed after a tap into the long text as its author has chosen', async () => {
  const { page, context, faults } = await login();
  await page.evaluate(() => G.moduleMgr.push('Publish', { param: { type: 'post' } }));
  const text = page.frameLocator('iframe').getByRole('textbox');
  await typeInto(text, 'Plain');
  await page.getByRole('button', { name: 'Text color' }).click();
  await press(page, 'Bold');
  await page.getByRole('radio', { name: '#12BFED' }).click();
  // The tap sets the cursor anew, which in an editable page can drop a format that was chosen but
  // not yet used. The choice has to outlast it.
  await text.tap();
  await page.keyboard.type(' and bold');
  await press(page, 'Bold');
  await text.tap();
  await page.keyboard.type(' and blue');
  // Both parts share the colour, but only the first is bold, since "Bold" was pressed again
  // between them. The spaces at the edges are stored as &nbsp;, and the colour in small letters.
  await expect
    .poll(() => text.innerHTML())
    .toBe('Plain<font color="#12bfed"><b>&nbsp;and bold</b>&nbsp;and blue</font>');
  expect(faults).toEqual([]);
  await context.close();
});

it('plays one voice recording at a time, with controls on every screen', async () => {
  const { page, context, faults } = await login();
  // Lists the sources of the players that aren't paused, so its length tells how many recordings
  // sound at the same moment.
  const heard = () =>
    page
      .locator('audio,video')
      .evaluateAll((all: HTMLMediaElement[]) => all.flatMap(({ paused, src }) => (paused ? [] : [src])));
  // Hides the imported helper of the same name within this test. This one also accepts a pattern.
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last().click();
  await page.getByText('Latest').first().click();
  // Older posts may be above it, and only posts near the visible part are rendered.
  await page.mouse.move(195, 600);
  // Each attempt scrolls further if no recording is visible yet, and reports what it saw before
  // the scrolling. It so stops at the first look that finds one.
  await expect
    .poll(async () => {
      const isDrawn = await page
        .getByRole('button', { name: /Tap to play/ })
        .last()
        .isVisible();
      if (!isDrawn) await page.mouse.wheel(0, 600);
      return isDrawn;
    })
    .toBe(true);
  await press(/Tap to play/);
  await expect.poll(heard).toHaveLength(1);
  const first = await heard();
  await page.getByText('Messages').last().click();
  // From the middle of the screen, too, all its buttons are within reach.
  const { x, y, width } = (await page.getByRole('button', { name: 'Playing' }).last().boundingBox()) ?? NOWHERE;
  // Drags the button horizontally. It is treated as a square: half of its width also leads to the
  // middle of its height.
  await drag(page, [x + width / 2, y + width / 2], [195, y + width / 2]);
  await press('Playing');
  await press('Next');
  // One recording is heard and it isn't the first one, so "Next" has both stopped the old one and
  // begun another.
  await expect
    .poll(async () => [(await heard()).length, await heard()])
    .toEqual([1, expect.not.arrayContaining(first)]);
  // The buttons disappear after some time.
  if (!(await page.getByRole('button', { name: 'Close', exact: true }).last().isVisible())) await press('Playing');
  await press('Close');
  await expect.poll(heard).toEqual([]);
  expect(faults).toEqual([]);
  await context.close();
});

it('publishes a comment while a video plays', async () => {
  const { page, context, faults } = await login();
  const { posts } = stage.community.world;
  const video = posts.all.find(({ type }) => type === 5);
  let asked = 0;
  // Counts the requests for comments. Two open pages show the same list, and a loop in which each
  // makes the other load again would drive this number up.
  page.on('request', (request) => {
    if (request.url().endsWith('/post/comment/by/postId')) asked++;
  });
  // The post is also open on the page below, with the same comments.
  for (const screen of ['PostDetail', 'VideoDetail']) {
    await page.evaluate(([name, id]) => G.moduleMgr.open('push', String(name), { param: { data: { id } } }), [
      screen,
      video?.id,
    ] as const);
    await page.waitForFunction((name) => G.moduleMgr.activeScreenName === name, screen);
  }
  // The feed below has the same buttons until the page has fully opened.
  await page.getByText('Latest').first().waitFor({ state: 'hidden' });
  await page.waitForTimeout(OPENED_MS);
  // While a video is paused, a press on its progress bar continues from that position.
  await page.mouse.click(195, 260);
  const line = await page.getByRole('slider').first().boundingBox();
  // Presses at three quarters of the bar. A bar that begins at 20 and is 350 wide is hit at 20 +
  // 262.5 = 282.5.
  await page.mouse.click((line?.x ?? 0) + (line?.width ?? 0) * 0.75, (line?.y ?? 0) + 10);
  // The share of the film that has been played, taken from the player that is furthest. Before its
  // data has arrived, a duration is NaN, and the divisor 1 keeps NaN out of Math.max.
  const furthest = () =>
    page
      .locator('video')
      .evaluateAll((films: HTMLVideoElement[]) =>
        Math.max(...films.map(({ currentTime, duration }) => currentTime / (duration || 1))),
      );
  // With one digit of precision, the share may differ from 0.75 by less than 0.05, which leaves
  // room for the film to go on playing.
  await expect.poll(furthest).toBeCloseTo(0.75, 1);
  // The name is "Comment" alone or with a comma and more behind it. "Comments" doesn't match.
  await page
    .getByRole('button', { name: /^Comment(,|$)/ })
    .filter({ visible: true })
    .first()
    .click();
  await page.getByRole('button', { name: COMMENT }).last().click();
  // The field has the focus, although it lies above another panel.
  await expect.poll(() => page.evaluate(() => document.activeElement?.tagName)).toBe('TEXTAREA');
  // Types into whatever has the focus, which is why the line above has to find the field focused
  // first.
  await page.keyboard.type('Lovely');
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  // Both lists show it, and only once.
  await expect.poll(() => page.getByText('Lovely', { exact: true }).count()).toBe(2);
  expect(posts.comments.all.at(-1)).toMatchObject({ postId: video?.id, content: 'Lovely' });
  // Gives needless requests time to be made, so that the limit below can notice them.
  await page.waitForTimeout(1000);
  expect(asked).toBeLessThan(10);
  expect(faults).toEqual([]);
  await context.close();
});

it('returns to the same video after another page was opened from it', async () => {
  const { page, context, faults } = await login();
  const video = stage.community.world.posts.all.find(({ type }) => type === 5);
  // On a bad line the first request for more videos fails; the next swipe repeats it.
  await page.route('**/recommendVideoList', (route) => route.fulfill({ json: {} }), { times: 1 });
  await page.evaluate(() => G.LocalStorage.setItem('video_swipe_guide', '1'));
  await page.evaluate((id) => G.moduleMgr.push('VideoDetail', { param: { data: { id } } }), video?.id);
  // Until the page has fully opened, the feed below can still be scrolled.
  await page.getByText('Latest').first().waitFor({ state: 'hidden' });
  const place = () =>
    page.evaluate(() =>
      Math.max(...[...document.querySelectorAll('div')].map((box) => (box.checkVisibility() ? box.scrollTop : 0))),
    );
  // One attempt is one swipe, from 600 up to 150, followed by a wait for rest. Since the first
  // request for more videos fails, several can be needed before the position passes 800.
  await expect
    .poll(async () => {
      await drag(page, [195, 600], [195, 150]);
      return resting(place);
    })
    .toBeGreaterThan(800);
  const before = await place();
  await page.evaluate(() => G.moduleMgr.push('TopicDetail', { param: { gambitId: 1 } }));
  await page.getByRole('button', { name: 'Join the discussion' }).waitFor();
  // The page has fully opened once the videos below are hidden.
  await expect.poll(place).not.toBe(before);
  // The position has changed although nobody scrolled: `place` leaves hidden elements out, and the
  // new page hides the videos. Going back must restore the old value.
  await page.evaluate(() => G.moduleMgr.goBack());
  await page.getByRole('button', { name: 'Join the discussion' }).waitFor({ state: 'detached' });
  expect(await resting(place)).toBe(before);
  expect(faults).toEqual([]);
  await context.close();
});

it('returns to the topic, where the new post comes first, or to the square after a task', async () => {
  const { posts, accounts } = stage.community.world;
  // The guide has written so much by now that the app would ask for a rating.
  const { page, context, faults } = await login(accounts.get(10009));
  // Hides the helper of the same name at the top of the file. It needs a composer that is already
  // open, fills and sends it, and expects the topic with the number 1 on the post.
  const write = async (words: string) => {
    await typeInto(page.getByPlaceholder(TITLE), words);
    await publish(page);
    await page.getByPlaceholder(TITLE).waitFor({ state: 'detached' });
    expect(posts.all[0]).toMatchObject({ content: words, gambitIds: [1] });
  };
  await page.evaluate(() => G.moduleMgr.push('TopicDetail', { param: { gambitId: 1 } }));
  // Starts on another tab than "Latest", so that the change to "Latest" after publishing is made
  // by the app.
  await page.getByRole('tab', { name: 'Hottest' }).click();
  await page.getByRole('button', { name: 'Join the discussion' }).click();
  await write('What a topic');
  await page.getByRole('tab', { name: 'Latest', selected: true }).last().waitFor();
  expect(await page.evaluate(() => G.moduleMgr.activeScreenName)).toBe('TopicDetail');
  await page.getByRole('article').first().getByText('What a topic').waitFor();

  // This must be the topic with the number 1, because `write` expects [1] for this post too.
  const [topic] = stage.community.world.circles.topics;
  await page.evaluate(
    (sent) => G.moduleMgr.push('Publish', { param: { type: 'image', resumeData: { topic: [sent] } } }),
    { gambitId: topic?.gambitId, gambitName: topic?.gambitName ?? '' },
  );
  // This composer was opened with the topic given from outside, and not from the topic's page, so
  // the author ends on Discover.
  await write('Sent to say this');
  await page.getByRole('tab', { name: 'Discover', selected: true }).last().waitFor();
  expect(faults).toEqual([]);
  await context.close();
});

it('removes a deleted post from the feed, and all posts of a hidden person', async () => {
  const { world } = stage.community;
  const { posts, guide, accounts } = world;
  posts.add(guide, { content: 'Written in haste' });
  const theirs = posts.add(accounts.get(10002) ?? guide, { content: 'Nobody asked me' });
  const { page, context, faults } = await login();
  // Saves the post and takes that back. Both operations stand in the same menu, whose entry
  // changes with the state, so the second step also proves that the feed knows of the first.
  for (const [operation, isKept] of [
    ['Bookmark', true],
    ['Remove bookmark', false],
  ] as const) {
    const row = page.getByRole('article').filter({ hasText: 'Nobody asked me' });
    await row.getByRole('button', { name: 'More' }).click();
    await page.getByText(operation, { exact: true }).last().click();
    await expect.poll(() => theirs.collectors.has(guide.id)).toBe(isKept);
  }
  // The report panel shows the post again.
  await page.getByRole('article').filter({ hasText: 'Nobody asked me' }).getByRole('button', { name: 'More' }).click();
  await page.getByText('Report', { exact: true }).last().click();
  // Goes from the author's name to the element around it, so that the words are looked for in the
  // report panel and not in the feed below.
  await page.getByText('Leo:').locator('..').getByText('Nobody asked me').waitFor();
  await page.evaluate(() => G.moduleMgr.goBack());
  // Chooses an operation from the post's menu, either in the feed or, with isOpen, on the page of
  // the post. In both cases the post has to be gone from the document at the end.
  const choose = async (content: string, operation: string, isOpen = false) => {
    const post = page.getByRole('article').filter({ hasText: content });
    if (isOpen) {
      await post.getByText(content).click();
      await page.getByText('Details').waitFor();
    }
    await (isOpen ? page : post).getByRole('button', { name: 'More' }).last().click();
    await page.getByText(operation, { exact: true }).last().click();
    await page.getByText('Confirm', { exact: true }).click();
    await expect.poll(() => post.count()).toBe(0);
  };
  await choose('Written in haste', 'Delete');
  // The world keeps this for the rest of the file, so the posts of later tests that the guide has
  // to see in the feed come from another account.
  await choose('Nobody asked me', 'Block posts from this user', true);
  expect(posts.all.some(({ content }) => content === 'Written in haste')).toBe(false);
  expect(faults).toEqual([]);
  await context.close();
});

it('removes a post that its author has deleted when a reader opens its pictures', async () => {
  const { posts, guide, accounts } = stage.community.world;
  // The posts of the person hidden above no longer appear here.
  const author = accounts.get(10004) ?? guide;
  const photo = 'custom/scene/800x600/dusk.jpg';
  // The two texts share their beginning, so one filter finds both, and the rest tells which of
  // them is left.
  const [first, second] = ['Gone from the feed', 'Gone from its page'].map((content) =>
    posts.add(author, { content, photo }),
  );
  const { page, context, faults } = await login();
  await page.getByText('Gone from its page').click();
  await page.getByText('Details').waitFor();
  // The reader already has the page open, so the app can't know of the deletion until it asks the
  // server again.
  posts.delete(second?.id, author);
  await page.getByRole('button', { name: 'View Photo' }).last().click();
  await page.getByText('This content has been deleted.').waitFor();
  await page.getByText('1 / 1').waitFor({ state: 'detached' });
  const row = page.getByRole('article').filter({ hasText: 'Gone from' });
  // Just the post with the deleted content may go; the other one must stay. The page of the
  // deleted post closes as well, which the next line checks.
  await expect.poll(() => row.allTextContents()).toEqual([expect.stringContaining('the feed')]);
  expect(await page.evaluate(() => G.moduleMgr.activeScreenName)).toBe('MyHome');
  posts.delete(first?.id, author);
  // The same once more, but this time directly from the feed, without the post's own page in
  // between.
  await row.getByRole('button', { name: 'View Photo' }).click();
  await expect.poll(() => row.count()).toBe(0);
  expect(faults).toEqual([]);
  await context.close();
});

it('removes a deleted post, whatever the reader was about to do with it', async () => {
  const { posts, guide, accounts } = stage.community.world;
  const author = accounts.get(10004) ?? guide;
  // One post for each deed: a comment, a bookmark and a forward. The shared beginning of the texts
  // lets `row` count those that are left.
  const [first, second, third] = ['To be answered', 'To be kept', 'To be passed on'].map((content) =>
    posts.add(author, { content }),
  );
  const { page, context, faults } = await login();
  const row = page.getByRole('article').filter({ hasText: 'To be' });
  const told = page.getByText('This content has been deleted.');
  // Checks the notice, the number of posts left, and that nothing but the main screen is open. At
  // the end it waits for the notice to vanish, because the next call would otherwise be satisfied
  // by the old one.
  const isGone = async (left: number): Promise<void> => {
    await told.waitFor();
    await expect.poll(() => row.count()).toBe(left);
    expect(await page.evaluate(() => G.moduleMgr.openScreens())).toHaveLength(1);
    await told.waitFor({ state: 'detached' });
  };
  const open = async (content: string): Promise<void> => {
    await page.getByText(content).click();
    await page.getByRole('button', { name: COMMENT }).waitFor();
    await page.waitForTimeout(OPENED_MS);
  };

  await open('To be answered');
  posts.delete(first?.id, author);
  await page.getByRole('button', { name: COMMENT }).click();
  await typeInto(page.getByPlaceholder(COMMENT), 'Too late');
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  await isGone(2);

  posts.delete(second?.id, author);
  await row.filter({ hasText: 'kept' }).getByRole('button', { name: 'More' }).click();
  await page.getByText('Bookmark', { exact: true }).last().click();
  await isGone(1);

  // The page below closes too.
  await open('To be passed on');
  // Opens the forward above the post's page, so that there are two pages to close when the server
  // reports the deletion.
  await page.evaluate((data) => G.moduleMgr.push('Forward', { param: { data } }), { ...third, nickname: 'Me' });
  await typeInto(page.getByPlaceholder('Share your thoughts here.'), 'Look up');
  posts.delete(third?.id, author);
  await publish(page);
  await isGone(0);
  expect(faults).toEqual([]);
  await context.close();
});

it('closes a deleted video when a gift for it or its sharing fails, without charging anything', async () => {
  const { posts, guide, accounts } = stage.community.world;
  const author = accounts.get(10004) ?? guide;
  const film = posts.all.find(({ type }) => type === 5)?.video;
  const { page, context, faults } = await login();
  await page.evaluate(() => G.LocalStorage.setItem('video_swipe_guide', '1'));
  // A copy, because the wallet itself would show a payment on both sides of the final comparison
  // if it were changed in place.
  const purse = { ...guide.wallet };
  // Each row names the button on the video, the role and the name of what is chosen in the panel,
  // and the button that carries it out.
  for (const [deed, role, choice, act] of [
    ['Gift', 'radio', 'Candy', 'Gift'],
    ['Share', 'checkbox', 'Leo', 'Send'],
  ] as const) {
    // Each deed gets a new post, since the one before it is deleted. They borrow the film of an
    // existing post.
    const { id } = posts.add(author, { type: 5, content: `No ${deed}`, video: film });
    await page.evaluate((video) => G.moduleMgr.push('VideoDetail', { param: { data: { id: video } } }), id);
    await page.getByText(`No ${deed}`).last().waitFor();
    await page.waitForTimeout(OPENED_MS);
    // Deleted after the video has opened and before the panel does, so that the failure comes with
    // the deed itself.
    posts.delete(id, author);
    await page.getByRole('button', { name: deed, exact: true }).filter({ visible: true }).first().click();
    await page.waitForTimeout(OPENED_MS);
    const chosen = page.getByRole(role, { name: choice }).last();
    await chosen.click();
    await press(page, act);
    await page.getByText('This content has been deleted.').waitFor();
    // The panel closes together with the page.
    await chosen.waitFor({ state: 'hidden' });
    await expect.poll(() => page.evaluate(() => G.moduleMgr.openScreens().length)).toBe(1);
    await page.getByText('This content has been deleted.').waitFor({ state: 'detached' });
  }
  expect([guide.wallet, faults]).toEqual([purse, []]);
  await context.close();
});

it('uploads every picture of a long text to its place in the text', async () => {
  const { page, context, faults } = await login();
  const { posts } = stage.community.world;
  // The type "post" opens the editor for long texts with its iframe, while "image" opens the
  // composer for short posts.
  await page.evaluate(() => G.moduleMgr.push('Publish', { param: { type: 'post' } }));
  await typeInto(page.getByPlaceholder('Title'), 'Two dots');
  const text = page.frameLocator('iframe').getByRole('textbox');
  await typeInto(text, 'Here: ');
  await press(page, 'Text color');
  for (const name of ['Large text', 'Center']) await press(page, name);
  const addPhoto = page.getByRole('button', { name: 'Add Photo' }).last();
  // The wait for the file chooser has to begin before the press; afterwards, the event could
  // already have passed.
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), addPhoto.click()]);
  const picture = { mimeType: 'image/png', buffer: Buffer.from(DOT, 'base64') };
  // Both files have the same bytes and differ in their names alone. They must still arrive as two
  // uploads with two addresses.
  await chooser.setFiles(['a.png', 'b.png'].map((name) => ({ ...picture, name })));
  const pictures = page.frameLocator('iframe').locator('img');
  await expect.poll(() => pictures.count()).toBe(2);
  // The formatting continues behind them.
  await page.keyboard.type('There');
  await expect.poll(() => text.innerHTML()).toMatch(/center;"><img[^>]*><br><font size="5">There</);
  // These two buttons put a dividing line into the text. It is an image as well, so three images
  // are expected from here on.
  await press(page, '—');
  await press(page, '— 2');
  // The pictures stay in the draft after the app was closed.
  await page.getByRole('button', { name: 'Cancel' }).last().click();
  await page.getByText('Save draft').click();
  await expect.poll(() => page.evaluate(() => G.moduleMgr.activeScreenName)).not.toBe('Publish');
  await page.reload();
  await page.getByText('Discover').first().click();
  // Drafts belong to a user, so they are available only after the login.
  await page.getByRole('article').first().waitFor();
  await page.evaluate(() => G.moduleMgr.push('Publish', { param: { type: 'post' } }));
  const areDrawn = () => pictures.evaluateAll((all) => all.map((each) => (each as HTMLImageElement).naturalWidth));
  // The two uploaded pictures are one pixel wide, and one that failed to load would give 0. The
  // width of the divider is left open.
  await expect.poll(areDrawn).toEqual([1, 1, expect.any(Number)]);
  await publish(page);
  await expect.poll(() => posts.all[0]?.title).toBe('Two dots');
  const { content = '', photo = '' } = posts.all[0] ?? {};
  // The divider stands last in the text. From [a, b, line], reversing gives [line, b, a], so the
  // divider comes off the front and [b, a] remains.
  const [divider, ...sources] = [...content.matchAll(/<img[^>]*src="([^"]*)"/g)].map(([, source]) => source).reverse();
  // Reversing again restores the order of the text, which must equal the list in `photo`. The set
  // shows that the two addresses differ.
  expect([sources.reverse().join(','), new Set(sources).size]).toEqual([photo, 2]);
  // Readers see the divider too.
  await page.getByRole('heading', { name: 'Two dots' }).filter({ visible: true }).first().click();
  await expect
    .poll(() =>
      page
        .locator(`img[src*="${divider}"]`)
        .evaluateAll((all) => all.map((each) => (each as HTMLImageElement).naturalWidth > 9)),
    )
    .toEqual([true]);
  expect(faults).toEqual([]);
  await context.close();
});

it('opens a post without text by a press beside its picture, and a conversation with its author', async () => {
  const { posts, guide, accounts, parties } = stage.community.world;
  const author = [...accounts.values()].find(({ id }) => id !== guide.id && !parties.withUser(id)) ?? guide;
  posts.add(author, { photo: 'custom/scene/600x800/dusk.jpg' });
  const { page, context, faults } = await login();
  const post = page.getByRole('article').first();
  await post.getByRole('button', { name: 'Say hi' }).click();
  await page.getByText(author.nickname).last().waitFor();
  await expect.poll(() => page.evaluate(() => G.moduleMgr.activeScreenName)).toBe('Chat');
  await page.evaluate(() => G.moduleMgr.goBack());
  const card = await post.boundingBox();
  const picture = await post.getByRole('button', { name: 'View Photo' }).boundingBox();
  // Turns a position in the window into one within the card. With the card at (10, 100) and a
  // picture at (20, 200) that is 150 wide, the press goes to (190, 130), which is 30 to the right
  // of the picture.
  if (!card || !picture) throw new Error('There is no picture');
  // A press by position would come too early: the page has only just changed and ignores presses for a moment.
  await post.click({ position: { x: picture.x + picture.width + 30 - card.x, y: picture.y + 30 - card.y } });
  await expect.poll(() => page.evaluate(() => G.moduleMgr.activeScreenName)).toBe('PostDetail');
  expect(faults).toEqual([]);
  await context.close();
});

it('replaces a deleted voice recording, and keeps it with its post while the next post is written', async () => {
  const { page, context } = await login();
  const { posts, uploads } = stage.community.world;
  // Granted in advance, so that no question of the browser stands between the press and the
  // recording.
  await context.grantPermissions(['microphone']);
  const name = (label: string) => page.getByRole('button', { name: label, exact: true }).last();
  const record = async () => {
    await press(page, 'Tap to start');
    await page.getByText('00:02').last().waitFor();
    await name('Tap to stop').click();
  };
  await write(page);
  await name('Record').click();
  await record();
  // Deleted by the button beside the text, not by the recorder's own.
  await page.getByRole('button', { name: 'Delete', exact: true }).first().click();
  await record();
  // The upload of the recording fails from here on, so the post waits in the background with its
  // voice until the route is removed.
  await page.route('**/frame/music/**', (route) => route.fulfill({ status: 500 }));
  await publish(page);
  await name('Try Again').waitFor();

  await page.evaluate(() => G.moduleMgr.push('Publish', { param: { type: 'image' } }));
  await page.getByPlaceholder(TITLE).waitFor();
  // The new composer must start without the recording, which belongs to the post that is still
  // waiting.
  await expect(name('Tap to play').count()).resolves.toBe(0);
  await name('Cancel').click();
  // Without the route the upload can succeed, so the retry shows whether the post has kept its
  // recording while another composer was open.
  await page.unroute('**/frame/music/**');
  await name('Try Again').click();
  await expect.poll(() => posts.all[0]?.voice).toMatchObject({ timeLength: expect.any(Number) });
  // The address leads to the uploaded bytes. Those from 4 to 7 name the first box of an MPEG-4
  // file, which has to be "ftyp".
  const { voiceUrl = '' } = (posts.all[0]?.voice ?? {}) as { voiceUrl?: string };
  // iPhones play no other recordings than MPEG-4.
  expect(uploads.find(voiceUrl)?.data.toString('latin1', 4, 8)).toBe('ftyp');
  await context.close();
});

it('ends a recording when its microphone is unplugged, and plays it in place of the voice post of before', async () => {
  const { page, context, faults } = await login();
  await context.grantPermissions(['microphone']);
  // Runs before a recording begins, so that the recorder gets its stream through this wrapper. The
  // event "unplug" then ends the first track of that stream.
  await page.evaluate(() => {
    const { mediaDevices } = navigator;
    // The browser's method needs its own object as `this`, so it is bound before the property is
    // replaced.
    const open = mediaDevices.getUserMedia.bind(mediaDevices);
    mediaDevices.getUserMedia = async (wish) => {
      const stream = await open(wish);
      addEventListener('unplug', () => stream.getTracks()[0]?.stop());
      return stream;
    };
  });
  const heard = () =>
    page
      .locator('audio,video')
      .evaluateAll((all: HTMLMediaElement[]) => all.flatMap(({ paused, src }) => (paused ? [] : [src])));
  const name = (label: string | RegExp) =>
    page.getByRole('button', { name: label, exact: true }).filter({ visible: true }).last();
  // After the end of a short one the player would go on with the next post.
  const post = stage.community.world.posts.all.find(({ voice }) => Number(voice?.timeLength) > 9);
  await page.evaluate((id) => G.moduleMgr.push('PostDetail', { param: { data: { id } } }), post?.id);
  await page.getByText('No comments').waitFor();
  await name(/Tap to play/).click();
  // The player may add something around the stored address, so it is enough that the source
  // contains it.
  const words = [expect.stringContaining(post?.voice?.voiceUrl ?? '')];
  await expect.poll(heard).toEqual(words);

  await page.evaluate(() => G.moduleMgr.push('Publish', { param: { type: 'image' } }));
  await name('Record').click();
  await name('Tap to start').click();
  await page.getByText('00:02').last().waitFor();
  // Nobody presses "Tap to stop": the recorder has to notice the end of the track and offer what
  // it has recorded so far.
  await page.evaluate(() => dispatchEvent(new Event('unplug')));
  await name('Tap to play').waitFor();
  // On a busy machine it has gone on for a moment.
  await page
    .getByText(/^00:0[2-9]$/)
    .last()
    .waitFor();
  // The recording must have silenced the voice post, and the end of the recording must not start
  // it again by itself.
  expect(await heard()).toEqual([]);

  await name('Paused').click();
  await name('Keep playing').click();
  await expect.poll(heard).toEqual(words);
  // The new recording has not been uploaded, so it plays from a blob address, and it has to
  // silence the post meanwhile. After its end, the post is heard again without another press.
  await name('Tap to play').click();
  await expect.poll(heard).toEqual([expect.stringMatching(/^blob:/)]);
  await expect.poll(heard).toEqual(words);
  expect(faults).toEqual([]);
  await context.close();
});

it('copies what a long press rests on: the title of a long post, or its text', async () => {
  const { page, context, faults } = await login();
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  const { posts, guide } = stage.community.world;
  // The content holds tags, so the comparison below also shows that the copied text comes without
  // them.
  const post = posts.add(guide, {
    type: 3,
    title: 'Seven keys',
    content: '<div>The <b>last</b> one was in the soup.</div>',
  });
  await page.evaluate((data) => G.moduleMgr.push('PostDetail', { param: { data } }), { ...post });
  // Until the page is drawn, the hidden feed has the only title.
  await page.getByText('No comments').waitFor();
  for (const [pressed, copied] of [
    ['Seven keys', 'Seven keys'],
    ['The ', 'The last one was in the soup.'],
  ] as const) {
    // The delay lies between pressing and releasing, which turns the click into a long press. "The
    // " touches a part of the text, yet the whole text must be copied.
    await page.getByText(pressed).last().click({ delay: HOLD_MS });
    await expect.poll(() => page.evaluate(() => G.Clipboard.getString())).toBe(copied);
  }
  expect(faults).toEqual([]);
  await context.close();
});

// Judges the requests of the tests before it, since the stage collects the ignored fields over the
// whole file. It therefore has to stay at the end; run alone, it would have hardly anything to
// examine.
it('sends no field that the server ignores', () => {
  expect(stage.community.ignoredFields.list()).toEqual({});
});
