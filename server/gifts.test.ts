/*
 * Creates new accounts, lets them give gifts, and checks what the giver pays, what the receiver
 * gets and is told, and what the pages then show; one test looks at the star rankings of a new
 * world instead. Tests that depend on time pass a clock of their own to the world, so days go by
 * without waiting. The test about anonymity sends its orders over HTTP, where a refusal is a reply
 * with status 0, while the world itself throws. Each test builds its own world, so they can run in
 * any order.
 */
import { expect, it } from 'vitest';
import { FIRST_TOP_UP } from '../src/data/config/items';
import { STAR_RANKING } from '../src/data/config/rankings';
import { DAY_MS } from '../src/data/durations';
import { createCommunity } from '.';
import { oddsOf } from './community/gifts';
import { ANONYMOUS } from './community/messages';
import { receive } from './community/wallet';
import { World } from './community/world';

const LUCKY_BOX = 1014;
/**
 * The order matters: the odds are compared as a list, with 25 for each of the four.
 */
const INSIDE = [10006, 10010, 10003, 10008];
const MINT_BREEZE = 20012;
const MINT_BREEZE_HOURS = 72;

it('replaces a surprise box by one of its gifts, for the price of the box', () => {
  const { world } = createCommunity({ strict: true });
  const [giver, one, other] = ['Anna', 'Bruno', 'Carla'].map((nickname) => world.createAccount({ nickname }));
  if (!giver || !one || !other) throw new Error('nobody came');
  giver.wallet = { gold: 0, bean: 0, dmd: 100 };
  // Two boxes for each of two people are four boxes. They take 80 of the 100 diamonds, 20 a box,
  // whatever turns out to be inside.
  const given = world.gifts.give(giver, [one, other], LUCKY_BOX, 2);
  expect(INSIDE).toContain(given[0]?.itemId);
  expect(oddsOf(LUCKY_BOX)).toEqual(INSIDE.map((id) => [id, 25]));
  expect(given.map(({ to, count, boxId }) => [to, count, boxId])).toEqual(
    [one, other].map(({ id }) => [id, 2, LUCKY_BOX]),
  );
  expect(giver.wallet.dmd).toBe(20);
  // One box each would cost 40, but only 20 are left. The refusal must come before anything is
  // deducted, so the balance is compared once more.
  expect(() => world.gifts.give(giver, [one, other], LUCKY_BOX, 1)).toThrow();
  expect(giver.wallet.dmd).toBe(20);
});

it("adds an avatar frame to the receiver's backpack for the time that was paid", () => {
  const now = Date.parse('2024-05-16');
  const world = new World(() => now);
  const [giver, receiver] = ['Anna', 'Bruno'].map((nickname) => world.createAccount({ nickname }));
  if (!giver || !receiver) throw new Error('nobody came');
  giver.wallet = { gold: 0, bean: 0, dmd: 60 };
  const told: unknown[] = [];
  world.notes.onTell((accountId, { code }) => told.push([accountId, code]));
  world.gifts.give(giver, [receiver], MINT_BREEZE, 2);
  // Two frames don't become an entry with a count of 2 but one entry that lasts twice as long: 2 ×
  // 72 hours, six days from now.
  const endTime = now + 2 * MINT_BREEZE_HOURS * 3_600_000;
  const owned = ({ belongings }: typeof giver) => belongings.filter(({ itemId }) => itemId === MINT_BREEZE);
  expect([owned(giver), owned(receiver)]).toEqual([[], [expect.objectContaining({ count: 1, endTime })]]);
  // Other notices may be told as well; only this one is required.
  expect(told).toContainEqual([receiver.id, 'G_PVT_CHAT_PACKAGE_NEW']);
});

it.each(['00:01', '12:00', '23:59'])('a community that starts at %s knows the stars of yesterday', (time) => {
  // The clock stands still at a UTC time. One minute after midnight and one minute before it are
  // where a wrong idea of "yesterday" would show.
  const world = new World(() => Date.parse(`2024-05-16T${time}Z`));
  for (const list of [STAR_RANKING.popularity, STAR_RANKING.wealth]) {
    const [[, rows] = []] = world.rankings.lists(list.yesterday, world.guide, {});
    // A missing list counts as empty, so the test fails at the number of stars and not with a
    // TypeError.
    const stars = rows?.filter(({ value }) => value >= 100) ?? [];
    expect(stars.length).toBeGreaterThanOrEqual(3);
  }
});

it('marks a gift on the wall as new until its owner has seen it, and not when it is given again', () => {
  let now = Date.parse('2024-05-16');
  // Every look at the clock moves it on by a millisecond, so giving and seeing never happen at the
  // same time.
  const world = new World(() => ++now);
  const [giver, owner] = ['Anna', 'Bruno'].map((nickname) => world.createAccount({ nickname }));
  if (!giver || !owner) throw new Error('nobody came');
  giver.wallet = { gold: 0, bean: 0, dmd: 60 };
  const glance = () => world.gifts.newOnWall(owner.id, true).size;
  const give = () => world.gifts.give(giver, [owner], MINT_BREEZE, 1);
  give();
  // Evaluated from left to right. With `true` a look changes nothing, so the gift counts as new
  // twice; the look with `false` still returns it but marks it as seen, and the next glance finds
  // 0.
  const seen = [glance(), glance(), world.gifts.newOnWall(owner.id, false).size, glance()];
  give();
  expect([...seen, glance()]).toEqual([1, 1, 1, 0, 0]);
});

it('never reveals anonymous givers, and refuses items that are no gifts and gifts to somebody who has blocked the giver', async () => {
  const community = createCommunity({ strict: true });
  const { world } = community;
  const { url, close } = await community.listen();
  const [anna, bruno] = ['Anna', 'Bruno'].map((nickname) => world.createAccount({ nickname }));
  if (!anna || !bruno) throw new Error('nobody came');
  anna.wallet.dmd = anna.bought = 1000;
  // Logs the account in anew for each request and returns the parsed reply.
  const as = async ({ id }: typeof anna, path: string, body: object = {}) => {
    const token = world.logins.start(world.accounts.get(id) ?? world.guide, 'community');
    const reply = await fetch(`${url}/community${path}`, {
      method: 'POST',
      headers: { token },
      body: JSON.stringify(body),
    });
    return reply.json();
  };
  const CAKE = 10007;
  const order = {
    tipGiftId: CAKE,
    tipNumber: 1,
    target: world.masks.of(anna, bruno).id,
    type: 'chat',
    chatType: 1,
    giftStatus: 0,
  };
  // Without a star there is no anonymous chat, in which somebody who is blocked by name could come back.
  expect(await as(anna, '/mall/sendGift/send', order)).toMatchObject({ status: 0 });
  world.talks.write(bruno, anna, 'STAR_MSG', 'Who is awake?', ANONYMOUS);
  // The same order as before, now that Bruno's star has opened the chat. Its reply isn't checked
  // here: the earnings and the wall below show that the cake arrived.
  await as(anna, '/mall/sendGift/send', order);
  const pages = await Promise.all(
    ['/mall/withdrawals/userEarningDetailList', '/mall/gift/wall/detail', '/user/chat/list'].map((path) =>
      as(bruno, path),
    ),
  );
  const [earnings, wall] = pages.map(({ data }) => data);
  expect(earnings.withdrawalsTot.earningDetailList.list).toMatchObject([{ isHide: 1, itemId: CAKE }]);
  // Nobody's levels rise by it.
  expect(wall.giftWallDetailTot.list).toMatchObject([{ isHide: 1, itemId: CAKE }]);
  expect(wall.giftWallDetailTot.list[0]).not.toHaveProperty('receiveItemMap');
  // There must be exactly one talk, the anonymous one; a second would mean that the gift had also
  // appeared elsewhere.
  const [talk, ...others] = world.messages.of(bruno.uid);
  expect([talk?.id.startsWith('7:'), others]).toEqual([true, []]);
  const { contents } = (talk?.lastMsg?.data ?? {}) as { contents?: object[] };
  const said = JSON.stringify([pages, contents]);
  // Searches the whole text of the replies, so a trace is also found in a field that no line above
  // names.
  for (const trace of [/Anna/, anna.uid, `${anna.id}`, anna.headImage]) expect(said).not.toMatch(trace);
  expect(world.bonds.of(anna.id, bruno.id).points).toBe(0);

  // Anna owns the item first, so the refusal can't be for want of it.
  receive(anna, [[FIRST_TOP_UP, 1]], world.now());
  expect((await as(anna, '/mall/sendGift/send', { ...order, tipGiftId: FIRST_TOP_UP })).status).toBe(0);

  // Nobody pays for a gift that never arrives: neither whoever is blocked, nor for the post of somebody who is banned.
  const { dmd } = anna.wallet;
  const writer = world.createAccount({ nickname: 'Carl' });
  const { id: postId } = (await as(writer, '/post/create/v2', { content: 'Fresh bread!' })).data;
  // Only a copy of Anna has the rights of an admin; she stays an ordinary user for the orders that
  // follow.
  world.bans.shutOut({ ...anna, isUserAdmin: true }, writer.id);
  expect((await as(anna, '/mall/sendGift/send', { tipGiftId: CAKE, tipNumber: 1, postId })).status).toBe(0);
  world.talks.shield(bruno.id, anna.id, true, true);
  expect((await as(anna, '/mall/sendGift/send', order)).status).toBe(0);
  expect(anna.wallet.dmd).toBe(dmd);
  close();
});

it('lets vouchers expire two weeks after each arrived, and uses the oldest first', () => {
  let now = Date.parse('2024-05-16');
  const world = new World(() => now);
  const [giver, friend] = ['Anna', 'Bruno'].map((nickname) => world.createAccount({ nickname }));
  if (!giver || !friend) throw new Error('nobody came');
  const voucher = 3006;
  // One number for each entry of the backpack, including entries that are used up or expired.
  const left = () => giver.belongings.flatMap(({ itemId, count }) => (itemId === voucher ? count : []));
  receive(giver, [[voucher, 2]], now);
  now += 10 * DAY_MS;
  // Those of one day are kept together, so that users can give all of them at once.
  for (const count of [1, 1]) receive(giver, [[voucher, count]], now);
  world.gifts.give(giver, [friend], voucher, 1);
  // The entries were 2 and 2, as the two single vouchers of the tenth day were joined; the older
  // one pays first.
  expect(left()).toEqual([1, 2]);
  now += 5 * DAY_MS;
  // On day 15 the voucher left from the first day is past its 14 days. Three are still listed, but
  // only two can be given, and the failed attempt must not use up any.
  expect(() => world.gifts.give(giver, [friend], voucher, 3)).toThrow();
  world.gifts.give(giver, [friend], voucher, 2);
  expect(left()).toEqual([1, 0]);
});
