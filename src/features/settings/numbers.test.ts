import { expect, it } from 'vitest';
import { sizeLabel } from './cacheFiles';
import { progressOf } from './centre/CentreState';

const MB = 1024 ** 2;

it.each([
  [0, '0M'],
  [900 * MB, '900M'],
  [1536 * MB, '1.5G'],
])('shows %i bytes as %s', (bytes, label) => expect(sizeLabel(bytes)).toBe(label));

it.each([
  ['before the first answer', undefined, undefined, 0],
  ['on the way', 50, 200, 0.25],
  ['past the next level', 300, 200, 1],
  ['without a next level', 10, 0, 1],
])('fills the bar %s', (_name, already, threshold, share) => expect(progressOf(already, threshold)).toBe(share));
