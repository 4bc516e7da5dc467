import { crc32 as zlibCrc32 } from 'node:zlib';
import { createCanvas, ImageData } from '@napi-rs/canvas';
import gifenc from 'gifenc';
import jpeg from 'jpeg-js';
import { complete, later, render, type Size } from './render';
import { chime } from './sound';

const { GIFEncoder, quantize, applyPalette } = gifenc;
const FRAME_DELAY_MS = 160;
const JPEG_QUALITY = 86;
const WEBP_QUALITY = 82;
/** Pixels of a GIF are either opaque or transparent; with more of them the edges look smooth. */
const GIF_DENSITY = 2;

const toPng = (size: Size, body: string, density = 1): Uint8Array => render(size, body, density).asPng();

/** A few kilobytes each, as all phones load animations ahead: an eighth of a PNG. */
function toWebp(size: Size, body: string): Buffer {
  const { width, height, pixels } = render(size, body);
  // The renderer has already multiplied the colours by their opacity.
  const straight = new Uint8ClampedArray(pixels);
  for (let at = 0; at < straight.length; at += 4) {
    const alpha = pixels[at + 3] || 255;
    for (const part of [at, at + 1, at + 2]) straight[part] = ((pixels[part] ?? 0) * 255) / alpha;
  }
  const canvas = createCanvas(width, height);
  canvas.getContext('2d').putImageData(new ImageData(straight, width, height), 0, 0);
  return canvas.toBuffer('image/webp', WEBP_QUALITY);
}

function toJpeg(size: Size, body: string): Uint8Array {
  const opaque = `<rect width="${size.width}" height="${size.height}" fill="#fff"/>${body}`;
  const { width, height, pixels } = render(size, opaque);
  return jpeg.encode({ width, height, data: pixels }, JPEG_QUALITY).data;
}

/** A picture for an animation. */
export const moving = (size: Size, body: string): string =>
  later(
    `webp ${size.width} ${size.height} ${body}`,
    () => `data:image/webp;base64,${toWebp(size, body).toString('base64')}`,
  );

/** Removes semi-transparent pixels: each becomes either opaque, in its original colour, or fully transparent. */
function solid(drawn: Uint8Array): Uint8Array {
  const pixels = new Uint8Array(drawn.length);
  for (let at = 0; at < drawn.length; at += 4) {
    const alpha = drawn[at + 3] ?? 0;
    if (alpha < 128) continue;
    for (const part of [at, at + 1, at + 2]) pixels[part] = Math.min(255, ((drawn[part] ?? 0) * 255) / alpha);
    pixels[at + 3] = 255;
  }
  return pixels;
}

function toGif(size: Size, frames: readonly string[]): Uint8Array {
  const gif = GIFEncoder();
  for (const body of frames) {
    const { width, height, pixels: drawn } = render(size, body, GIF_DENSITY);
    const pixels = solid(drawn);
    const palette = quantize(pixels, 64, { format: 'rgba4444', oneBitAlpha: true });
    const index = applyPalette(pixels, palette, 'rgba4444');
    const clear = palette.findIndex((colour: number[]) => colour[3] === 0);
    gif.writeFrame(index, width, height, {
      palette,
      delay: FRAME_DELAY_MS,
      transparent: clear >= 0,
      transparentIndex: Math.max(clear, 0),
      dispose: 2,
    });
  }
  gif.finish();
  return gif.bytes();
}

/** All that a file is made from, so that equal drawings give equal files. */
export interface Drawing extends Size {
  as: 'png' | 'jpg' | 'gif' | 'lottie' | 'sound';
  /** One drawing for each frame; the text of an animation; the name of a sound. */
  frames: readonly string[];
  density?: number;
}

export function encode({ as, frames, density, ...size }: Drawing): Uint8Array {
  const [first = ''] = frames;
  if (as === 'gif') return toGif(size, frames);
  if (as === 'jpg') return toJpeg(size, first);
  if (as === 'png') return toPng(size, first, density);
  return as === 'sound' ? chime(first) : new TextEncoder().encode(complete(first));
}

/** The checksum that names a file: lower-case hex without leading zeros. */
export const checksum = (data: Uint8Array): string => zlibCrc32(data).toString(16);
