import { expect, test } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { modal } from '../../ui/panels/modal';
import { showSentGift, TIPPAY_TYPE } from './places';

const { GOLD, VOSTABEANS, DIAMOND } = TIPPAY_TYPE;

test.each([
  [GOLD, 2999, 5, 'toast'],
  [GOLD, 3000, 5, 'preview'],
  [VOSTABEANS, 10, '1016', 'preview'],
  [DIAMOND, 29, 1016, 'toast'],
  [DIAMOND, 30, 5, 'preview'],
  [undefined, 9999, 5, undefined],
])('currency %s, price %i, item %s: %s', (type, money, itemId, expected) => {
  const shown: string[] = [];
  fillG({ LANG: { give_success: 'Sent' } });
  Object.assign(modal, { show: () => void shown.push('preview') });
  ke.MSG.register(1, (msg) => {
    shown.push('toast');
    return { msg, show() {}, close() {} } as never;
  });
  showSentGift({ itemId, tipPay: { type, money } });
  expect(shown[0]).toBe(expected);
});
