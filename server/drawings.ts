import type { ServerResponse } from 'node:http';
import { renderAsync } from '@resvg/resvg-js';
import { send } from './http';
import { Recent } from './recent';

const A_MONTH_S = 30 * 24 * 3600;
/** Wider than any phone's screen; addresses may ask for more than a machine can draw. */
const WIDEST = 2000;
const drawn = new Recent<string, Promise<Uint8Array>>(2000);

/** A drawing as a camera would have taken it. */
export async function photograph(drawing: string, width: number): Promise<Uint8Array> {
  const picture = await renderAsync(drawing, {
    font: { loadSystemFonts: false },
    fitTo: { mode: 'width', value: width },
  });
  return picture.asPng();
}

/** How wide a copy whoever asks wants to have. */
export const askedWidth = (query: URLSearchParams): number | undefined =>
  Number(/,w_(\d+)/.exec(query.get('x-oss-process') ?? '')?.[1]) || undefined;

/** Photographs come as pixels, as wide as they were asked for: a drawing would cost every phone the work of drawing it. */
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
    // Nobody can draw what is a pixel wide and a mile high.
    drawn.delete(key);
    send(response, 404, 'text/plain', '');
  }
}
