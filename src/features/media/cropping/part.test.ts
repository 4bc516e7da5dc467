import { expect, it } from 'vitest';
import { visiblePart } from './part';

it.each([
  ['as it came', { scale: 1, positionX: 0, positionY: 0 }, { left: 0, top: 300, width: 600, height: 600 }],
  ['pulled down to its head', { scale: 1, positionX: 0, positionY: 150 }, { left: 0, top: 0, width: 600, height: 600 }],
  ['pulled too far', { scale: 1, positionX: 0, positionY: 400 }, { left: 0, top: 0, width: 600, height: 600 }],
  ['at twice its size', { scale: 2, positionX: 75, positionY: 0 }, { left: 0, top: 450, width: 300, height: 300 }],
])('crops a tall picture to its square frame, %s', (_how, place, part) => {
  expect(visiblePart({ width: 300, height: 300 }, { width: 600, height: 1200 }, place)).toEqual(part);
});
