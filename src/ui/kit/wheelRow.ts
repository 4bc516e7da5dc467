/** The row in the middle of a wheel; beyond its ends, the first or the last. */
export const wheelRow = (offset: number, rowHeight: number, rows: number): number =>
  Math.max(0, Math.min(Math.round(offset / rowHeight), rows - 1));
