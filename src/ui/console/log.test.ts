import { expect, it, vi } from 'vitest';
import { isShown, logEntries, logNews, textOf, washLogs } from './log';

vi.mock('../../model/debounce', () => ({ debounce: (run: () => void) => Object.assign(run, { cancel() {} }) }));

it('keeps lines of the same moment apart, and lists lines of games by level', () => {
  const told: unknown[] = [];
  logNews.on('CHANGED', () => told.push(logEntries.size));
  washLogs(['EgretJS: ', 'boot', { a: 1 }], 'warn');
  washLogs(['own'], 'warn');
  const [game, own] = [...logEntries.values()];
  expect([textOf(game!), told]).toEqual(['EgretJS: boot{"a":1}', [1, 2]]);
  expect(['all', 'warn', 'error'].map((tab) => [isShown(game!, tab), isShown(own!, tab)])).toEqual([
    [true, true],
    [true, false],
    [false, false],
  ]);
});
