import { expect, it } from 'vitest';
import { piecesOf } from './pieces';

it('cuts a text where patterns match, each place once', () => {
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
