/** Phones add up a row in single precision, and it breaks as soon as the sum is too wide by the last bit. */
const SPARE = 0.1;

/** The width of one of so many tiles that fill a row. */
export const tileWidth = (count: number, row: number, gap = 0): number => (row - (count - 1) * gap) / count - SPARE;
