/** A copy of the list with one entry moved. */
export function moved<Item>(items: readonly Item[], from: number, to: number): Item[] {
  const rest = items.filter((_, at) => at !== from);
  const item = items[from];
  return item === undefined ? rest : [...rest.slice(0, to), item, ...rest.slice(to)];
}

interface Grid {
  columns: number;
  width: number;
  height: number;
  count: number;
}
/** The position in a grid to which a dragged cell belongs. */
export function placeUnder(from: number, dx: number, dy: number, { columns, width, height, count }: Grid): number {
  const column = Math.min(columns - 1, Math.max(0, (from % columns) + Math.round(dx / width)));
  const row = Math.max(0, Math.floor(from / columns) + Math.round(dy / height));
  return Math.min(count - 1, row * columns + column);
}
