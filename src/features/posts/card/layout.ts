export interface Cell {
  path: string;
  index: number;
  /** How many further pictures this cell stands for. */
  more?: number;
}

const SHORT_POST_MOST = 9;
const LONG_POST_SHOWN = 3;

/** Which pictures of a post show, in rows of how many; nothing when there are none, or too many for a short post. */
export function gridOf(pictures: readonly string[], isLong: boolean): { cells: readonly Cell[]; columns: number } {
  const cells: Cell[] = pictures.map((path, index) => ({ path, index }));
  if (isLong && cells.length > LONG_POST_SHOWN) {
    const more = cells.length - LONG_POST_SHOWN;
    return {
      cells: cells.slice(0, LONG_POST_SHOWN).map((cell, index) => (index === 2 ? { ...cell, more } : cell)),
      columns: 3,
    };
  }
  if (cells.length > SHORT_POST_MOST) return { cells: [], columns: 0 };
  if (cells.length === 1) return { cells, columns: 1 };
  return { cells, columns: cells.length === 4 ? 2 : 3 };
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
