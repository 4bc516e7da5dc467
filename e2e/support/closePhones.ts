import { afterEach, beforeEach } from 'vitest';
import { phones } from './phone';

/**
 * Closes the phones that a journey has left open, as they would slow down the next; those opened for a whole file stay.
 */
let before: typeof phones;
beforeEach(() => {
  before = new Set(phones);
});
afterEach(async () => {
  const left = [...phones].filter((phone) => !before.has(phone));
  // Answers that a journey still holds back must not fail it after its end.
  for (const page of left.flatMap((phone) => phone.pages())) await page.unrouteAll({ behavior: 'ignoreErrors' });
  await Promise.all(left.map((phone) => phone.close()));
});
