export interface Cell {
  path: string;
  index: number;
  /** How many further pictures this cell stands for. */
  more?: number;
}

const MOST = 9;
const MOST_OF_LONG_POST = 3;

/** Which pictures of a post show, in rows of how many; the last one says how many there are beyond it. */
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

/** A single picture keeps its direction. Sizes are design units. */
export const singleSize = ({ width, height }: Size): Size => (width === height ? EVEN : width > height ? WIDE : TALL);
/** One of several pictures, of which three stand in a row, also inside another post. */
export const cellSide = (isSmall?: boolean): number => (isSmall ? 175 : 190);
export const CORNER = 16;
