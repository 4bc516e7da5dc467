/** Coordinates are hundredths of the picture's central square, with the origin in its centre. */

/** The lighting of a scene. */
export interface Light {
  /** The colours of the sky or wall, from top to bottom. */
  sky: readonly [string, string, string];
  /** The colours of the ground, from far to near. */
  ground: readonly [string, string];
  /** The colour of the light source: a lamp, the sun, the moon. */
  glow: string;
  /** The position of the light source. */
  from?: readonly [x: number, y: number];
  /** The colour of curtains, water or lit windows. */
  accent?: string;
}

/** Beyond the edges of any picture. */
const REACH = 240;
const WIDE = 2 * REACH;

export const round = (value: number): string => String(Math.round(value * 10) / 10);

/** Pseudo-random numbers that are the same for the same picture. */
function dice(seed: number): () => number {
  let state = seed * 7919 + 17;
  return () => {
    state = (state * 48_271) % 2_147_483_647;
    return state / 2_147_483_647;
  };
}
/** Draws the same object many times, each slightly different. */
export function many(count: number, seed: number, draw: (roll: () => number, at: number) => string): string {
  const roll = dice(seed);
  return Array.from({ length: count }, (_, at) => draw(roll, at)).join('');
}

/** A horizontal band from edge to edge. */
export const band = (top: number, height: number, fill: string, opacity = 1): string =>
  `<rect x="${-REACH}" y="${top}" width="${WIDE}" height="${height}" fill="${fill}" fill-opacity="${opacity}"/>`;
export const ground = (top: number, fill: string): string => band(top, REACH - top, fill);
export const sheet = (fill: string): string => band(-REACH, WIDE, fill);

type Stop = string | readonly [colour: string, opacity: number];
/** One colour with changing opacity. */
export const fade = (colour: string, ...opacities: readonly number[]): Stop[] =>
  opacities.map((opacity) => [colour, opacity] as const);
const stops = (colours: readonly Stop[]): string =>
  colours
    .map((stop, at) => {
      const [colour, opacity] = typeof stop === 'string' ? [stop, 1] : stop;
      return `<stop offset="${round((at / (colours.length - 1)) * 100)}%" stop-color="${colour}" stop-opacity="${opacity}"/>`;
    })
    .join('');
/** A gradient from top to bottom of the filled shape, or in another direction. */
export const gradient = (id: string, colours: readonly Stop[], direction = 'x2="0" y2="1"'): string =>
  `<linearGradient id="${id}" ${direction}>${stops(colours)}</linearGradient>`;
/** The same between two heights, independent of the shape. */
export const between = (id: string, from: number, to: number, colours: readonly Stop[]): string =>
  gradient(id, colours, `gradientUnits="userSpaceOnUse" x1="0" x2="0" y1="${from}" y2="${to}"`);
export const radial = (id: string, colours: readonly Stop[], where = ''): string =>
  `<radialGradient id="${id}" ${where}>${stops(colours)}</radialGradient>`;

/** A circle without an edge, if the fill is a gradient that fades out. */
export const disc = (x: number, y: number, radius: number, fill: string, opacity = 1): string =>
  `<circle cx="${round(x)}" cy="${round(y)}" r="${round(radius)}" fill="${fill}" fill-opacity="${opacity.toFixed(2)}"/>`;

/** The sky down to the horizon, or a whole wall. */
export const backdrop = ({ sky }: Light, low = 45): string =>
  `<defs>${between('sky', -55, low, sky)}</defs>${sheet('url(#sky)')}`;
