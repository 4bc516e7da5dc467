import { afterEach, beforeEach } from 'vitest';
import { phones } from './phone';

/** A phone that a journey leaves open would go on drawing beside those of the next; those for a whole file stay. */
let before: typeof phones;
beforeEach(() => {
  before = new Set(phones);
});
afterEach(async () => {
  await Promise.all([...phones].filter((phone) => !before.has(phone)).map((phone) => phone.close()));
});
