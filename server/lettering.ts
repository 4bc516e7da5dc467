import { escaped } from './escaped';

const WIDE = /[\u2e80-\uffff]/g;
/** The text's width in average letters; Chinese characters are wider. */
export const lengthOf = (line: string): number => line.length + (line.match(WIDE)?.length ?? 0);
export const text = (x: number, y: number, size: number, look: string, line: string): string =>
  `<text x="${x}" y="${y}" font-size="${size}" ${look}>${escaped(line)}</text>`;
