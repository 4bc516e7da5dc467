import { expect, it } from 'vitest';
import { piecesOf } from './pieces';

it('splits a text at its patterns, without overlaps', () => {
  const patterns = [{ pattern: /@\w+/ }, { pattern: /#\w+#/g }, { pattern: /\w+@/ }];
  expect(piecesOf('Hi @mia, see #cats# !', patterns)).toEqual([
    { text: 'Hi ', at: 0 },
    { text: '@mia', at: 3, pattern: 0 },
    { text: ', see ', at: 7 },
    { text: '#cats#', at: 13, pattern: 1 },
    { text: ' !', at: 19 },
  ]);
  expect(piecesOf('plain', patterns)).toEqual([{ text: 'plain', at: 0 }]);
});
