/*
 * Builds picture files with unusual shapes, contents or names for upload tests. Most are drawn as
 * SVG and encoded in memory, while others are cut or taken from files of the server. Everything is
 * made once, when the module is imported.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import jpeg from 'jpeg-js';

const PHOTOGRAPHS = join(import.meta.dirname, '../../server/photographs');

/**
 * Draws a dot on a plain ground, with a third of the shorter side as its radius: about 33 for 300
 * by 100. The ground 'none' leaves the rest transparent.
 */
function drawn(width: number, height: number, ground = '#6256D0') {
  const dot = `<circle cx="${width / 2}" cy="${height / 2}" r="${Math.min(width, height) / 3}" fill="#222"/>`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
    <rect width="100%" height="100%" fill="${ground}"/>${dot}</svg>`;
  return new Resvg(svg).render();
}
const png = (...size: Parameters<typeof drawn>): Buffer => drawn(...size).asPng();
function jpg(...size: Parameters<typeof drawn>): Buffer {
  const { width, height, pixels } = drawn(...size);
  return Buffer.from(jpeg.encode({ width, height, data: pixels }, 60).data);
}
/** As a phone stores a photograph that was taken upright. */
function turned(photo: Buffer): Buffer {
  const notes = Buffer.from('Exif\0\0MM\0*\0\0\0\x08\0\x01\x01\x12\0\x03\0\0\0\x01\0\x06\0\0\0\0\0\0', 'latin1');
  // The length of a JPEG segment includes its own two bytes, hence the 2. Its high byte is fixed
  // at 0, so the notes must stay below 254 bytes.
  const head = Buffer.from([0xff, 0xd8, 0xff, 0xe1, 0, notes.length + 2]);
  // Drops the photo's own start marker, as `head` already begins with one.
  return Buffer.concat([head, notes, photo.subarray(2)]);
}
const photograph = readFileSync(join(PHOTOGRAPHS, '300x300/rain.jpg'));

/** Pictures as people have them, by name, with the size at which they are seen. */
export const USABLE: Readonly<Record<string, readonly [content: Buffer, width: number, height: number]>> = {
  'line.png': [png(1, 3000), 1, 3000],
  'horizon.png': [png(3000, 1), 3000, 1],
  'panorama.jpg': [jpg(4000, 250), 4000, 250],
  'screenshot.png': [png(1080, 7000), 1080, 7000],
  'signature.png': [png(300, 100, 'none'), 300, 100],
  'upright.jpg': [turned(jpg(400, 200)), 200, 400],
  'cut.jpg': [photograph.subarray(0, photograph.length / 2), 300, 300],
  'named.jpg': [png(40, 30), 40, 30],
};
export const UNUSABLE: Readonly<Record<string, Buffer>> = {
  'text.jpg': Buffer.from('no picture'),
  'empty.png': Buffer.alloc(0),
  'film.png': readFileSync(join(import.meta.dirname, '../../server/album/fire.webm')),
  'phone.heic': Buffer.from('\0\0\0\x18ftypheic\0\0\0\0mif1heic', 'latin1'),
};
