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
  await Promise.all(left.map((phone) => phone.close()));
});
