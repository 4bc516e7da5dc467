import { createRequire } from 'node:module';
import { renderAsync } from '@resvg/resvg-js';
import { figureOf, INK } from './faces';
import { gradient } from './paint';

const { icons } = createRequire(import.meta.url)('@iconify-json/fluent-emoji/icons.json') as {
  icons: Readonly<Record<string, { body: string } | undefined>>;
};

const SIDE = 32;
/** The largest size in which an object is shown. */
const WIDTH = 480;
/** A low resolution makes the edges of the shadow soft when it is enlarged. */
const SHADOW_WIDTH = 25;
/** The minimum opacity of a solid pixel, of 255. */
const SOLID = 128;

export interface Pictured {
  image: string;
  /** Where it touches the ground: left, right and lowest point, relative to its size. */
  foot: { left: number; right: number; low: number };
}

const drawingOf = (name: string): string => {
  const { body } = icons[name] ?? {};
  if (!body) throw new Error(`"${name}" is no name in node_modules/@iconify-json/fluent-emoji/icons.json`);
  return `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox="0 0 ${SIDE} ${SIDE}">${body}</svg>`;
};
export const render = (svg: string, width: number) =>
  renderAsync(svg, { font: { loadSystemFonts: false }, fitTo: { mode: 'width', value: width } });
type Drawn = Awaited<ReturnType<typeof render>>;
export const asUrl = (drawn: Drawn): string => `data:image/png;base64,${drawn.asPng().toString('base64')}`;

/** The lowest eighth of the visible part touches the ground. */
function footOf({ width, height, pixels }: Drawn): Pictured['foot'] {
  const row = (y: number): number[] => {
    const columns = Array.from({ length: width }, (_, x) => x);
    return columns.filter((x) => (pixels[(y * width + x) * 4 + 3] ?? 0) > SOLID);
  };
  let low = height - 1;
  while (low > 0 && !row(low).length) low--;
  const touching = Array.from({ length: Math.round(height / 8) }, (_, up) => row(low - up)).flat();
  const [left, right] = touching.reduce(([from, to], x) => [Math.min(from, x), Math.max(to, x)], [width, 0]);
  return { left: left / width, right: right / width, low: (low + 1) / height };
}

/** The shadow of an object that lies flat. */
export async function shadowOf({ image }: Pictured): Promise<string> {
  const dark =
    '<filter id="dark" x="0" y="0" width="1" height="1"><feColorMatrix values="0 0 0 0 .1 0 0 0 0 .05 0 0 0 0 .22 0 0 0 1 0"/></filter>';
  const around = `viewBox="-4 -4 ${SIDE + 8} ${SIDE + 8}"`;
  const thing = `<image href="${image}" width="${SIDE}" height="${SIDE}" filter="url(#dark)"/>`;
  return asUrl(await render(`<svg xmlns="http://www.w3.org/2000/svg" ${around}>${dark}${thing}</svg>`, SHADOW_WIDTH));
}

async function picture(name: string): Promise<Pictured> {
  const drawn = await render(drawingOf(name), WIDTH);
  return { image: asUrl(drawn), foot: footOf(drawn) };
}

/** The colour of the light, and whether it comes from the left. */
export interface Lit {
  glow: string;
  isLeft: boolean;
}
/** Lightens one side of the picture and darkens the other. */
export function shade(id: string, image: string, box: string, { glow, isLeft }: Lit): string {
  const sides = isLeft ? 'x1="0" x2="1"' : 'x1="1" x2="0"';
  const light = gradient(
    `lit${id}`,
    [
      [glow, 0.75],
      [glow, 0],
      ['#1a1030', 0.55],
    ],
    `${sides} y1="0" y2=".5"`,
  );
  return `<defs>${light}<mask id="shape${id}" mask-type="alpha">${image}</mask></defs><g mask="url(#shape${id})" style="mix-blend-mode:soft-light"><rect ${box} fill="url(#lit${id})"/></g>`;
}

/** The picture with its outline exceeds the object's size by this factor. */
export const INK_MARGIN = 1 + 6 / SIDE;
/** The object with an outline, whose width is relative to the object's size, and a shaded side. */
export async function inkedOf({ image }: Pictured, outline: number, lit: Lit, width: number): Promise<string> {
  // A blurred copy with full opacity is a wider copy with round corners.
  const red = Number.parseInt(INK.slice(1, 3), 16) / 255;
  const green = Number.parseInt(INK.slice(3, 5), 16) / 255;
  const blue = Number.parseInt(INK.slice(5), 16) / 255;
  const ink = `<filter id="ink" x="-.2" y="-.2" width="1.4" height="1.4" color-interpolation-filters="sRGB"><feGaussianBlur stdDeviation="${outline * SIDE * 0.8}"/><feColorMatrix values="0 0 0 0 ${red} 0 0 0 0 ${green} 0 0 0 0 ${blue} 0 0 0 14 -1.4"/></filter>`;
  const box = `width="${SIDE}" height="${SIDE}"`;
  const thing = `<image href="${image}" ${box}/>`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-3 -3 ${SIDE + 6} ${SIDE + 6}">${ink}<g filter="url(#ink)">${thing}</g>${thing}${shade('', thing, box, lit)}</svg>`;
  return asUrl(await render(svg, Math.min(Math.ceil(width * INK_MARGIN), WIDTH)));
}

const FIGURE_WIDTH = 700;
const figures = new Map<string, Promise<string>>();
export function pictureOfPerson(...person: Parameters<typeof figureOf>): Promise<string> {
  const key = person.join(' ');
  const known = figures.get(key) ?? render(figureOf(...person), FIGURE_WIDTH).then(asUrl);
  figures.set(key, known);
  return known;
}

const pictured = new Map<string, Promise<Pictured>>();
/** Each object is rendered separately and only once: with their own filters, some sizes crash the renderer. */
export function pictureOf(name: string): Promise<Pictured> {
  const known = pictured.get(name) ?? picture(name);
  pictured.set(name, known);
  return known;
}
