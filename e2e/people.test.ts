/*
 * Follows one user, Anna, through the parts of the app where people meet: profiles, matching, the
 * wall of cards and the stars. Each action on her phone is checked on the screen, and mostly in
 * the server's world as well. The tests run in order on one phone and build on each other: the
 * screen, her diamonds and her conversations carry over. `faults` gathers what went wrong on the
 * phone, and some tests empty it first to answer for themselves alone.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { reachTabs } from './support/login';
import { named, openStage, type Phone, press } from './support/phone';
import { typeInto } from './support/typing';

/** The height of a tag, which has small letters, but not of two lines of them. */
const ONE_LINE = 30;

let stage: Awaited<ReturnType<typeof openStage>>;
let phone: Phone;

beforeAll(async () => {
  stage = await openStage();
  const { world } = stage.community;
  // The 120 diamonds pay for the discounted place on the wall at 99 and leave 21.
  const wallet = { gold: 0, bean: 0, dmd: 120 };
  const anna = world.createAccount({ nickname: 'Anna', sex: 2, phone: '13900000077', wallet });
  phone = await stage.enter(anna);
  await reachTabs(phone.page);
});
afterAll(() => stage.close());

it('keeps the tags of people on one line, however many they have', async () => {
  const people = [...stage.community.world.accounts.values()];
  const leo = people.find(({ nickname }) => nickname === 'Leo');
  // Leo gets every tag that anybody has, each once, which is the worst case for the width. The app
  // learns of it only by the reload below.
  if (leo) leo.tagIds = [...new Set(people.flatMap(({ tagIds }) => tagIds))];
  const { page } = phone;
  await page.reload();
  const tag = await page.getByText('Karaoke', { exact: true }).first().boundingBox();
  // A tag without a box fails here too, since `undefined` is not a number.
  expect(tag?.height).toBeLessThan(ONE_LINE);
});

it("opens a person's page from the first tab, where the user can follow them and write to them", async () => {
  const { page, faults } = phone;
  // `exact` keeps "Follow" from matching "Followed". The last match is taken because an earlier
  // screen may hold a button of the same name.
  const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
  const { accounts, follows } = stage.community.world;
  const idOf = (name: string) => [...accounts.values()].find(({ nickname }) => nickname === name)?.id ?? 0;
  await page.getByRole('button', { name: 'Leo', exact: true }).first().click();
  await page.getByRole('heading', { name: 'Leo' }).last().waitFor();
  await button('Follow').click();
  await button('Followed').waitFor();
  // The button may change before the server has stored it, so this polls.
  await expect.poll(() => follows.has(idOf('Anna'), idOf('Leo'))).toBe(true);
  await button('Chat').click();
  await page.getByPlaceholder('Write a message').waitFor();
  // Two steps back: from the conversation to Leo's page, and from there to the first tab.
  await button('Back').click();
  await button('Back').click();
  await page.getByText('Join in').first().waitFor();
  expect(faults).toEqual([]);
});

it('finds somebody for a chat, and opens the conversation, unless the user goes to another tab meanwhile', async () => {
  const { page } = phone;
  // A search that has failed doesn't keep the user from searching again.
  await page.route('**/chatMatch/update/match', (route) => route.fulfill({ status: 500 }), { times: 1 });
  await page.getByRole('button', { name: 'Chatting Match' }).click();
  await page.getByText('Match failed').waitFor();
  await press(page, 'Close');
  await press(page, 'Chatting Match');
  await page.getByText('Matching...').waitFor();
  // Leaving the tab has to end the search, or a conversation could open over whatever the user
  // does next.
  await page.getByRole('tab', { name: 'Discover' }).click();
  await page.getByText('Matching...').waitFor({ state: 'detached' });
  await page.getByRole('tab', { name: 'Home' }).click();
  // The third search, after one that failed and one that was abandoned, is the first that may
  // finish.
  await press(page, 'Chatting Match');
  await page.getByText('Matching...').waitFor();
  await page.getByText('Souls match').waitFor();
  await page.getByPlaceholder('Write a message').waitFor();
  await page.getByText('Souls match').waitFor({ state: 'detached' });
});

it('publishes a card on the wall, and answers each of the others only once', async () => {
  const { page, faults } = phone;
  // Emptied in place, since the phone goes on using this array. The test before has made a request
  // fail on purpose, which must not count here.
  faults.length = 0;
  const { world } = stage.community;
  // `void` makes the page return nothing, so that no result has to be awaited or copied out of it.
  await page.evaluate(() => void G.moduleMgr.reset('MyHome'));
  await page.getByRole('button', { name: 'Social Wall' }).click();
  await page.getByRole('button', { name: 'Say hi' }).first().click();
  await page.getByText('You said hi.').waitFor();
  // Exactly one button is disabled: the greeted card can't be greeted again, and the others still
  // can.
  await expect.poll(() => page.getByRole('button', { name: 'Say hi', disabled: true }).count()).toBe(1);
  // Anna is the account created last, so this holds only while no test creates another.
  const anna = [...world.accounts.values()].at(-1)!;
  // Finds whom she has greeted: the room whose last message mentions the card, then the talk with
  // the same room id, then its other side. It is `undefined` until the message arrives, which
  // matches no card, so the poll goes on.
  const greeted = () => {
    const room = world.messages.of(anna.uid).find(({ lastMsg }) => JSON.stringify(lastMsg ?? '').includes('your card'));
    return world.talks.of(anna).find(({ roomId }) => roomId === room?.id)?.peer.id;
  };
  await expect.poll(() => world.cards.live().some(({ accountId }) => accountId === greeted())).toBe(true);

  await page.getByRole('button', { name: 'My Social Card' }).click();
  const field = page.getByPlaceholder('Say who you are');
  // Three characters, two fewer than the least allowed, so the card must be refused and the field
  // stay open.
  await typeInto(field, 'Hi!');
  await page.getByText('Post', { exact: true }).last().click();
  await page.getByText('Write at least 5 characters').waitFor();
  await typeInto(field, 'Sunday hikes, anyone?');
  // Beside the card, as people do to hide the keyboard.
  await page.mouse.click(195, 760);
  // A press within this time after the last one is ignored.
  await page.waitForTimeout(400);
  await page.getByText('Post', { exact: true }).last().click();
  await field.waitFor({ state: 'detached' });
  // Others see the card after its review.
  await expect.poll(() => world.cards.live().map(({ content }) => content)).toContain('Sunday hikes, anyone?');
  expect(faults).toEqual([]);
});

it("buys a highlighted place on the wall for the user's card", async () => {
  const { page, faults } = phone;
  faults.length = 0;
  const { cards } = stage.community.world;
  const isAnna = ({ accountId }: { accountId: number }) =>
    stage.community.world.accounts.get(accountId)?.nickname === 'Anna';
  await page.getByRole('button', { name: 'SuperExpo' }).click();
  await page.getByText('Predicted ranking:').waitFor();
  // The first purchase is discounted; she couldn't afford the full price.
  await page.getByRole('radio', { name: /^99/ }).click();
  await page.getByRole('button', { name: 'Buy and Display 99' }).click();
  await page.getByText('Successful purchase!').waitFor();
  expect([...stage.community.world.accounts.values()].at(-1)?.wallet.dmd).toBe(120 - 99);
  // Counted from 0, so she takes the third of the highlighted places.
  expect(cards.lit().findIndex(isAnna)).toBe(2);
  await page.getByRole('button', { name: 'Anna', exact: true }).last().waitFor();
  expect(faults).toEqual([]);
});

it('sends a star, and asks before catching one for diamonds', async () => {
  const { page, faults } = phone;
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const { stars, accounts } = stage.community.world;
  const anna = [...accounts.values()].at(-1);
  // She has already caught today's free stars.
  for (let caught = 0; anna && caught < 3; caught++) stars.throwBack(anna, stars.pick(anna).id);
  await page.evaluate(() => G.moduleMgr.push('CStar', { param: {} }));
  await button('Shoot starlight').click();
  await typeInto(page.getByPlaceholder("Write what's on your mind"), 'Who else is awake?');
  // The form has a button with the same name as the one that opened it, and it comes last.
  await button('Shoot starlight').last().click();
  await page.getByText('Successfully shot to the sky').waitFor();
  expect(stars.all.at(-1)?.content).toBe('Who else is awake?');
  await button('Pick starlight').click();
  await page.getByText('Spend 10 diamonds').waitFor();
  await button('Cancel').last().click();
  // After "Cancel" the question has to go away, as the next test presses the same button again.
  await page.getByText('Spend 10 diamonds').waitFor({ state: 'detached' });
  expect(faults).toEqual([]);
});

it('answers a stranger’s star in an anonymous conversation', async () => {
  const { page, faults } = phone;
  const button = (name: string) => page.getByRole('button', { name: named(name) }).last();
  await button('Pick starlight').click();
  await button('Pick').click();
  // A locator looks for its element at each use, so this one still works after the reload.
  const answer = page.getByPlaceholder('Write an answer...');
  await answer.waitFor();
  // The star was caught for this user alone, so it has to survive the end of the app.
  await page.reload();
  // The reload starts the app anew, so it has to be brought to its tabs again.
  await reachTabs(page);
  await button('Anonymous').click();
  await typeInto(answer, 'Me too!');
  await button('Reply').click();
  await page.getByText('successfully replied').waitFor();
  await button('Starlight messages').click();
  await page.getByText('Me too!').last().waitFor();
  expect(faults).toEqual([]);
});

it('sends no field that the server ignores', () => {
  // Covers the requests of all tests above, so it has to stay the last one.
  expect(stage.community.ignoredFields.list()).toEqual({});
});
