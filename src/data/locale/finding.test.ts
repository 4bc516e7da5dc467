/*
 * Compares search and highlighting: the tables ask `holds` and `placeOf` about the same words, and
 * read the place as the piece it cuts from the original text.
 */
import { expect, it } from 'vitest';
import { holds, placeOf } from './finding';

it.each([
  ['Leo’s karaoke', "leo's", 'Leo’s'],
  ['Zoë', ' zoe ', 'Zoë'],
  ['Draw me a cat', 'ＤＲＡＷ', 'Draw'],
  ['昨天 九月', '九 月', '九月'],
  ['The first snow', 'first  snow', 'first snow'],
])('finds in "%s" what somebody types as "%s"', (text, typed, found) => {
  expect([holds(text, typed), text.slice(...(placeOf(text, typed) ?? [0, 0]))]).toEqual([true, found]);
});

it.each([
  ['Listen to this', 'tent'],
  ['The cat sleeps on my sheet music', 'son'],
])('finds no word in "%s" that two others make together: %s', (text, typed) => {
  expect([holds(text, typed), placeOf(text, typed)]).toEqual([false, undefined]);
});

it('finds words at once that thousands of blanks part', () => {
  // `GAPS` starts at a sign that is no blank, so it scans the run once; starting at every blank
  // would take quadratic time.
  expect(holds(`The${' '.repeat(20_000)}cat`, 'the cat')).toBe(true);
});

it('finds nothing in the place of nothing', () => {
  expect([placeOf('Leo', ' '), placeOf('Leo', 'Mia')]).toEqual([undefined, undefined]);
});
