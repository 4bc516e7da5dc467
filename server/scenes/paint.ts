/** Pictures are painted in hundredths of the middle square of their sheet, around its middle. */

/** In which light something stands. */
export interface Light {
  /** The sky or the wall, from top to bottom. */
  sky: readonly [string, string, string];
  /** The ground, from far to near. */
  ground: readonly [string, string];
  /** What shines: a lamp, the sun, the moon. */
  glow: string;
  /** Where it shines from. */
  from?: readonly [x: number, y: number];
  /** Curtains, water, lit windows: what has a colour of its own there. */
  accent?: string;
}

/** Farther than any sheet reaches. */
const REACH = 240;
const WIDE = 2 * REACH;

export const round = (value: number): string => String(Math.round(value * 10) / 10);

/** Numbers that look like chance and are the same for the same picture. */
function dice(seed: number): () => number {
  let state = seed * 7919 + 17;
  return () => {
    state = (state * 48_271) % 2_147_483_647;
    return state / 2_147_483_647;
  };
}
/** The same thing over and over, each a little different. */
export function many(count: number, seed: number, draw: (roll: () => number, at: number) => string): string {
  const roll = dice(seed);
  return Array.from({ length: count }, (_, at) => draw(roll, at)).join('');
}

/** From edge to edge. */
export const band = (top: number, height: number, fill: string, opacity = 1): string =>
  `<rect x="${-REACH}" y="${top}" width="${WIDE}" height="${height}" fill="${fill}" fill-opacity="${opacity}"/>`;
export const ground = (top: number, fill: string): string => band(top, REACH - top, fill);
export const sheet = (fill: string): string => band(-REACH, WIDE, fill);

type Stop = string | readonly [colour: string, opacity: number];
/** One colour that comes and goes. */
export const fade = (colour: string, ...opacities: readonly number[]): Stop[] =>
  opacities.map((opacity) => [colour, opacity] as const);
const stops = (colours: readonly Stop[]): string =>
  colours
    .map((stop, at) => {
      const [colour, opacity] = typeof stop === 'string' ? [stop, 1] : stop;
      return `<stop offset="${round((at / (colours.length - 1)) * 100)}%" stop-color="${colour}" stop-opacity="${opacity}"/>`;
    })
    .join('');
/** From top to bottom of whatever it fills, or in another direction. */
export const gradient = (id: string, colours: readonly Stop[], direction = 'x2="0" y2="1"'): string =>
  `<linearGradient id="${id}" ${direction}>${stops(colours)}</linearGradient>`;
/** The same between two heights, whatever it fills. */
export const between = (id: string, from: number, to: number, colours: readonly Stop[]): string =>
  gradient(id, colours, `gradientUnits="userSpaceOnUse" x1="0" x2="0" y1="${from}" y2="${to}"`);
export const radial = (id: string, colours: readonly Stop[], where = ''): string =>
  `<radialGradient id="${id}" ${where}>${stops(colours)}</radialGradient>`;

/** A disc without an edge, by a gradient that fades out. */
export const disc = (x: number, y: number, radius: number, fill: string, opacity = 1): string =>
  `<circle cx="${round(x)}" cy="${round(y)}" r="${round(radius)}" fill="${fill}" fill-opacity="${opacity.toFixed(2)}"/>`;

/** The sky down to the horizon, or a whole wall. */
export const backdrop = ({ sky }: Light, low = 45): string =>
  `<defs>${between('sky', -55, low, sky)}</defs>${sheet('url(#sky)')}`;
