import { expect, it } from 'vitest';
import { receivers, tipOf } from './tip';

it('calculates the price of packs that contain several gifts', () =>
  expect(tipOf({ tipPay: { money: 10 }, tipNumber: 2 }, 66)).toEqual({ price: 660, count: 132 }));

it('names the first two givers whose names are known', () =>
  expect(receivers([{ nickname: '' }, { nickname: 'Leo' }, { nickname: 'Mia' }, { nickname: 'Tom' }])).toEqual({
    names: ['Leo', 'Mia'],
    isMore: true,
  }));
