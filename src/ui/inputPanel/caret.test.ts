import { expect, it } from 'vitest';
import { caretAfter } from './caret';

it.each([
  ['pasted into an empty field', '', 'pasted words', [0, 0], 12],
  ['pasted before a letter that it begins with', 'one three', 'one two three', [4, 4], 8],
  ['put in the place of another', 'take this', 'take it all', [5, 9], 11],
  ['cut out', 'one two three', 'one three', [4, 8], 4],
  ['taken away before the caret', 'abcd', 'acd', [2, 2], 1],
  ['taken away behind the caret', 'abcd', 'abd', [2, 2], 2],
  ['typed, which the selection has followed already', 'abcd', 'abxcd', [3, 3], 3],
])('finds the caret after something was %s', (_what, before, after, [start = 0, end = 0], caret) => {
  expect(caretAfter(before, after, { start, end })).toBe(caret);
});
