import { beforeEach, expect, it } from 'vitest';
import { LANG } from '../../data/lang';
import { fillG } from '../../framework/testing';
import { monthTitle } from './stars/monthTitle';
import { placeOf } from './stars/stars';

beforeEach(() => fillG({ LANG, sdkCfg: { appConfigData: { rnLang: 'en' } } }));

it.each([
  [undefined, { star: 0, period: 1 }],
  [700, { star: 0, period: 2 }],
  [102, { star: 1, period: 0 }],
  [1400, { star: 2, period: 1 }],
])('opens the list %s on its tab', (type, place) => expect(placeOf(type)).toEqual(place));

it('names the month before January "December" of the last year', () => {
  const january = new Date(2027, 0, 5);
  const titles = ['2027-01', '2026-12', '2026-11', ''].map((month) => monthTitle(month, january));
  expect(titles).toEqual(['This month', 'Last month', 'Nov. 2026', '']);
});
