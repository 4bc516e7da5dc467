import { Resvg } from '@resvg/resvg-js';

export interface Size {
  width: number;
  height: number;
}

/** Renders SVG content. The pictures contain no text, so no fonts are loaded. */
export function render({ width, height }: Size, body: string, density = 1) {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${body}</svg>`;
  return new Resvg(svg, { font: { loadSystemFonts: false }, fitTo: { mode: 'zoom', value: density } }).render();
}

/** The drawing as a data URL, for use in another picture. */
export const dataUrl = (size: Size, body: string): string =>
  `data:image/png;base64,${render(size, body).asPng().toString('base64')}`;
