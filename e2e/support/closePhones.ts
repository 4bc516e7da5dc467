import type { BrowserContext } from 'playwright-core';
import { afterEach, beforeEach } from 'vitest';
import { phones } from './phone';

/**
 * Closes the phones that a journey has left open, as they would slow down the next; those opened for a whole file stay.
 */
let before: ReadonlySet<BrowserContext>;
beforeEach(() => {
  before = new Set(phones.keys());
});
afterEach(async ({ task }) => {
  const left = [...phones].filter(([phone]) => !before.has(phone));
  // A journey that has waited in vain doesn't say why; its pages often do.
  const faults = left.flatMap(([, told]) => told);
  if (task.result?.state === 'fail' && faults.length) console.error(['Errors in its pages:', ...faults].join('\n'));
  await Promise.all(left.map(([phone]) => phone.close()));
});
