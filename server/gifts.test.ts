import { expect, it } from 'vitest';
import { createCommunity } from '.';
import { World } from './community/world';

const LUCKY_BOX = 1014;
const INSIDE = [10006, 10010, 10003, 10008];
const MINT_BREEZE = 20012;
const MINT_BREEZE_HOURS = 72;

it('opens a box to one of the gifts inside, for the price of the box', () => {
  const { world } = createCommunity({ strict: true });
  const [giver, one, other] = ['Anna', 'Bruno', 'Carla'].map((nickname) => world.createAccount({ nickname }));
  if (!giver || !one || !other) throw new Error('nobody came');
  giver.wallet = { gold: 0, bean: 0, dmd: 100 };
  const given = world.gifts.give(giver, [one, other], LUCKY_BOX, 2);
  expect(INSIDE).toContain(given[0]?.itemId);
  expect(given.map(({ to, count, boxId }) => [to, count, boxId])).toEqual(
    [one, other].map(({ id }) => [id, 2, LUCKY_BOX]),
  );
  expect(giver.wallet.dmd).toBe(20);
  expect(() => world.gifts.give(giver, [one, other], LUCKY_BOX, 1)).toThrow();
  expect(giver.wallet.dmd).toBe(20);
});

it('puts a frame into the bag of whoever it was bought for, for as long as was paid', () => {
  const now = Date.parse('2024-05-16');
  const world = new World(() => now);
  const [giver, receiver] = ['Anna', 'Bruno'].map((nickname) => world.createAccount({ nickname }));
  if (!giver || !receiver) throw new Error('nobody came');
  giver.wallet = { gold: 0, bean: 0, dmd: 60 };
  const told: unknown[] = [];
  world.notes.onTell((accountId, { code }) => told.push([accountId, code]));
  world.gifts.give(giver, [receiver], MINT_BREEZE, 2);
  const endTime = now + 2 * MINT_BREEZE_HOURS * 3_600_000;
  const owned = ({ belongings }: typeof giver) => belongings.filter(({ itemId }) => itemId === MINT_BREEZE);
  expect([owned(giver), owned(receiver)]).toEqual([[], [expect.objectContaining({ count: 1, endTime })]]);
  expect(told).toContainEqual([receiver.id, 'G_PVT_CHAT_PACKAGE_NEW']);
});

it('calls a gift new on the wall until its owner has looked, and not when the same comes again', () => {
  let now = Date.parse('2024-05-16');
  const world = new World(() => ++now);
  const [giver, owner] = ['Anna', 'Bruno'].map((nickname) => world.createAccount({ nickname }));
  if (!giver || !owner) throw new Error('nobody came');
  giver.wallet = { gold: 0, bean: 0, dmd: 60 };
  const glance = () => world.gifts.newOnWall(owner.id, true).size;
  const give = () => world.gifts.give(giver, [owner], MINT_BREEZE, 1);
  give();
  const seen = [glance(), glance(), world.gifts.newOnWall(owner.id, false).size, glance()];
  give();
  expect([...seen, glance()]).toEqual([1, 1, 1, 0, 0]);
});
