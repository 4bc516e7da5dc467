export interface Cell {
  path: string;
  index: number;
  /** How many hidden pictures are counted on this cell. */
  more?: number;
}

const MOST = 9;
const MOST_OF_LONG_POST = 3;
/** By the number of pictures; three for all others. */
const COLUMNS: Readonly<Record<number, number>> = { 1: 1, 2: 2, 4: 2 };

/** Arranges a post's pictures in a grid; the last cell shows the number of hidden ones. */
export function gridOf(pictures: readonly string[], isLong: boolean): { cells: readonly Cell[]; columns: number } {
  const most = isLong ? MOST_OF_LONG_POST : MOST;
  const more = pictures.length - most;
  const cells = pictures
    .slice(0, most)
    .map((path, index) => ({ path, index, ...(more > 0 && index === most - 1 && { more }) }));
  return { cells, columns: COLUMNS[cells.length] ?? 3 };
}

interface Size {
  width: number;
  height: number;
}
const WIDE: Size = { width: 590, height: 400 };
const TALL: Size = { width: 340, height: 420 };
const EVEN: Size = { width: 420, height: 420 };

/** The width of the text above: inside another post, beside the author's head, or from edge to edge. */
export type Column = 'quoted' | 'usual' | 'full';
const SCALE: Readonly<Record<Column, number>> = { quoted: 0.9, usual: 1, full: 686 / WIDE.width };
const CELL: Readonly<Record<Column, number>> = { quoted: 175, usual: 190, full: 222 };

/** The size of a single picture, which depends on its orientation: a wide one fills the column. In design units. */
export function singleSize({ width, height }: Size, column: Column = 'usual'): Size {
  const size = width === height ? EVEN : width > height ? WIDE : TALL;
  return { width: size.width * SCALE[column], height: size.height * SCALE[column] };
}
/** The size of a picture in a row of three. */
export const cellSide = (column: Column = 'usual'): number => CELL[column];
/** The size of a picture in a row of two, which is as wide as a row of three. */
export function pairSize(column: Column = 'usual'): Size {
  const width = (3 * CELL[column] + GAP) / 2;
  return { width, height: width * 0.75 };
}
export const GAP = 10;
export const CORNER = 16;
