import { expect, it } from 'vitest';
import { computedAt } from './animation';

it('renders a large animation at a reduced size and scales it up from the same corner', () => {
  const { width, height, transform } = computedAt(0.5, { width: 100, height: 60, transform: [{ rotate: '10deg' }] });
  expect({ width, height }).toEqual({ width: 50, height: 30 });
  expect(transform).toEqual([
    { translateX: -25 },
    { translateY: -15 },
    { scale: 2 },
    { translateX: 25 },
    { translateY: 15 },
    { rotate: '10deg' },
  ]);
});

it.each([0, 1, undefined])('keeps the size for a scale of %s', (share) => {
  expect(computedAt(share, { width: 100, height: 100 })).toEqual({ width: 100, height: 100 });
});
