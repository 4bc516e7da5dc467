/** Indexes from..to, both included; a single number is a range of one. */
export type Range = readonly (number | undefined)[];
type Span = [from: number, to: number];

function spansOf(ranges: readonly Range[] = []): Span[] {
  return ranges.map(([from = 0, to]): Span => [from, to || from]).filter(([, to]) => to > 0);
}
const rangesOf = (spans: readonly Span[]): number[][] => spans.map(([from, to]) => (from < to ? [from, to] : [from]));

function union(spans: readonly Span[]): Span[] {
  const result: Span[] = [];
  for (const [from, to] of [...spans].sort(([a], [b]) => a - b)) {
    const last = result.at(-1);
    if (last && from <= last[1] + 1) last[1] = Math.max(last[1], to);
    else result.push([from, to]);
  }
  return result;
}

/** How many indexes they contain. */
export const sizeOf = (ranges: readonly Range[]): number =>
  spansOf(ranges).reduce((size, [from, to]) => size + to - from + 1, 0);
export const isIn = (ranges: readonly Range[], index?: number): boolean =>
  !!index && spansOf(ranges).some(([from, to]) => from <= index && index <= to);

/** All indexes of both lists, in as few ranges as possible. */
export const mergeSections = (list: readonly Range[] | undefined, ranges: readonly Range[] = []): number[][] =>
  rangesOf(union([...spansOf(list), ...spansOf(ranges)]));

/** The `count` highest indexes up to the cursor that the sections contain and nobody has deleted. */
export function splitToSections(
  sections: readonly Range[],
  deleted: readonly Range[],
  cursor: number,
  count: number,
): number[][] {
  const holes = union(spansOf(deleted)).reverse();
  const page: Span[] = [];
  let left = count;
  for (const [start, end] of union(spansOf(sections)).reverse()) {
    let to = Math.min(cursor, end);
    const lowest = Math.max(1, start);
    while (left > 0 && to >= lowest) {
      const hole = holes.find(([from]) => from <= to);
      if (hole && hole[1] >= to) {
        to = hole[0] - 1;
        continue;
      }
      const from = Math.max(lowest, hole ? hole[1] + 1 : lowest, to - left + 1);
      page.push([from, to]);
      left -= to - from + 1;
      to = from - 1;
    }
  }
  return rangesOf(union(page));
}

/** Ranges of the page that are missing here; none spans two ranges of the page. */
export function missingIn(page: readonly Range[], present: ReadonlySet<number>): number[][] {
  const missing: Span[] = [];
  for (const [start, end] of spansOf(page)) {
    let run: Span | undefined;
    for (let index = start; index <= end; index++) {
      if (present.has(index)) run = undefined;
      else if (run) run[1] = index;
      else {
        run = [index, index];
        missing.push(run);
      }
    }
  }
  return rangesOf(missing);
}

/** Cuts the ranges into lists of at most so many indexes. */
export function inSteps(ranges: readonly Range[], size: number): number[][][] {
  const steps: Span[][] = [];
  let left = 0;
  for (const [start, end] of spansOf(ranges)) {
    for (let from = start; from <= end; ) {
      if (!left) {
        steps.push([]);
        left = size;
      }
      const to = Math.min(end, from + left - 1);
      steps.at(-1)?.push([from, to]);
      left -= to - from + 1;
      from = to + 1;
    }
  }
  return steps.map(rangesOf);
}

/** Merges a changed range with its neighbours where they now touch. */
const optimizeSections = (list: readonly Range[], _position?: number): number[][] => mergeSections(list);

export const UT = { mergeSections, optimizeSections, splitToSections };
