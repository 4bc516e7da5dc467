import { pictureSize } from '../pictureSize';

interface Shape {
  width: number;
  height: number;
}
/** The shorter side of pictures in lists, and of those in conversations, in pixels. */
const SHORTER = { list: 600, chat: 360 } as const;
/** Panoramas and long screenshots are this many times as long as high; the rest of their detail is for the viewer. */
const LONGEST = 4;
const QUALITY = 80;
/** Less is hardly worth the work. */
const SMALL_BYTES = 40_000;

/** How large a picture is asked for; undefined for the whole one. */
function shapeFor(path: string, query: URLSearchParams, { width, height }: Shape): Shape | undefined {
  const by = (share: number): Shape => ({ width: Math.round(width * share), height: Math.round(height * share) });
  const [, side, length] = /\/resize,(?:[a-z]+_[a-z]+,)?([whp])_(\d+)/.exec(query.get('x-oss-process') ?? '') ?? [];
  if (side === 'p') return by(Number(length) / 100);
  if (side) return by(Number(length) / (side === 'w' ? width : height));
  const isListed = path.includes('resized-custom/');
  if (!isListed && query.get('dumpThumbnail') !== '1') return undefined;
  const shorter = SHORTER[isListed ? 'list' : 'chat'];
  return by(Math.min(shorter / Math.min(width, height), (shorter * LONGEST) / Math.max(width, height)));
}

/**
 * A smaller copy of a user's picture, upright, if the request asks for one and it is really smaller. Moving pictures stay
 * as they are.
 */
export async function smallCopy(
  data: Buffer,
  path: string,
  query: URLSearchParams,
): Promise<{ type: string; data: Buffer } | undefined> {
  const [width, height] = pictureSize(data) ?? [0, 0];
  const shape = width && height && data.length > SMALL_BYTES && shapeFor(path, query, { width, height });
  const isMoving = data.toString('latin1', 0, 4) === 'GIF8' || data.includes('ANIM', 0, 'latin1');
  if (!shape || isMoving || shape.width >= width || !shape.width || !shape.height) return undefined;
  const { createCanvas, loadImage } = await import('@napi-rs/canvas');
  const canvas = createCanvas(shape.width, shape.height);
  const paper = canvas.getContext('2d');
  paper.imageSmoothingQuality = 'high';
  paper.drawImage(await loadImage(data), 0, 0, shape.width, shape.height);
  const copy = query.get('x-oss-process')?.includes('format,jpg')
    ? { type: 'image/jpeg', data: await canvas.encode('jpeg', QUALITY) }
    : { type: 'image/webp', data: await canvas.encode('webp', QUALITY) };
  return copy.data.length < data.length ? copy : undefined;
}
