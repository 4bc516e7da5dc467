import { expect, it } from 'vitest';
import { contrast, deepened, READABLE, textColourOn } from './contrast';

it.each([
  ['a pale violet gradient', ['#A0ADFC', '#E9BCFD']],
  ['pink', ['#FF88B6']],
])('%s becomes deep enough for white text', (_what, ground) => {
  const drawn = deepened(ground);
  expect(textColourOn(drawn)).toBe('#FFFFFF');
  for (const colour of drawn) expect(contrast('#FFFFFF', colour)).toBeLessThan(READABLE + 0.3);
});

it.each([[['#FFC53D']], [['#85E4DF', '#84CBFF']], [['#FFF']]])('%s stays, with dark text', (ground) => {
  expect(deepened(ground)).toEqual(ground);
  expect(contrast(textColourOn(ground), ground[0] ?? '')).toBeGreaterThan(READABLE);
});
