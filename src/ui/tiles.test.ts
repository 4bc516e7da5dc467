import { expect, it } from 'vitest';
import Yoga, { FlexDirection, Gutter, Wrap } from 'yoga-layout';
import { tileWidth } from './tiles';

/** Of phones that are sold, in points. */
const WIDTHS = [320, 360, 375, 384, 390, 392.73, 393, 402, 411.43, 414, 420, 428, 430, 432, 440, 480];
/** In design units: tiles, the space beside them, the gap. */
const GRIDS = [
  [2, 32, 22],
  [2, 30, 18],
  [3, 30, 20],
  [3, 56, 20],
  [5, 48, 0],
] as const;

it.each(WIDTHS)('fills a row with tiles on a phone of %d points, without breaking it', (width) => {
  const du = (units: number) => (width * units) / 750;
  const rows = GRIDS.map(([count, side, gap]) => {
    const grid = Yoga.Node.create();
    const room = width - 2 * du(side);
    grid.setWidth(room);
    grid.setFlexDirection(FlexDirection.Row);
    grid.setFlexWrap(Wrap.Wrap);
    grid.setGap(Gutter.All, du(gap));
    for (let at = 0; at < count; at++) {
      const tile = Yoga.Node.create();
      tile.setWidth(tileWidth(count, room, du(gap)));
      tile.setHeight(10);
      grid.insertChild(tile, at);
    }
    grid.calculateLayout(undefined, undefined);
    const height = grid.getComputedHeight();
    grid.freeRecursive();
    return height;
  });
  expect(rows).toEqual(GRIDS.map(() => 10));
});
