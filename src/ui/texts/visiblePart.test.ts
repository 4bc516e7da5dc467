import { expect, it } from 'vitest';
import { visiblePart, visibleParts } from './visiblePart';

const LINE = 200;

it('leaves out what lies behind the last visible line, and nothing where all is shown', () => {
  const long = 'x'.repeat(5000);
  expect([visiblePart(long, 2).length, visiblePart('short', 2), visiblePart(long)]).toEqual([2 * LINE, 'short', long]);
  const notes = ['a', 'b'.repeat(LINE), long, ...Array(3000).fill('')];
  expect(visibleParts(notes, 2).map(({ length }) => length)).toEqual([1, LINE, LINE - 3]);
  expect(visibleParts(notes)).toBe(notes);
});
