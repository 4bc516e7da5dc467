import { expect, it } from 'vitest';
import { createCommunity } from '.';

const LUCKY_BOX = 1014;
const INSIDE = [10006, 10010, 10003, 10008];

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
