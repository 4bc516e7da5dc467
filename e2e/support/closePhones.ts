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
  await Promise.all([...phones].filter((phone) => !before.has(phone)).map((phone) => phone.close()));
});
