/*
 * Drives the app in a browser page and compares what the screen shows with the state of the
 * simulated server, which the tests read and change directly through `stage.community.world`. All
 * tests share one stage, so wallets, parties and tasks carry over from one to the next. The first
 * two also share one phone, and the others enter with a page of their own. Screens are awaited or
 * polled before the server is read with a plain `expect`, because that reads only once.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { reachTabs } from './support/login';
import { openStage, type Phone, press } from './support/phone';
import { typeInto } from './support/typing';

let stage: Awaited<ReturnType<typeof openStage>>;
let phone: Phone;
beforeAll(async () => {
  stage = await openStage();
  // Enough for one background at 6000, with 1000 left over. It is set before the phone enters.
  stage.community.world.guide.wallet.gold = 7000;
  phone = await stage.enter();
  await reachTabs(phone.page);
});
afterAll(() => stage.close());

it('a host buys a background with gold, opens a party with it, changes it, and opens a second party', async () => {
  const { page } = phone;
  const { guide, parties } = stage.community.world;
  await page.getByRole('tab', { name: 'Party' }).click();
  await page.evaluate(() => {
    // The test machine has no microphone.
    if (device) device.answers.requestAudioReject = { audioState: '1' };
  });
  // The host visits another party before opening their own.
  const [other] = parties.rooms.values();
  await press(page, other?.name ?? '');
  await page.getByRole('button', { name: 'Say something~' }).waitFor();
  await press(page, 'Back');
  await press(page, 'Start Party');
  const lake = page.getByRole('group', { name: 'Moonlit Lake' });
  await lake.getByText('6000').waitFor();
  await lake.getByRole('button', { name: 'Pay' }).click();
  await page.getByText('Spend 6000 Coins').waitFor();
  await press(page, 'Confirm');
  await lake.getByText('Expires in 7 days').waitFor();
  // 7000 - 6000. The label with the days has to appear first, since this line doesn't wait for the
  // purchase.
  expect(guide.wallet.gold).toBe(1000);

  await lake.getByRole('button', { name: 'Use' }).click();
  await typeInto(page.getByPlaceholder('Please enter the party name'), 'By the lake');
  await press(page, 'Start');
  await page.getByText('Please agree to the Party Use Agreement first').waitFor();
  // The refused start has changed nothing. It also shows that "Back" only put the other party
  // away: the host still counts as a guest there.
  expect(parties.withUser(guide.id)).toBe(other);
  await page.getByRole('checkbox').click();
  await press(page, 'Start');
  await page.getByRole('button', { name: 'Say something~' }).waitFor();
  // Kept for the rest of the test. The server changes this same object, so later polls see a new
  // background or name in it, and `toBe` can tell this party from a new one.
  const room = parties.ownedBy(guide.id);
  expect(room).toMatchObject({ name: 'By the lake', bg: 51007 });
  expect(parties.withUser(guide.id)).toBe(room);

  await press(page, 'More');
  await page.getByRole('menuitem', { name: 'Background' }).click();
  await page.getByRole('group', { name: 'Seaside' }).getByRole('button', { name: 'Use' }).click();
  await press(page, 'Save');
  await expect.poll(() => room?.bg).toBe(50033);
  await press(page, 'More');
  await page.getByRole('menuitem', { name: 'Settings' }).click();
  await typeInto(page.getByPlaceholder('Please enter the party name'), 'By the sea');
  await press(page, 'Save');
  await expect.poll(() => room?.name).toBe('By the sea');

  // After a look into another party, the floating button leads the host back to their own.
  await press(page, 'Back');
  await press(page, other?.name ?? '');
  // A user is in one party at a time: entering this one takes the host out of their own, which
  // stays open.
  await expect.poll(() => parties.withUser(guide.id)).toBe(other);
  await press(page, 'More');
  await page.getByRole('menuitem', { name: 'Exit' }).click();
  await page.waitForFunction(() => G.floatingRoom.data.show);
  // After leaving, the host is in no party at all, though the button for their own is already
  // showing.
  expect(parties.withUser(guide.id)).toBeUndefined();
  await page.getByRole('button', { name: 'By the sea', exact: true }).last().click();
  await expect.poll(() => parties.withUser(guide.id)).toBe(room);

  // The host's next party is a new one.
  await press(page, 'More');
  await page.getByRole('menuitem', { name: 'End the party' }).click();
  await press(page, 'Yes');
  await page.getByText('Number of people entering').waitFor();
  await press(page, 'Close');
  await press(page, 'Start Party');
  await typeInto(page.getByPlaceholder('Please enter the party name'), 'At the sea');
  // The host has already accepted the rules.
  await expect.poll(() => page.getByRole('checkbox').isChecked()).toBe(true);
  await press(page, 'Start');
  await page.getByRole('button', { name: 'Say something~' }).waitFor();
  await page.getByText('At the sea').first().waitFor();
  expect(parties.withUser(guide.id)?.name).toBe('At the sea');

  // A list that is shown again after a long time contains new parties.
  await page.evaluate(() => {
    // Bound first, because `now` fails without its receiver and the replacement has to call the
    // real one. The page's clock then runs 60 seconds ahead, which spares the test a real wait. It
    // stays so for the next test, which uses the same page.
    const now = performance.now.bind(performance);
    performance.now = () => now() + 60_000;
  });
  await press(page, 'Back');
  // The text of a row is matched as a whole, with no blank between its label and the name.
  await page.getByText('ChattingAt the sea').first().waitFor();
});

it('a completed task brings its reward once, and its points open a box', async () => {
  const { page } = phone;
  const { guide, tasks } = stage.community.world;
  // Done on the server, so that the tasks are complete without a real post or gift.
  for (const deed of ['post', 'gift'] as const) tasks.did(guide.id, deed);
  await page.evaluate(() => G.moduleMgr.navigate('TaskCenter', { param: {} }));
  const { gold } = guide.wallet;
  await page.getByText('Post a moment').waitFor();
  // Without `exact`, "Claim" would also match "Claimed".
  await page.getByRole('button', { name: 'Claim', exact: true }).first().click();
  await press(page, 'Okay');
  await expect.poll(() => guide.wallet.gold).toBe(gold + 50);
  await page.getByRole('button', { name: 'Claimed' }).waitFor();

  // The blank in the pattern matters: a name that ends in " 10" fits, one that ends in " 110"
  // doesn't.
  await page.getByRole('button', { name: / 10$/ }).click();
  await page.getByText('Reward claimed').waitFor();
  expect(tasks.boxes(guide.id)[0]?.status).toBe(2);
  await press(page, 'Okay');

  await page.getByRole('tab', { name: 'Growth Tasks' }).click();
  // Read again, so that whatever the box has brought isn't counted towards the 200.
  const earned = guide.wallet.gold;
  // Climbs two elements from the title to the row that also holds the button, so a change of the
  // row's nesting breaks this.
  await page.getByText('Complete your profile').locator('xpath=../..').getByRole('button', { name: 'Claim' }).click();
  await press(page, 'Okay');
  await expect.poll(() => guide.wallet.gold).toBe(earned + 200);
});

it('a party that was put away covers nothing but its button, and the time in it goes on counting', async () => {
  const { accounts, parties } = stage.community.world;
  const guest = [...accounts.values()].at(-1)!;
  // The guest has to start outside, or the stay would not begin with the press below.
  parties.leave(guest.id);
  const { page } = await stage.enter(guest);
  await page.getByRole('tab', { name: 'Party' }).click();
  // The task for a long stay starts its timer once per party.
  const stays = await page.evaluateHandle(() => {
    const { setTimeout: start } = window;
    const seen: number[] = [];
    const spy = (run: () => void, ms?: number) => {
      if (ms === 180_000) seen.push(ms);
      return start(run, ms);
    };
    Object.assign(window, { setTimeout: spy });
    // The array stays in the page and the handle refers to it, so it can be read at the end with
    // everything added since. `evaluate` would have copied it while empty.
    return seen;
  });
  await press(page, 'Late Night Radio');
  await page.getByRole('button', { name: 'Say something~' }).waitFor();
  await press(page, 'Back');
  // Moving the button with a mouse doesn't press it.
  const float = page.getByRole('button', { name: 'Late Night Radio', exact: true }).last();
  // A trial waits until the button is visible, at rest and uncovered, but doesn't press it. Only
  // then is its position worth measuring.
  await float.click({ trial: true });
  const { x = 0, y = 0 } = (await float.boundingBox()) ?? {};
  await page.mouse.move(x + 20, y + 20);
  await page.mouse.down();
  // Up and to the left: the last step ends at x - 60, y - 60.
  for (const way of [20, 40, 60, 80]) {
    await page.mouse.move(x + 20 - way, y + 20 - way);
    // The browser merges moves that come faster than it draws.
    await page.waitForTimeout(100);
  }
  await page.mouse.up();
  await expect.poll(async () => (await float.boundingBox())?.y).toBeLessThan(y);
  expect(await page.evaluate(() => G.moduleMgr.activeScreenName)).toBe('MyHome');
  await page.evaluate(() => G.moduleMgr.navigate('TaskCenter', { param: {} }));
  // Its button withdraws to the edge of the screen, beside this one.
  await expect.poll(async () => (await float.boundingBox())?.x).toBeGreaterThan(370);
  await page.getByText('Send a gift in a party').locator('xpath=../..').getByRole('button').click();
  await page.getByRole('radio', { name: 'Candy' }).waitFor();
  // One entry means one start. Had putting the party away or returning to it started the timer
  // again, there would be two.
  expect(await stays.jsonValue()).toEqual([180_000]);
});

it('a banner of the party hall shows who leads the rankings', async () => {
  const { page } = await stage.enter();
  await page.getByRole('tab', { name: 'Party' }).click();
  const board = page.getByRole('button', { name: 'Reward Rank' }).locator('xpath=..');
  // The parent element holds the banner's own button too, hence one more than the three leaders.
  await expect.poll(() => board.getByRole('button').count()).toBe(1 + 3);
});

it('the list of parties goes on after one of them has turned out to be over', async () => {
  const { world } = stage.community;
  const [over, ...others] = Array.from({ length: 14 }, (_, at) =>
    world.parties.open(world.createAccount({ nickname: `Host ${at}`, sex: 1 }), { name: `Night ${at}` }),
  );
  const { page, context } = await stage.enter();
  await page.getByRole('tab', { name: 'Party' }).click();
  // The comma and the blank end the number, so that "Night 1" doesn't match "Night 10" to "Night
  // 13".
  const party = (at: number) => page.getByRole('button', { name: `Night ${at}, ` });
  await party(0).waitFor();
  if (over) world.parties.end(over);
  await page.evaluate(() => ke.send('PARTY_UPDATE_PARTIAL_DATA'));
  await party(0).waitFor({ state: 'detached' });
  // The wheel turns whatever lies under the mouse, so the mouse has to be over the list.
  await party(1).hover();
  await expect
    .poll(async () => {
      // Each attempt scrolls further, until the last of the 14 parties has been loaded and drawn.
      await page.mouse.wheel(0, 700);
      return party(13).isVisible();
    })
    .toBe(true);
  expect(await page.getByText('Few parties right now').count()).toBe(0);
  // The world outlives this test, so its parties must not stay in the list for the next one.
  for (const room of others) world.parties.end(room);
  await context.close();
});

it('a list that was empty for a while ends below its new rows', async () => {
  const { guide, games, parties } = stage.community.world;
  parties.leave(guide.id);
  const { page } = await stage.enter();
  const show = (name: string) => page.getByRole('tab', { name }).first().click();
  const room = page.getByRole('button', { name: 'Join the game' }).first();
  await page.getByRole('tab', { name: 'Party' }).click();
  await show('Castle of Riddles');
  await room.waitFor();
  const { halls } = games.castle;
  // A copy, because clearing the map would empty a live view of it. The same halls go back under
  // their ids below.
  const open = [...halls];
  halls.clear();
  await show('Party');
  await show('Castle of Riddles');
  await page.getByText('There is currently no game room.').waitFor();
  for (const [id, hall] of open) halls.set(id, hall);
  await show('Party');
  await show('Castle of Riddles');
  await room.waitFor();
  await expect.poll(() => page.getByText('Loading...').filter({ visible: true }).count()).toBe(0);
});
