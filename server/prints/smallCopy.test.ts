/*
 * Checks the measures of what smallCopy returns for real, encoded JPEGs. Each address is split
 * into path and query, and where no copy is made the original itself is measured.
 */
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { expect, it } from 'vitest';
import { smallCopy } from './smallCopy';

/** A photograph with so much detail that it is worth a copy. */
async function photograph(width: number, height: number): Promise<Buffer> {
  const canvas = createCanvas(width, height);
  const paper = canvas.getContext('2d');
  // Thousands of scattered squares keep the file above the size up to which smallCopy makes no
  // copy.
  for (let at = 0; at < 3000; at++) {
    paper.fillStyle = `hsl(${(at * 47) % 360} 60% 50%)`;
    paper.fillRect((at * 131) % width, (at * 197) % height, 60, 60);
  }
  return canvas.encode('jpeg', 92);
}
/** What cameras note when the phone was held upright. */
function upright(picture: Buffer): Buffer {
  const notes = Buffer.from('Exif\0\0MM\0*\0\0\0\x08\0\x01\x01\x12\0\x03\0\0\0\x01\0\x06\0\0\0\0\0\0', 'latin1');
  // The length counts its own two bytes, and its high byte is fixed at 0, so the notes may have at
  // most 253 bytes.
  const head = Buffer.from([0xff, 0xe1, 0, notes.length + 2]);
  return Buffer.concat([picture.subarray(0, 2), head, notes, picture.subarray(2)]);
}
const sizeOf = async (picture: Buffer, address: string) => {
  const { pathname, searchParams } = new URL(address, 'http://files');
  const copy = await smallCopy(picture, pathname, searchParams);
  const { width, height } = await loadImage(copy?.data ?? picture);
  return [width, height];
};

it('makes photographs as small as they are asked for, and upright', async () => {
  const picture = upright(await photograph(1600, 1200));
  // Upright, the picture is 1200 by 1600: a list scales its shorter side to 600, a conversation to
  // 360.
  expect([
    await sizeOf(picture, '/custom/a.jpg'),
    await sizeOf(picture, '/custom/a.jpg?x-oss-process=image/resize,w_300/quality,q_80'),
    await sizeOf(picture, '/resized-custom/a.jpg'),
    await sizeOf(picture, '/chatImage/a.jpg?dumpThumbnail=1'),
    await sizeOf(picture, '/chatImage/a.jpg?dumpThumbnail=0'),
  ]).toEqual([
    [1200, 1600],
    [300, 400],
    [600, 800],
    [360, 480],
    [1200, 1600],
  ]);
  // A panorama would be a strip of a few lines.
  expect(await sizeOf(await photograph(8000, 1000), '/resized-custom/a.jpg')).toEqual([2400, 300]);
});
