export interface Cell {
  path: string;
  index: number;
  /** How many hidden pictures are counted on this cell. */
  more?: number;
}

const MOST = 9;
const MOST_OF_LONG_POST = 3;

/** Arranges a post's pictures in a grid; the last cell shows the number of hidden ones. */
export function gridOf(pictures: readonly string[], isLong: boolean): { cells: readonly Cell[]; columns: number } {
  const most = isLong ? MOST_OF_LONG_POST : MOST;
  const more = pictures.length - most;
  const cells = pictures
    .slice(0, most)
    .map((path, index) => ({ path, index, ...(more > 0 && index === most - 1 && { more }) }));
  return { cells, columns: cells.length === 1 ? 1 : cells.length === 4 ? 2 : 3 };
}

interface Size {
  width: number;
  height: number;
}
const WIDE: Size = { width: 360, height: 270 };
const TALL: Size = { width: 270, height: 360 };
const EVEN: Size = { width: 360, height: 360 };

/** The size of a single picture, which depends on its orientation. In design units. */
export const singleSize = ({ width, height }: Size): Size => (width === height ? EVEN : width > height ? WIDE : TALL);
/** The size of a picture in a row of three; smaller inside another post. */
export const cellSide = (isSmall?: boolean): number => (isSmall ? 175 : 190);
export const CORNER = 16;
