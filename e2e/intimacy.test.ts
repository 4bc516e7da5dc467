/*
 * Plays two users, Mia and Leo, on two phones that share one staged community. The tests act
 * through the pages and also read or change the community's `world` directly, which saves clicking
 * through preparations and lets them check balances and counts. They must run in the order
 * written: relations, closeness and open pages carry over from one test to the next, and the last
 * test judges the traffic of the whole run.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { reachTabs } from './support/login';
import { openStage, type Phone, press, whileAsked } from './support/phone';
import { typeInto } from './support/typing';

/**
 * The relation type that is handed to `send` and `relate`.
 */
const BESTIE = 4;
/**
 * What a further slot costs the inviting user: Mia's 200 become 101.
 */
const SLOT = 99;

let stage: Awaited<ReturnType<typeof openStage>>;
let mia: Phone;
let leo: Phone;

/**
 * Looks the account up afresh on each call, so it needs an open stage. A nickname that nobody has
 * yields the guide's account instead of an error.
 */
const accountOf = (name: string) => {
  const { world } = stage.community;
  return [...world.accounts.values()].find(({ nickname }) => nickname === name) ?? world.guide;
};
/**
 * Conversations are opened by `uid`, profiles by `id`. A profile is pushed in a callback once the
 * user's data has arrived, which may be after this promise resolves, so callers wait for something
 * on the page.
 */
const open = ({ page }: Phone, run: 'chat' | 'page', { uid, id }: ReturnType<typeof accountOf>) =>
  page.evaluate(
    ([to, user, userId]) => {
      if (to === 'chat') return G.openChat(String(user));
      G.accCtrl.getUserInfo(Number(userId), 'normal', (ctrl) =>
        G.moduleMgr.push('CPersonalPage', { param: { userId, ctrl } }),
      );
    },
    [run, uid, id] as const,
  );
/**
 * Pages that were opened earlier can stay in the document beneath the current one, so the last
 * match is taken. `exact` has no effect on a regular expression.
 */
const button = ({ page }: Phone, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();

beforeAll(async () => {
  stage = await openStage();
  const { world } = stage.community;
  const phoneOf = async (name: string) => {
    const phone = await stage.enter(accountOf(name));
    await reachTabs(phone.page);
    return phone;
  };
  // Mia has to exist before `phoneOf` looks her up, or her phone would be entered as the guide.
  // The 520 set next is the closeness that the second test expects to read.
  world.createAccount({ nickname: 'Mia', sex: 2, phone: '13900000078' });
  world.bonds.remember(accountOf('Mia'), accountOf('Leo'), 520);
  [mia, leo] = await Promise.all([phoneOf('Mia'), phoneOf('Leo')]);
});
afterAll(() => stage.close());

it('invites a friend to a closer relation, and shows it to both once accepted', async () => {
  await open(mia, 'page', accountOf('Leo'));
  await mia.page.getByRole('tab', { name: 'Buddy' }).click();
  // Answers are delayed, so that a second press is possible.
  let asked = 0;
  // Neither continues nor answers the request, so it stays pending while it is counted.
  const hold = () => void asked++;
  await mia.page.route('**/intimacyRelation/info', hold);
  // One press asks two questions, so two presses make four. The count of 4 proves that the second
  // press got through while the first was still unanswered.
  for (const questions of [2, 4]) {
    await press(mia.page, 'Invite');
    await expect.poll(() => asked).toBe(questions);
  }
  // Now the answers arrive.
  await mia.page.unroute('**/intimacyRelation/info', hold);
  await button(mia, 'Invite Confidant').click();
  await button(mia, 'Send Invite').waitFor();
  // Two presses must still lead to a single dialog.
  expect(await mia.page.getByRole('dialog', { name: 'to a relationship' }).count()).toBe(1);
  const sent = '**/intimacyRelation/add';
  // Fails the first attempt alone; the next request passes to the server. The wait for the
  // response starts together with the click, so a quick answer can't be missed.
  await mia.page.route(sent, (route) => route.fulfill({ status: 500 }), { times: 1 });
  await Promise.all([mia.page.waitForResponse(sent), button(mia, 'Send Invite').click()]);
  // Once it is on its way, nothing seems to call it off.
  await whileAsked(mia.page, sent, async () => {
    await press(mia.page, 'Send Invite');
    // Playwright gives up after five seconds and names the element that intercepts the click,
    // which shows that the button is covered while the invitation is being sent.
    await expect(button(mia, 'Let me think').click({ timeout: 5000 })).rejects.toThrow('intercepts');
  });
  // The browser has logged the failure.
  mia.faults.length = 0;
  // The sender reads the invitation in the conversation.
  await button(mia, 'Confidant Invitation').waitFor();

  await open(leo, 'chat', accountOf('Mia'));
  await button(leo, 'Confidant Invitation').click();
  await button(leo, 'Sure').click();
  await leo.page.getByText("You are now Mia's Confidant~").waitFor();
  await mia.page.getByText("We are now each other's Confidant!").waitFor();

  // Each user looks at their own profile, where the button must carry the name of the other.
  for (const [phone, owner, friend] of [
    [mia, 'Mia', 'Leo'],
    [leo, 'Leo', 'Mia'],
  ] as const) {
    await open(phone, 'page', accountOf(owner));
    await phone.page.getByText('Buddy', { exact: true }).last().click();
    await button(phone, `${friend}, Confidant`).waitFor();
  }
});

it('raises the closeness with each answered message, and shows it in their shared space', async () => {
  await open(leo, 'chat', accountOf('Mia'));
  await open(mia, 'chat', accountOf('Leo'));
  const say = async ({ page }: Phone, text: string) => {
    await typeInto(page.getByPlaceholder('Write a message').last(), text);
    await page.getByRole('button', { name: 'Send', exact: true }).last().click();
  };
  await say(mia, 'Are you there?');
  await leo.page.getByText('Are you there?').last().waitFor();
  await button(mia, 'Closeness Pts: 520').click();
  // One unanswered message earns nothing. Leo's reply then brings the value to 6 while Mia keeps
  // the space open, so the page has to update itself.
  await mia.page.getByText("Today's Closeness Pts: 0").waitFor();
  await say(leo, 'Always');
  await mia.page.getByText("Today's Closeness Pts: 6").waitFor();
  await mia.page.getByText('Completed').first().waitFor();
});

it('ends the relation on both phones', async () => {
  // Leo's profile is open before Mia acts, so the button must vanish without the page being opened
  // again.
  await open(leo, 'page', accountOf('Leo'));
  await leo.page.getByText('Buddy', { exact: true }).last().click();
  await button(leo, 'Mia, Confidant').waitFor();
  // Mia's phone is still in the shared space where the previous test left it.
  await button(mia, 'More').click();
  await mia.page.getByRole('menuitem', { name: 'Break relationship' }).click();
  await button(mia, 'Break it').click();
  await mia.page.getByText('The relationship has ended').waitFor();
  await button(leo, 'Mia, Confidant').waitFor({ state: 'detached' });
  // Leaves the profile for the conversation with Mia that Leo opened in the previous test.
  await leo.page.evaluate(() => G.moduleMgr.goBack());
  await leo.page.getByText('The other party has broken your Confidant relationship.').waitFor();
  expect(stage.community.world.bonds.countsOf(accountOf('Leo').id).intimacyRelationCountByTypeMap).toMatchObject({
    2: 0,
  });
  // Covers what both phones have logged so far, apart from Mia's entries up to the deliberate
  // status 500, which the first test cleared.
  expect([...mia.faults, ...leo.faults]).toEqual([]);
});

it('opens the conversation with the invitation from the shared space, and shows the answer in the open letter', async () => {
  await open(mia, 'chat', accountOf('Leo'));
  // A pattern, since the points no longer have to be the 520 of the start.
  await button(mia, /^Closeness Pts/).click();
  await button(mia, 'Invite').click();
  await button(mia, 'Invite Bro').click();
  await button(mia, 'Send Invite').click();
  await mia.page.getByRole('heading', { name: 'Relationship' }).waitFor({ state: 'detached' });
  await button(mia, 'Bro Invitation').click();
  // Mia's letter stays open from here on. Leo's refusal must appear in it without another press on
  // her side.
  await mia.page.getByText('Waiting for their response').waitFor();
  await open(leo, 'chat', accountOf('Mia'));
  await button(leo, 'Bro Invitation').click();
  await button(leo, 'Sorry').click();
  await mia.page.getByText("I can't be your Bro").waitFor();
});

it('keeps the slot that somebody has paid for until their invitation is accepted', async () => {
  const { world } = stage.community;
  const { bonds, invitations } = world;
  const [own, friend, earlier] = [accountOf('Mia'), accountOf('Leo'), accountOf('Yuki')];
  // Yuki's invitation is sent before Leo's seats are filled, so it is already waiting when the
  // paid slot appears.
  invitations.send(earlier, friend, BESTIE, { card: true });
  // Fills the seats with new accounts until none is free. `slots` is read afterwards and is the
  // number that the final counts build on.
  while (!bonds.isFull(friend.id)) bonds.relate(friend, world.createAccount({ nickname: 'Pal' }), BESTIE);
  own.wallet.dmd = 200;
  const before = friend.wallet.dmd;
  const slots = bonds.seatsOf(friend.id);

  await open(mia, 'chat', friend);
  await button(mia, /^Closeness Pts/).click();
  await button(mia, 'Invite').click();
  await button(mia, 'Invite Bro').click();
  await mia.page.getByRole('checkbox').waitFor();
  await button(mia, 'Send Invite').click();
  await expect.poll(() => own.wallet.dmd).toBe(200 - SLOT);

  await open(leo, 'chat', earlier);
  await button(leo, 'Bestie Invitation').click();
  await button(leo, 'Sure').click();
  // Leo accepts Yuki first, though her invitation is older than Mia's payment. The slot is
  // reserved for Mia, so he is left with a choice and puts it off.
  await button(leo, 'Later').click();
  await open(leo, 'chat', own);
  await button(leo, 'Bro Invitation').click();
  await button(leo, 'Sure').click();
  await leo.page.getByText("You are now Mia's Bro~").waitFor();
  const { intimacyPlaceCount, intimacyRelationCount } = bonds.countsOf(friend.id);
  // Both counts grow by exactly one: Mia's slot and Mia's relation. Had Yuki taken a seat too,
  // there would be two new relations. Leo's balance is unchanged, as Mia paid.
  expect([intimacyPlaceCount, intimacyRelationCount, friend.wallet.dmd]).toEqual([slots + 1, slots + 1, before]);
});

it('announces the new relation in a conversation that was opened for the first time', async () => {
  const [own, yuki] = [accountOf('Mia'), accountOf('Yuki')];
  await open(mia, 'chat', yuki);
  // Makes sure that the conversation is on screen before the relation is made in the world, so the
  // announcement has to reach an open page.
  await mia.page.getByText('View profile').last().waitFor();
  stage.community.world.bonds.relate(own, yuki, BESTIE);
  await mia.page.getByText('Bestie', { exact: true }).waitFor();
});

// Stays at the end, because the list gathers fields from the requests of the tests before it. An
// empty object means that none was ignored.
it('sends no field that the server ignores', () => {
  expect(stage.community.ignoredFields.list()).toEqual({});
});
