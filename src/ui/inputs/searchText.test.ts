import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { SearchText } from './searchText';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it.each<[string, (search: SearchText) => void, string[]]>([
  ['only what stays', (search) => ['a', 'ab', 'abc'].forEach((text) => void search.type(text)), ['abc']],
  [
    'a cleared field at once, and never what stood there',
    (search) => {
      search.type('ab');
      search.clear();
    },
    [''],
  ],
  [
    'a text at once, and once, when its key is pressed',
    (search) => {
      search.type('ab');
      search.submit();
      search.stop();
    },
    ['ab'],
  ],
  [
    'nothing of a text that the page has chosen',
    (search) => {
      search.type('ab');
      search.show('chosen');
    },
    [],
  ],
])('tells %s', (_what, use, expected) => {
  const told: string[] = [];
  const search = new SearchText();
  search.onText = (text) => void told.push(text);
  use(search);
  vi.advanceTimersByTime(2000);
  expect(told).toEqual(expected);
});
