import { beforeEach, expect, it } from 'vitest';
import { LANG } from '../../../data/lang';
import { fillG } from '../../../framework/testing';
import { gapText, ownRank } from '../activity/rules';
import { pageAt, placeAt, positionText } from '../party/lists';
import { placeOfTalents } from '../talent/lists';
import { rankText, resolveTopThreeData } from './rules';

beforeEach(() => fillG({ LANG }));

it('puts the second to the left of the first, and keeps missing places empty', () => {
  const [a, b, c, d] = ['a', 'b', 'c', 'd'].map((accountId) => ({ accountId }));
  const ids = (rows: readonly object[]) => resolveTopThreeData(rows).map(({ accountId }) => accountId);
  expect([ids([a, b, c, d] as object[]), ids([a as object]), ids([])]).toEqual([
    ['b', 'a', 'c'],
    [undefined, 'a', undefined],
    [undefined, undefined, undefined],
  ]);
});

it('shows a position in the list, below it, or none', () => {
  expect([rankText(7, 30), rankText(31, 30), rankText(0, 30)]).toEqual(['7', '30+', '—']);
  expect([ownRank(7, { type: 2 }), ownRank(12, { type: 1 }), ownRank(60, {}), ownRank(0, { type: 4 })]).toEqual([
    '07',
    '12',
    '50+',
    '-',
  ]);
});

it('shows the points missing to the next position; past lists only show the score', () => {
  const standing = { type: 2, gapValue: 40 };
  expect(positionText(0, false, 120, standing)).toBe('120 Party Value, 40 Party Value away from the previous one');
  expect(positionText(0, true, 120, standing)).toBe('120 Party Value');
  expect(positionText(1, true, 0, { type: 4 })).toBe(LANG.not_on_list_play_together);
  expect(gapText({ type: 1, gapValue: 300 })).toBe('Exceeds 2nd place by: 300');
  expect(gapText({ type: 4 })).toBe('To be ranked: -- more');
});

it('selects the list that a swipe, a notice or a link refers to', () => {
  expect([0, 1, 2].flatMap((tab) => [0, 1].map((period) => pageAt(tab, period, false)))).toEqual([0, 1, 2, 3, 4, 5]);
  expect(placeAt(2, false)).toEqual({ tapIndex: 1, typeIndex: 0 });
  expect(placeAt(1, true)).toEqual({ typeIndex: 1 });
  expect([placeOfTalents(undefined, 2, 3), placeOfTalents(304), placeOfTalents()]).toEqual([
    { tapIndex: 1, typeIndex: 2 },
    { tapIndex: 1, typeIndex: 1 },
    { tapIndex: 0, typeIndex: 0 },
  ]);
});
