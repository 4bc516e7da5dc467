import type { ServerResponse } from 'node:http';
import { renderAsync } from '@resvg/resvg-js';
import { A_MONTH_S, send } from './http';
import { Recent } from './recent';

/** As wide as any picture that is drawn; protects the server from requests for huge ones. */
const WIDEST = 750;
const drawn = new Recent<string, Promise<Uint8Array>>(500);

/** How many are drawn at the same time: each needs memory for all of its pixels. */
const AT_ONCE = 4;
let drawing = 0;
const waiting: (() => void)[] = [];
async function inTurn<Result>(draw: () => Promise<Result>): Promise<Result> {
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

/** Converts a drawing to a photo. */
const photograph = (picture: string, width: number): Promise<Uint8Array> =>
  inTurn(async () => {
    const fitTo = { mode: 'width', value: width } as const;
    return (await renderAsync(picture, { font: { loadSystemFonts: false }, fitTo })).asPng();
  });

/** The width that a request asks for. */
export const askedWidth = (query: URLSearchParams): number | undefined =>
  Number(/,w_(\d+)/.exec(query.get('x-oss-process') ?? '')?.[1]) || undefined;

/** Sends photos as pixels in the requested width, as every phone would have to render a drawing itself. */
export async function sendPhotograph(
  response: ServerResponse,
  scene: string,
  ownWidth: number,
  query: URLSearchParams,
): Promise<void> {
  const width = Math.max(1, Math.min(askedWidth(query) ?? ownWidth, ownWidth, WIDEST));
  const key = `${width} ${scene}`;
  const picture = drawn.get(key) ?? photograph(scene, width);
  drawn.set(key, picture);
  try {
    send(response, 200, 'image/png', await picture, A_MONTH_S);
  } catch {
    // A drawing with an extreme aspect ratio can't be rendered.
    drawn.delete(key);
    send(response, 404, 'text/plain', '');
  }
}
