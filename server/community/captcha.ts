import { crc32, deflateSync } from 'node:zlib';

type Point = readonly [x: number, y: number];

/** The strokes of each sign in a box of 4 by 6. They bend around their points; a doubled point is a sharp corner. */
const SIGNS: Record<string, readonly string[]> = {
  '1': ['.8,1.3 2.4,0 2.4,0 2.4,6'],
  '2': ['.2,1.8 .2,0 3.8,0 3.8,2.6 .1,6 .1,6 4,6'],
  '3': ['.3,0 3.7,0 3.7,0 1.7,2.4 1.7,2.4 4,2.3 4,6 .6,6 .1,4.9'],
  '4': ['3,6 3,0 3,0 0,4.2 0,4.2 4,4.2'],
  '5': ['3.6,0 .6,0 .6,0 .4,2.8 .4,2.8 1.2,2.2 4,2 4,6 .6,6 .1,5'],
  '6': ['3,0 0,3 0,6 4,6 4,2.4 .5,2.4 0,4.4'],
  '7': ['.1,0 3.9,0 3.9,0 1.4,6'],
  '8': ['2,2.8 .3,2.8 .3,0 3.7,0 3.7,2.8 2,2.8', '2,2.8 0,2.8 0,6 4,6 4,2.8 2,2.8'],
  '9': ['1,6 4,3 4,0 0,0 0,3.6 3.5,3.6 4,1.6'],
  '+': ['2,1.3 2,4.9', '.2,3.1 3.8,3.1'],
  '=': ['.2,2.2 3.8,2.2', '.2,4 3.8,4'],
  '?': ['.3,1.6 .3,0 3.7,0 3.7,2.5 2,2.6 2,4.1', '2,6 2,6'],
};
const WIDTH = 360;
const HEIGHT = 184;
/** A unit of the box, in pixels. */
const STEP = 11;
/** Half the width of a stroke. */
const PEN = 5;
const PAPER = [246, 245, 253] as const;
const INK = [98, 86, 208] as const;

function chunk(type: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const frame = Buffer.alloc(8 + body.length);
  frame.writeUInt32BE(data.length, 0);
  body.copy(frame, 4);
  frame.writeUInt32BE(crc32(body), 4 + body.length);
  return frame;
}

function png(pixels: Uint8Array): Buffer {
  const header = Buffer.alloc(13);
  header.writeUInt32BE(WIDTH, 0);
  header.writeUInt32BE(HEIGHT, 4);
  header.set([8, 2, 0, 0, 0], 8);
  const rows = Buffer.alloc(HEIGHT * (WIDTH * 3 + 1));
  for (let y = 0; y < HEIGHT; y++)
    rows.set(pixels.subarray(y * WIDTH * 3, (y + 1) * WIDTH * 3), y * (WIDTH * 3 + 1) + 1);
  const signature = Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]);
  return Buffer.concat([
    signature,
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

/** Cuts the corners of a stroke, which makes it a curve after a few rounds. */
const rounder = (points: Point[]): Point[] => [
  ...points.slice(0, 1),
  ...points.slice(1).flatMap(([x, y], at): Point[] => {
    const [fromX, fromY] = points[at] ?? [x, y];
    const between = (part: number): Point => [fromX + part * (x - fromX), fromY + part * (y - fromY)];
    return [between(0.25), between(0.75)];
  }),
  ...points.slice(-1),
];

function curve(stroke: string): Point[] {
  const points = stroke.split(' ').map((point): Point => {
    const [x = 0, y = 0] = point.split(',').map(Number);
    return [x * STEP, y * STEP];
  });
  return rounder(rounder(rounder(points)));
}

/** How far a pixel is from a curve. */
function distance(x: number, y: number, points: Point[]): number {
  let nearest = Number.POSITIVE_INFINITY;
  points.forEach(([toX, toY], at) => {
    const [fromX, fromY] = points[at - 1] ?? [toX, toY];
    const [dx, dy] = [toX - fromX, toY - fromY];
    const part = Math.min(1, Math.max(0, ((x - fromX) * dx + (y - fromY) * dy) / (dx * dx + dy * dy || 1)));
    nearest = Math.min(nearest, (x - fromX - part * dx) ** 2 + (y - fromY - part * dy) ** 2);
  });
  return Math.sqrt(nearest);
}

/** A captcha: a small sum as a picture, and its answer. */
export function drawSum(): { picture: string; answer: string } {
  const digit = () => 1 + Math.floor(Math.random() * 9);
  const [a, b] = [digit(), digit()];
  const pixels = new Uint8Array(WIDTH * HEIGHT * 3);
  for (let at = 0; at < pixels.length; at += 3) pixels.set(PAPER, at);
  [...`${a}+${b}=?`].forEach((sign, place) => {
    const curves = (SIGNS[sign] ?? []).map(curve);
    const left = 36 + place * 62;
    const top = 46 + Math.round(Math.random() * 24);
    for (let y = -PEN - 1; y <= 6 * STEP + PEN; y++) {
      for (let x = -PEN - 1; x <= 4 * STEP + PEN; x++) {
        const nearest = Math.min(...curves.map((points) => distance(x, y, points)));
        const ink = Math.min(1, Math.max(0, PEN + 0.5 - nearest));
        const colour = PAPER.map((paper, part) => paper + ink * ((INK[part] ?? 0) - paper));
        pixels.set(colour, ((top + y) * WIDTH + left + x) * 3);
      }
    }
  });
  return { picture: `data:image/png;base64,${png(pixels).toString('base64')}`, answer: String(a + b) };
}
