import type { ServerResponse } from 'node:http';
import { renderAsync } from '@resvg/resvg-js';
import { send } from './http';
import { Recent } from './recent';

const A_MONTH_S = 30 * 24 * 3600;
/** Wider than any phone's screen; protects the server from requests for huge pictures. */
const WIDEST = 2000;
const drawn = new Recent<string, Promise<Uint8Array>>(2000);

/** Converts a drawing to a photo. */
export async function photograph(drawing: string, width: number): Promise<Uint8Array> {
  const picture = await renderAsync(drawing, {
    font: { loadSystemFonts: false },
    fitTo: { mode: 'width', value: width },
  });
  return picture.asPng();
}

/** The width that a request asks for. */
export const askedWidth = (query: URLSearchParams): number | undefined =>
  Number(/,w_(\d+)/.exec(query.get('x-oss-process') ?? '')?.[1]) || undefined;

/** Sends photos as pixels in the requested width, as every phone would have to render a drawing itself. */
export async function sendPhotograph(
  response: ServerResponse,
  drawing: string,
  ownWidth: number,
  query: URLSearchParams,
): Promise<void> {
  const width = Math.max(1, Math.min(askedWidth(query) ?? ownWidth, ownWidth, WIDEST));
  const key = `${width} ${drawing}`;
  const picture = drawn.get(key) ?? photograph(drawing, width);
  drawn.set(key, picture);
  try {
    send(response, 200, 'image/png', await picture, A_MONTH_S);
  } catch {
    // A drawing with an extreme aspect ratio can't be rendered.
    drawn.delete(key);
    send(response, 404, 'text/plain', '');
  }
}
