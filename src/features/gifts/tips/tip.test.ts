import { expect, it } from 'vitest';
import { ROLE_GUARDIAN, receivers, tipOf } from './tip';

const ROSE = { tipPay: { money: 10 }, tipNumber: 2, vostaness: 3, guardNumber: 7 };

it.each([
  ['a post', 66, undefined, { price: 660, count: 132, gain: 396 }],
  ['a guardian', 1, ROLE_GUARDIAN, { price: 10, count: 2, gain: 14 }],
])('calculates the price and value of a gift to %s', (_, quantity, moduleType, tip) =>
  expect(tipOf(ROSE, quantity, moduleType)).toEqual(tip),
);

it('names the first two givers whose names are known', () =>
  expect(receivers([{ nickname: '' }, { nickname: 'Leo' }, { nickname: 'Mia' }, { nickname: 'Tom' }])).toEqual({
    names: ['Leo', 'Mia'],
    isMore: true,
  }));
