import { fade, type Light, radial, round, sheet } from './paint';
import { litFrom, posing, type Sitter } from './people';
import type { Place } from './places';
import { asUrl, INK_MARGIN, inkedOf, type Pictured, pictureOf, render, shadowOf } from './things';

/** The position of its foot, its height, and its rotation. */
export type Thing = readonly [name: string, x: number, foot: number, size: number, turn?: number];

/** The camera's position and focus. */
export interface Lens {
  /** The magnification around one point of the scene. */
  near?: number;
  x?: number;
  y?: number;
  /** The blur of everything behind the objects. */
  blur?: number;
}

export interface Scene {
  place: Place;
  lens?: Lens;
  light: Light;
  /** In front of the place and behind the things. */
  people?: readonly Sitter[];
  things?: readonly Thing[];
  /** Drawn behind the things. */
  behind?: string;
  /** Drawn in front of them: snow. */
  before?: string;
  /** The objects have outlines and shaded sides, as people do. */
  isOutlined?: boolean;
  /** The objects lie flat and are seen from above. */
  areLying?: boolean;
}

const picture = (url: string, size: number): string =>
  `<image href="${url}" x="${round(-size / 2)}" y="${round(-size / 2)}" width="${round(size)}" height="${round(size)}"/>`;
const placed = (x: number, y: number, turn: number, content: string): string =>
  `<g transform="translate(${round(x)} ${round(y)}) rotate(${turn})">${content}</g>`;

/** As wide as the outlines of people. */
const OUTLINE = 1.04;

/** Below this line is the ground, on which objects cast shadows. */
const HORIZON = 10;

function standing([, x, foot, size, turn = 0]: Thing, { image, foot: own }: Pictured, margin: number): string {
  const middle = x + ((own.left + own.right) / 2 - 0.5) * size;
  const half = ((own.right - own.left) / 2) * size;
  const shadow = (dx: number, wide: number, high: number): string =>
    `<ellipse cx="${round(middle + dx)}" cy="${round(foot - 0.6)}" rx="${round(wide)}" ry="${round(high)}" fill="url(#shadow)"/>`;
  const shadows =
    foot > HORIZON ? shadow(2, half * 1.3 + size * 0.09, size * 0.075) + shadow(0, half * 1.1, size * 0.035) : '';
  return `${shadows}${placed(x, foot - (own.low - 0.5) * size, turn, picture(image, size * margin))}`;
}
/** The shadow is the same object, dark and slightly larger. */
function lying([, x, foot, size, turn = 0]: Thing, { image }: Pictured, margin: number, shadow: string): string {
  const y = foot - size / 2;
  return `<g opacity=".38">${placed(x + 2.2, y + 3.2, turn, picture(shadow, size * 1.25))}</g>${placed(x, y, turn, picture(image, size * margin))}`;
}

/** Blurred backgrounds are rendered in this low resolution. */
const SOFT_WIDTH = 240;
const around = (w: number, h: number): string => `viewBox="${round(-w / 2)} ${round(-h / 2)} ${round(w)} ${round(h)}"`;
const SVG = '<svg xmlns="http://www.w3.org/2000/svg"';

async function outOfFocus(drawing: string, blur: number, w: number, h: number): Promise<string> {
  // A blur gets darker at the edges of the canvas, so the canvas is larger than the picture.
  const [wide, high] = [w + blur * 8, h + blur * 8];
  const filter = `<filter id="blur" filterUnits="userSpaceOnUse" x="${round(-wide / 2)}" y="${round(-high / 2)}" width="${round(wide)}" height="${round(high)}" color-interpolation-filters="sRGB"><feGaussianBlur stdDeviation="${blur}"/></filter>`;
  const soft = await render(
    `${SVG} ${around(wide, high)}><defs>${filter}</defs><g filter="url(#blur)">${drawing}</g></svg>`,
    SOFT_WIDTH,
  );
  return `<image href="${asUrl(soft)}" x="${round(-wide / 2)}" y="${round(-high / 2)}" width="${round(wide)}" height="${round(high)}" preserveAspectRatio="none"/>`;
}

/** Draws the whole scene in any format; the important part is in the central square. */
export async function drawScene(
  { place, light, people = [], things = [], behind = '', before = '', areLying, isOutlined, lens = {} }: Scene,
  width: number,
  height: number,
): Promise<string> {
  const unit = Math.min(width, height) / 100;
  const outline = isOutlined ? OUTLINE / (lens.near ?? 1) : 0;
  const drawn = await Promise.all(
    things.map(async (thing) => {
      const [name, x, , size] = thing;
      const plain = await pictureOf(name);
      const shown = size * unit * (lens.near ?? 1);
      const image = outline ? await inkedOf(plain, outline / size, litFrom(light, x), shown) : plain.image;
      const [pictured, margin] = [{ ...plain, image }, outline ? INK_MARGIN : 1];
      return areLying ? lying(thing, pictured, margin, await shadowOf(plain)) : standing(thing, pictured, margin);
    }),
  );
  const sitters = await Promise.all(people.map((sitter, at) => posing(sitter, light, at)));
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
  const seen = (content: string): string =>
    `<g transform="scale(${lens.near ?? 1}) translate(${-(lens.x ?? 0)} ${-(lens.y ?? 0)})">${content}</g>`;
  const all = `<defs>${defs.join('')}</defs>`;
  const far = seen(`${place(light)}${behind}`);
  const backdrop = lens.blur ? await outOfFocus(all + far, lens.blur, w, h) : far;
  return `${SVG} ${around(w, h)} width="${width}" height="${height}">${all}${backdrop}${seen(sitters.join('') + drawn.join('') + before)}<g style="mix-blend-mode:soft-light">${sheet('url(#glow)')}</g>${sheet('url(#edge)')}</svg>`;
}
