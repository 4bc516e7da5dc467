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
/** As wide as the text above. */
const WIDE: Size = { width: 590, height: 400 };
const TALL: Size = { width: 340, height: 420 };
const EVEN: Size = { width: 420, height: 420 };
/** Inside another post, where the text is narrower. */
const SMALLER = 0.9;

/** The size of a single picture, which depends on its orientation. In design units. */
export function singleSize({ width, height }: Size, isSmall?: boolean): Size {
  const size = width === height ? EVEN : width > height ? WIDE : TALL;
  return isSmall ? { width: size.width * SMALLER, height: size.height * SMALLER } : size;
}
/** The size of a picture in a row of three; smaller inside another post. */
export const cellSide = (isSmall?: boolean): number => (isSmall ? 175 : 190);
export const CORNER = 16;
