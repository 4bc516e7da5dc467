/*
 * Checks which currency diamonds and the pack are priced in, for different builds and areas.
 */
import { expect, it } from 'vitest';
import { fillG } from '../../../framework/testing';
import { currencyOfDiamonds, currencyOfPack } from './currencies';

it.each([
  [true, 'us', 'cny', 'cny'],
  [false, 'KR', 'krw', 'krw'],
  [false, 'cn', 'usd', 'cny'],
  [false, 'atlantis', 'usd', 'usd'],
  [false, undefined, 'gbp', 'gbp'],
])('in China %s, area %s: diamonds are paid in %s, the pack in %s', (isCN, area, diamonds, pack) => {
  // The build's area is 'gb', so without a server area both prices fall back to pounds.
  fillG({ appInfo: { isCN, area: 'gb' } as never, sdk: { getInitData: () => ({ area }) } as never });
  expect([currencyOfDiamonds().code, currencyOfPack().code]).toEqual([diamonds, pack]);
});
