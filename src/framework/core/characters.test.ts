import { expect, it } from 'vitest';
import { charactersOf, fitting } from './characters';

it('keeps visible characters whole', () => {
  const family = '👨‍👩‍👧‍👦';
  expect(charactersOf(`a${family}🇩🇪ณั`)).toEqual(['a', family, '🇩🇪', 'ณั']);
  expect([fitting(`ab${family}`, 10), fitting('ab🇩🇪', 5), fitting('快乐的小老虎', 4)]).toEqual([
    'ab',
    'ab',
    '快乐的小',
  ]);
});
