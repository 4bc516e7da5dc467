import { expect, it } from 'vitest';
import { charactersOf, fitting, insertionInto } from './characters';

const FAMILY = '👨‍👩‍👧‍👦';

it('keeps visible characters whole', () => {
  expect(charactersOf(`a${FAMILY}🇩🇪ณั`)).toEqual(['a', FAMILY, '🇩🇪', 'ณั']);
  expect([fitting(`ab${FAMILY}`, 10), fitting('ab🇩🇪', 5), fitting('快乐的小老虎', 4)]).toEqual([
    'ab',
    'ab',
    '快乐的小',
  ]);
});

it.each([
  ['into the middle', 'to be', 'to or not to be', ['to ', 'or not to ', 'be']],
  ['of the same signs', 'haha', 'hahaha', ['haha', 'ha', '']],
  ['of a sign that shares a half with its neighbour', '👩', '👨👩', ['', '👨', '👩']],
  ['in place of all', 'ku', '快', ['', '快', '']],
])('finds an insertion %s', (_what, old, text, parts) => expect(insertionInto(old, text)).toEqual(parts));
