import { expect, it } from 'vitest';
import { fittingWords } from './fittingWords';

const words = (count: number, width = 30) => Array.from({ length: count }, () => width);

it.each([
  ['all of three full lines', words(9), undefined],
  ['the button behind a short third line', [...words(8), 50], 8],
  ['one word less where the third line is full', words(10), 8],
  ['a word wider than a line on a line of its own', [150, 30, 30], undefined],
  ['nothing', [], undefined],
])('keeps %s', (_what, widths, kept) => expect(fittingWords(widths, 100, 20)).toBe(kept));
