/**
 * `npx tsx scripts/films.ts`: renders the videos of the local community again, into server/album. A browser encodes
 * each picture; a video is a sequence of these, so that playback can start anywhere.
 */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { chromium, type Page } from 'playwright-core';
import { findChromium } from '../e2e/support/chromium';
import { drawScene, type Scene } from '../server/scenes/draw';
import { COAST_GOLD, EVENING, NIGHT } from '../server/scenes/lights';
import { city, sea, table } from '../server/scenes/places';
import { fallingSnow, risingSteam, stars } from '../server/scenes/weather';

const [WIDTH, HEIGHT] = [432, 768];
const A_SECOND = 12;
const SECONDS = 5;
const ALBUM = join(import.meta.dirname, '../server/album');

/** Each draws a scene for the elapsed part of the video, from 0 to 1; the end matches the beginning. */
const FILMS: Readonly<Record<string, (passed: number) => Scene>> = {
  // The tram starts in the middle at 0, nears 95 just before half of the time, jumps to -95 and is
  // back at 0 in the end. The jump thus falls within the film and not where it repeats.
  tram: (passed) => ({
    place: city,
    light: { ...NIGHT, sky: ['#1b2a5e', '#4f64a8', '#c9b8e0'] },
    things: [['tram-car', ((passed + 0.5) % 1) * 190 - 95, 42, 58]],
    before: fallingSnow(passed),
  }),
  evening: (passed) => {
    // One full turn of the sine, while the cosine below makes two. Whole turns bring the boat back
    // to where it began, at -14 and 9.7.
    const swing = Math.sin(passed * 2 * Math.PI);
    return {
      place: sea,
      light: COAST_GOLD,
      behind: stars(30, -60),
      things: [['sailboat', -14 + swing * 3, 9 + Math.cos(passed * 4 * Math.PI) * 0.7, 30, swing * 4]],
    };
  },
  noodles: (passed) => ({
    place: table,
    light: EVENING,
    things: [
      ['teapot', -34, 20, 28],
      ['steaming-bowl', 2, 46, 74],
    ],
    before: risingSteam(passed),
  }),
};

// The WebM container: elements with an id, a length and their content

type Bytes = Buffer | readonly Buffer[];
/**
 * Writes the id as it stands, then the length in eight bytes, then the content. The bit set at 56
 * makes the first byte of the length `01`, which says that seven more follow. So `element(0xd7,
 * 1)` is `d7`, `01 00 00 00 00 00 00 04`, `00 00 00 01`. An id needs an even number of hex digits,
 * or `Buffer.from` drops the last one.
 */
const element = (id: number, content: Bytes | number | string): Buffer => {
  const name = Buffer.from(id.toString(16), 'hex');
  // A plain number is written as a whole one of four bytes; what needs decimals has to come
  // through `fraction`.
  const held =
    typeof content === 'number' ? numeral(content) : typeof content === 'string' ? Buffer.from(content) : content;
  const body = Array.isArray(held) ? Buffer.concat(held) : (held as Buffer);
  const length = Buffer.alloc(8);
  length.writeBigUInt64BE(BigInt(body.length) | (1n << 56n));
  return Buffer.concat([name, length, body]);
};
const numeral = (value: number): Buffer => {
  const bytes = Buffer.alloc(4);
  bytes.writeUInt32BE(value);
  return bytes;
};
const fraction = (value: number): Buffer => {
  const bytes = Buffer.alloc(8);
  bytes.writeDoubleBE(value);
  return bytes;
};
const TRACK = 1;
const IS_KEY = 0x80;
function film(frames: readonly Buffer[]): Buffer {
  // Puts the track, the time in milliseconds and the mark of a key frame before a picture. The
  // time fills the two zero bytes: picture 59 gets 4917. As a signed number of 16 bits it ends at
  // 32767, so `writeInt16BE` throws for films of more than about 32 seconds.
  const block = (frame: Buffer, at: number): Buffer => {
    const head = Buffer.from([0x80 | TRACK, 0, 0, IS_KEY]);
    head.writeInt16BE(Math.round((at * 1000) / A_SECOND), 1);
    return element(0xa3, [head, frame]);
  };
  const head = [
    element(0x4286, 1),
    element(0x42f7, 1),
    element(0x42f2, 4),
    element(0x42f3, 8),
    element(0x4282, 'webm'),
    element(0x4287, 2),
    element(0x4285, 2),
  ];
  const info = [
    element(0x2ad7b1, 1_000_000),
    element(0x4489, fraction((frames.length * 1000) / A_SECOND)),
    element(0x4d80, 'films'),
    element(0x5741, 'films'),
  ];
  const picture = element(0xe0, [element(0xb0, WIDTH), element(0xba, HEIGHT)]);
  const track = [element(0xd7, TRACK), element(0x73c5, TRACK), element(0x83, 1), element(0x86, 'V_VP8'), picture];
  // All pictures stand in one group that begins at 0, from which the times of its blocks count.
  return Buffer.concat([
    element(0x1a45dfa3, head),
    element(0x18538067, [
      element(0x1549a966, info),
      element(0x1654ae6b, [element(0xae, track)]),
      element(0x1f43b675, [element(0xe7, 0), ...frames.map(block)]),
    ]),
  ]);
}

/** The browser encodes a picture as a single complete frame inside a container. */
async function pack(page: Page, picture: Buffer): Promise<Buffer> {
  // This function runs in the browser and can't reach anything of this module, so the picture is
  // handed over as a data URL.
  const packed = await page.evaluate(
    async (source) => {
      const image = new Image();
      image.src = source;
      // The size of the image is known only once it is decoded, and the canvas takes its size from
      // it.
      await image.decode();
      const canvas = document.createElement('canvas');
      [canvas.width, canvas.height] = [image.width, image.height];
      canvas.getContext('2d', { alpha: false })?.drawImage(image, 0, 0);
      return canvas.toDataURL('image/webp', 0.5);
    },
    `data:image/png;base64,${picture.toString('base64')}`,
  );
  const file = Buffer.from(packed.slice(packed.indexOf(',') + 1), 'base64');
  // The space belongs to the name of the chunk. Four bytes of length, lowest first, follow the
  // name, then the frame itself: with the name at 12, the length is at 16 and the frame starts at
  // 20.
  const at = file.indexOf('VP8 ');
  return file.subarray(at + 8, at + 8 + file.readUInt32LE(at + 4));
}

const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage();
/**
 * Names after the command choose films; without any, all are rendered.
 */
const asked = process.argv.slice(2);
for (const [name, sceneAt] of Object.entries(FILMS).filter(([each]) => !asked.length || asked.includes(each))) {
  const frames: Buffer[] = [];
  for (let at = 0; at < A_SECOND * SECONDS; at++) {
    // The last picture is drawn for 59/60, not for 1, which would repeat the first one when the
    // film starts over.
    const drawing = await drawScene(sceneAt(at / (A_SECOND * SECONDS)), WIDTH, HEIGHT);
    frames.push(await pack(page, new Resvg(drawing, { font: { loadSystemFonts: false } }).render().asPng()));
  }
  writeFileSync(join(ALBUM, `${name}.webm`), film(frames));
}
await browser.close();
