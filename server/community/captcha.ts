import { crc32, deflateSync } from 'node:zlib';

/** Rows of a 5 by 7 pixel font, one bit per pixel. */
const FONT: Record<string, readonly number[]> = {
  '0': [14, 17, 19, 21, 25, 17, 14],
  '1': [4, 12, 4, 4, 4, 4, 14],
  '2': [14, 17, 1, 2, 4, 8, 31],
  '3': [31, 2, 4, 2, 1, 17, 14],
  '4': [2, 6, 10, 18, 31, 2, 2],
  '5': [31, 16, 30, 1, 1, 17, 14],
  '6': [6, 8, 16, 30, 17, 17, 14],
  '7': [31, 1, 2, 4, 8, 8, 8],
  '8': [14, 17, 17, 14, 17, 17, 14],
  '9': [14, 17, 17, 15, 1, 2, 12],
  '+': [0, 4, 4, 31, 4, 4, 0],
  '=': [0, 0, 31, 0, 31, 0, 0],
  '?': [14, 17, 1, 2, 4, 0, 4],
};
const WIDTH = 180;
const HEIGHT = 92;
const DOT = 5;
const PAPER = [246, 245, 253] as const;
const INK = [127, 118, 226] as const;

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

/** A captcha: a small sum as a picture, and its answer. */
export function drawSum(): { picture: string; answer: string } {
  const digit = () => 1 + Math.floor(Math.random() * 9);
  const [a, b] = [digit(), digit()];
  const pixels = new Uint8Array(WIDTH * HEIGHT * 3);
  const paint = (x: number, y: number, colour: readonly number[]) => pixels.set(colour, (y * WIDTH + x) * 3);
  for (let y = 0; y < HEIGHT; y++) for (let x = 0; x < WIDTH; x++) paint(x, y, PAPER);
  [...`${a}+${b}=?`].forEach((sign, place) => {
    const left = 16 + place * 31;
    const top = 22 + Math.round(Math.random() * 12);
    FONT[sign]?.forEach((row, rowIndex) => {
      for (let column = 0; column < 5; column++) {
        if (!(row & (16 >> column))) continue;
        for (let dy = 0; dy < DOT; dy++) {
          for (let dx = 0; dx < DOT; dx++) paint(left + column * DOT + dx, top + rowIndex * DOT + dy, INK);
        }
      }
    });
  });
  return { picture: `data:image/png;base64,${png(pixels).toString('base64')}`, answer: String(a + b) };
}
