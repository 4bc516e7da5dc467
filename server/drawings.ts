import type { ServerResponse } from 'node:http';
import { join } from 'node:path';
import { renderAsync } from '@resvg/resvg-js';
import { A_MONTH_S, send } from './http';
import { printOf } from './prints/print';
import { Recent } from './recent';
import { drawSign, pictureOn } from './signs';

/** As wide as any picture that is drawn; protects the server from requests for huge ones. */
const WIDEST = 750;
const HIGHEST = 2 * WIDEST;

interface Picture {
  type: 'image/png' | 'image/webp';
  data: Uint8Array;
}
const drawn = new Recent<string, Promise<Picture | undefined>>(500);

/** How many are drawn at the same time: each needs memory for all of its pixels. */
const AT_ONCE = 4;
let drawing = 0;
const waiting: (() => void)[] = [];
export async function inTurn<Result>(draw: () => Promise<Result>): Promise<Result> {
  if (drawing < AT_ONCE) drawing++;
  else await new Promise<void>((begin) => waiting.push(begin));
  try {
    return await draw();
  } finally {
    const next = waiting.shift();
    if (next) next();
    else drawing--;
  }
}

/** Phones get pixels: they can't show drawings, or would have to render each themselves. */
async function sendDrawn(
  response: ServerResponse,
  key: string,
  draw: () => Promise<Picture | undefined>,
): Promise<void> {
  const asked = drawn.get(key) ?? inTurn(draw);
  drawn.set(key, asked);
  // A drawing with an extreme aspect ratio can't be rendered.
  const picture = await asked.catch(() => undefined);
  if (picture) return send(response, 200, picture.type, picture.data, A_MONTH_S);
  drawn.delete(key);
  send(response, 404, 'text/plain', '');
}

/** The width that a request asks for. */
export const askedWidth = (query: URLSearchParams): number | undefined =>
  Number(/,w_(\d+)/.exec(query.get('x-oss-process') ?? '')?.[1]) || undefined;

/** Sends a photo in the requested width. */
export function sendPhotograph(
  response: ServerResponse,
  scene: string,
  ownWidth: number,
  query: URLSearchParams,
): Promise<void> {
  const width = Math.max(1, Math.min(askedWidth(query) ?? ownWidth, ownWidth, WIDEST));
  return sendDrawn(response, `${width} ${scene}`, async () => {
    const fitTo = { mode: 'width', value: width } as const;
    const pixels = await renderAsync(scene, { font: { loadSystemFonts: false }, fitTo });
    return { type: 'image/png', data: pixels.asPng() };
  });
}

/** The same on every machine, also where no fonts are installed. */
const LETTERS = { loadSystemFonts: false, fontDirs: [join(import.meta.dirname, 'letters')] };
/** Signs are as wide as 750 pixels are on the screen of a phone, whose own are finer. */
const SIGN_DENSITY = 1.5;
const SIGN_QUALITY = 88;

export const sendSign = (response: ServerResponse, name: string, width: number, height: number): Promise<void> =>
  sendDrawn(response, `${name} ${width}x${height}`, async () => {
    const [size = '', scene = ''] = pictureOn(name) ?? [];
    const sign = drawSign(name, width, height, await printOf(size, scene));
    if (!sign || width > WIDEST || height > HIGHEST) return undefined;
    const fitTo = { mode: 'zoom', value: SIGN_DENSITY } as const;
    const pixels = await renderAsync(sign, { font: LETTERS, fitTo });
    const { createCanvas, loadImage } = await import('@napi-rs/canvas');
    const canvas = createCanvas(pixels.width, pixels.height);
    canvas.getContext('2d').drawImage(await loadImage(pixels.asPng()), 0, 0);
    return { type: 'image/webp', data: await canvas.encode('webp', SIGN_QUALITY) };
  });
