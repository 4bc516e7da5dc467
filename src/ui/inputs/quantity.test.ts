import { expect, it } from 'vitest';
import { quantityOf } from './quantity';

it.each([
  ['1a2', '1', '12'],
  ['', '5', ''],
  ['0', '', '1'],
  ['9999', '999', '9999'],
  ['10000', '1000', undefined],
])('reads "%s" after "%s" as the quantity %s', (text, before, quantity) =>
  expect(quantityOf(text, before, 9999)).toBe(quantity),
);
