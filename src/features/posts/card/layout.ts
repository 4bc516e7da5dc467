import { LIMITS } from '../../../data/config/limits';

export interface Cell {
  path: string;
  index: number;
  /** How many hidden pictures are counted on this cell. */
  more?: number;
}

const MOST_OF_LONG_POST = 3;
/** By the number of pictures; three for all others. */
const COLUMNS: Readonly<Record<number, number>> = { 1: 1, 2: 2, 4: 2 };

/** Arranges a post's pictures in a grid; the last cell shows the number of hidden ones. */
export function gridOf(pictures: readonly string[], isLong: boolean): { cells: readonly Cell[]; columns: number } {
  const most = isLong ? MOST_OF_LONG_POST : LIMITS.post.pictures;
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
/** Where the text is: beside the author's head or from edge to edge, in the post or in one that it quotes. */
export type Column = 'quoted' | 'usual' | 'quotedFull' | 'full';
/** The space around what a quoted post says, in design units like all sizes here. */
export const QUOTE_EDGE = 22;
const [FULL, BESIDE_HEAD] = [686, 582];
const WIDTH: Readonly<Record<Column, number>> = {
  quoted: BESIDE_HEAD - 2 * QUOTE_EDGE,
  usual: BESIDE_HEAD,
  quotedFull: FULL - 2 * QUOTE_EDGE,
  full: FULL,
};

/** In the widest column. */
const WIDE: Size = { width: FULL, height: 500 };
const TALL: Size = { width: 490, height: 640 };
const EVEN: Size = { width: 560, height: 560 };

/** The size of a single picture, which depends on its orientation: a wide one fills the column. In design units. */
export function singleSize({ width, height }: Size, column: Column = 'usual'): Size {
  const size = width === height ? EVEN : width > height ? WIDE : TALL;
  const scale = WIDTH[column] / FULL;
  return { width: size.width * scale, height: size.height * scale };
}
/** The size of a picture in a row of three. */
export const cellSide = (column: Column = 'usual'): number => (WIDTH[column] - 2 * GAP) / 3;
/** The size of a picture in a row of two. */
export function pairSize(column: Column = 'usual'): Size {
  const width = (WIDTH[column] - GAP) / 2;
  return { width, height: width * 0.75 };
}
export const GAP = 10;
export const CORNER = 24;
