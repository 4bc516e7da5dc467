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
const WIDE: Size = { width: 686, height: 400 };
const TALL: Size = { width: 420, height: 560 };
const EVEN: Size = { width: 480, height: 480 };
/** What a post inside another one has less. */
const SMALLER = 0.8;

/** A single picture keeps its direction. Sizes are design units. */
export function singleSize({ width, height }: Size, isSmall?: boolean): Size {
  const size = width === height ? EVEN : width > height ? WIDE : TALL;
  return isSmall ? { width: size.width * SMALLER, height: size.height * SMALLER } : size;
}
/** One of several pictures, of which three stand in a row. */
export const cellSide = (isSmall?: boolean): number => (isSmall ? 196 : 222);
