export interface Pixels {
  width: number;
  height: number;
  /** Red, green, blue and opacity of each pixel. */
  data: Uint8Array;
}
const CHANNELS = 4;

/** Which old pixels, and how much of each, make up each new one. */
function partsOf(from: number, to: number): [at: number, share: number][][] {
  const step = from / to;
  return Array.from({ length: to }, (_none, place) => {
    const [start, end] = [place * step, Math.min((place + 1) * step, from)];
    const first = Math.floor(start);
    return Array.from({ length: Math.ceil(end) - first }, (_part, index) => {
      const at = first + index;
      return [at, (Math.min(end, at + 1) - Math.max(start, at)) / step];
    });
  });
}

/** A smaller copy, each pixel of which is the average of those that it replaces: where any are left out, edges get steps. */
export function shrink({ width, height, data }: Pixels, to: number): Pixels {
  const columns = partsOf(width, to);
  const rows = partsOf(height, Math.round((height * to) / width));
  const copy = new Uint8ClampedArray(columns.length * rows.length * CHANNELS);
  let next = 0;
  for (const row of rows) {
    for (const column of columns) {
      for (let channel = 0; channel < CHANNELS; channel++) {
        let sum = 0;
        for (const [y, high] of row) {
          for (const [x, wide] of column) sum += (data[(y * width + x) * CHANNELS + channel] ?? 0) * high * wide;
        }
        copy[next++] = sum;
      }
    }
  }
  return { width: columns.length, height: rows.length, data: new Uint8Array(copy.buffer) };
}
