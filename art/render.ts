import { createHash } from 'node:crypto';
import { Resvg } from '@resvg/resvg-js';

export interface Size {
  width: number;
  height: number;
}

export const hashOf = (text: string): string => createHash('sha256').update(text).digest('hex');

/**
 * Pictures within pictures and animations. Drawings contain a mark in place of each, made from what it shows, so that
 * equal drawings are equal texts, and what is drawn already needn't be drawn to know that.
 */
const inner = new Map<string, () => string>();

export function later(recipe: string, draw: () => string): string {
  const mark = `drawn:${hashOf(recipe)}`;
  let url: string | undefined;
  if (!inner.has(mark)) inner.set(mark, () => (url ??= draw()));
  return mark;
}

/** The drawing with its inner pictures as data URLs. */
export const complete = (drawing: string): string =>
  drawing.replace(/drawn:[0-9a-f]{64}/g, (mark) => inner.get(mark)?.() ?? mark);

/** Renders SVG content. The pictures contain no text, so no fonts are loaded. */
export function render({ width, height }: Size, body: string, density = 1) {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${complete(body)}</svg>`;
  return new Resvg(svg, { font: { loadSystemFonts: false }, fitTo: { mode: 'zoom', value: density } }).render();
}

const pngUrl = (picture: { asPng(): Buffer }): string => `data:image/png;base64,${picture.asPng().toString('base64')}`;

/** The drawing as a picture for use in another one. */
export const picture = (size: Size, body: string): string =>
  later(`${size.width} ${size.height} ${body}`, () => pngUrl(render(size, body)));

/** The same for a whole SVG document, at another width than its own. */
export const documentPicture = (svg: string, width: number): string =>
  later(`${width} ${svg}`, () => pngUrl(new Resvg(svg, { fitTo: { mode: 'width', value: width } }).render()));
