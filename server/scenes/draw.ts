import { fade, type Light, radial, round, sheet } from './paint';
import type { Place } from './places';
import { type Pictured, pictureOf } from './things';

/** Where its foot stands, how tall it is, and how far it leans. */
export type Thing = readonly [name: string, x: number, foot: number, size: number, turn?: number];

export interface Scene {
  place: Place;
  light: Light;
  things?: readonly Thing[];
  /** Drawn behind the things. */
  behind?: string;
  /** Drawn before them: snow, rain, steam. */
  before?: string;
  /** Things lie there and are seen from above. */
  areLying?: boolean;
}

const picture = (url: string, size: number): string =>
  `<image href="${url}" x="${round(-size / 2)}" y="${round(-size / 2)}" width="${round(size)}" height="${round(size)}"/>`;
const placed = (x: number, y: number, turn: number, content: string): string =>
  `<g transform="translate(${round(x)} ${round(y)}) rotate(${turn})">${content}</g>`;

/** Below this the ground begins, and things throw shadows on it. */
const HORIZON = 10;

function standing([, x, foot, size, turn = 0]: Thing, { image, foot: own }: Pictured): string {
  const middle = x + ((own.left + own.right) / 2 - 0.5) * size;
  const half = ((own.right - own.left) / 2) * size;
  const shadow = (dx: number, wide: number, high: number): string =>
    `<ellipse cx="${round(middle + dx)}" cy="${round(foot - 0.6)}" rx="${round(wide)}" ry="${round(high)}" fill="url(#shadow)"/>`;
  const shadows =
    foot > HORIZON ? shadow(2, half * 1.3 + size * 0.09, size * 0.075) + shadow(0, half * 1.1, size * 0.035) : '';
  return `${shadows}${placed(x, foot - (own.low - 0.5) * size, turn, picture(image, size))}`;
}
/** Its shadow is the same thing, dark and a little larger. */
function lying([, x, foot, size, turn = 0]: Thing, { image, shadow }: Pictured): string {
  const y = foot - size / 2;
  return `<g opacity=".38">${placed(x + 2.2, y + 3.2, turn, picture(shadow, size * 1.25))}</g>${placed(x, y, turn, picture(image, size))}`;
}

/** The whole scene, tall or wide: what matters stands in the middle square. */
export async function drawScene(
  { place, light, things = [], behind = '', before = '', areLying }: Scene,
  width: number,
  height: number,
): Promise<string> {
  const put = areLying ? lying : standing;
  const drawn = await Promise.all(things.map(async (thing) => put(thing, await pictureOf(thing[0]))));
  const unit = Math.min(width, height) / 100;
  const [w, h] = [width / unit, height / unit];
  const [x, y] = light.from ?? [-30, -40];
  const at = (cx: number, cy: number, r: number) =>
    `gradientUnits="userSpaceOnUse" cx="${cx}" cy="${cy}" r="${round(r)}"`;
  const dark = '#1a1030';
  const { glow } = light;
  const defs = [
    radial('shadow', fade(dark, 0.5, 0.24, 0)),
    radial('halo', fade(glow, 0.75, 0.3, 0.08, 0)),
    radial('glow', fade(glow, 0.5, 0.12, 0), at(x, y, 95)),
    radial('edge', fade(dark, 0, 0, 0.24), at(0, 0, Math.hypot(w, h) / 2)),
    '<filter id="soft" color-interpolation-filters="sRGB"><feGaussianBlur stdDeviation="1.1"/></filter>',
  ];
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${round(-w / 2)} ${round(-h / 2)} ${round(w)} ${round(h)}" width="${width}" height="${height}"><defs>${defs.join('')}</defs>${place(light)}${behind}${drawn.join('')}${before}<g style="mix-blend-mode:soft-light">${sheet('url(#glow)')}</g>${sheet('url(#edge)')}</svg>`;
}
