/*
 * Paints the backgrounds of scenes as SVG markup. Each place turns a light into a string whose
 * shapes are ordered from back to front, because later ones cover earlier ones. Gradients have
 * fixed ids, so two places in one SVG document could take each other's colours. The ids `halo`,
 * `soft` and `shadow` are used but not defined here: the final document has to contain them.
 * Scattered details are drawn with fixed seeds, which keeps them the same for the same light.
 */
import { backdrop, band, between, disc, fade, gradient, ground, type Light, many, radial, round, sheet } from './paint';
import { bokeh, cloud, haze } from './weather';

/**
 * Places are also compared by identity: a party cover lays its things flat only if its place is
 * `cloth` itself, not a function around it.
 */
export type Place = (light: Light) => string;

/** The sun or the moon, with its glow. */
const orb = ({ from: [x, y] = [24, -30], glow }: Light, size = 6): string =>
  `${disc(x, y, size * 6, 'url(#halo)')}${disc(x, y, size, glow)}`;

// Indoors

/** A table top in perspective, with the lights of the room behind it. */
export const table: Place = (light) => {
  // The gaps are 24 wide at the far edge and 62 at the bottom, so the lines spread towards the
  // viewer: the first runs from -96 to -248, the fifth straight down at 0.
  const planks = many(9, 1, (_, at) => `M${(at - 4) * 24} 8L${(at - 4) * 62} 240`);
  return `${backdrop(light, 8)}${bokeh([light.glow, light.accent ?? '#fff'])}<defs>${between('top', 8, 55, light.ground)}</defs>${ground(8, 'url(#top)')}${band(8, 0.7, light.glow, 0.6)}<path d="${planks}" stroke="#3a1a20" stroke-opacity=".13" stroke-width=".7"/>`;
};
/** A tablecloth seen from above, with light from a window. */
export const cloth: Place = ({ ground: colours, glow }) => {
  // Each beam is 26 wide and moves 120 to the right on its way down: the first covers -64 to -38
  // at the top and 56 to 82 at the bottom.
  const beams = [-64, -22, 20].map((x) => `M${x} -240H${x + 26}L${x + 146} 240H${x + 120}Z`).join('');
  return `<defs>${gradient('cloth', colours, 'x2="1" y2="1"')}</defs>${sheet('url(#cloth)')}<path d="${beams}" fill="${glow}" fill-opacity=".22"/>`;
};
/**
 * Four panes with gaps of 3. Their upper and lower edges rise by 4 over a width of 18, and the
 * right column continues that slope.
 */
const PANES =
  'M8 -46L26 -50V-26L8 -22ZM29 -50.6L47 -54.6V-30.6L29 -26.6ZM8 -19L26 -23V1L8 5ZM29 -23.6L47 -27.6V-3.6L29 .4Z';
/** A wall with light from a window. */
export const wall: Place = (light) =>
  `${backdrop(light, 22)}<path d="${PANES}" fill="${light.glow}" fill-opacity=".42" filter="url(#soft)"/>`;
/** The same with a floor and a rug. */
export const room: Place = (light) => {
  const rug = `<ellipse cy="40" rx="56" ry="10.5" fill="${light.accent ?? '#fff'}" fill-opacity=".45"/><ellipse cy="40" rx="50" ry="8.8" fill="none" stroke="#fff" stroke-opacity=".6" stroke-width=".7"/>`;
  // The skirting board starts at 20 and is 2.4 high, so it ends exactly where the floor begins.
  return `${wall(light)}${band(20, 2.4, '#fff', 0.55)}<defs>${between('floor', 22, 60, light.ground)}</defs>${ground(22.4, 'url(#floor)')}${rug}`;
};
export const stage: Place = (light) => {
  // A beam widens from 4 at the top to 52 at the floor. Each needs its own number, as its gradient
  // has its own colour and id.
  const beam = (top: number, foot: number, colour: string, at: number): string =>
    `<defs>${between(`beam${at}`, -80, 42, fade(colour, 0.42, 0.08))}</defs><path d="M${top - 2} -240H${top + 2}L${foot + 26} 40H${foot - 26}Z" fill="url(#beam${at})"/>`;
  const beams = [beam(-34, -36, light.glow, 1), beam(34, 36, light.accent ?? '#fff', 2), beam(0, 0, '#ffffff', 3)];
  // The ellipse reaches from 60 up to 22, where its gradient starts. Below 60, the flat colour
  // equals the gradient's last one, so no seam shows.
  return `${backdrop(light, 42)}${beams.join('')}${bokeh([light.glow, light.accent ?? '#fff'], 18, 7, 0)}<defs>${between('boards', 22, 60, light.ground)}</defs><ellipse cy="60" rx="240" ry="38" fill="url(#boards)"/>${ground(60, light.ground[1])}<defs>${radial(
    'spot',
    fade('#ffffff', 0.4, 0),
  )}</defs><ellipse cy="38" rx="46" ry="9" fill="url(#spot)"/>`;
};
/** A plain colour gradient, for signs. */
export const plain: Place = ({ sky }) =>
  `<defs>${gradient('plain', sky, 'x2="1" y2="1"')}</defs>${sheet('url(#plain)')}${disc(-30, -34, 46, '#fff', 0.14)}${disc(34, 40, 34, '#fff', 0.1)}`;

// Outdoors

export const sky: Place = (light) => `${backdrop(light)}${orb(light)}`;

/**
 * Three waves of different lengths make an irregular line. Their weights add up to 0.51, so the
 * result stays between about `y` and `y - rough`. It depends on nothing but the arguments, which
 * lets firs find the ridge they stand on.
 */
const heightOf = (y: number, rough: number, seed: number, x: number): number =>
  y -
  rough *
    (0.5 +
      0.32 * Math.sin(x / 21 + seed) +
      0.14 * Math.sin(x / 8.3 + seed * 2.3) +
      0.05 * Math.sin(x / 3.1 + seed * 5));
export function ridge(y: number, rough: number, colour: string, seed: number, opacity = 1): string {
  // Steps of 3 from -243 to 243, just beyond the drawing area on both sides.
  const points = Array.from({ length: 163 }, (_, at) => {
    const x = at * 3 - 243;
    return `${x} ${round(heightOf(y, rough, seed, x))}`;
  });
  return `<path d="M-243 240L${points.join('L')}L243 240Z" fill="${colour}" fill-opacity="${opacity}"/>`;
}
/** Small firs along a ridge. */
export const firs = (y: number, rough: number, colour: string, seed: number, count = 34): string =>
  `<path fill="${colour}" d="${many(count, seed, (roll) => {
    const [x, tall] = [roll() * 220 - 110, 5 + roll() * 8];
    const top = heightOf(y, rough, seed, x) + 1.5 - tall;
    const step = (across: number, down: number) => `l${round(tall * across)} ${round(tall * down)}`;
    return `M${round(x)} ${round(top)}${step(0.2, 0.5)}${step(-0.08, 0)}${step(0.16, 0.5)}${step(-0.56, 0)}${step(0.16, -0.5)}${step(-0.08, 0)}Z`;
  })}"/>`;
export const hills: Place = (light) => {
  const [far, near] = light.ground;
  const mist = light.sky[2];
  // Nearer ridges are lower, flatter and more opaque, with haze between the far ones. Firs need
  // the same height, roughness and seed as their ridge, or they would float or sink.
  return `${sky(light)}${ridge(4, 30, far, 4, 0.35)}${haze(-8, mist)}${ridge(13, 20, far, 8.5, 0.62)}${haze(5, mist)}${ridge(23, 13, far, 2.2)}${firs(23, 13, far, 2.2)}${ridge(33, 9, near, 6)}${firs(33, 9, near, 6, 22)}`;
};
/** Snowy mountains. */
export const peaks: Place = (light) => {
  // A mountain, its shaded right side and its snow. The snow ends 30% of the way down, on both
  // slopes: with a top of -30 and a width of 52, it spans 15.6 to either side, 21 below the top.
  const peak = (x: number, top: number, wide: number, colour: string, shade: string): string =>
    `<path d="M${x} ${top}L${x + wide} 40H${x - wide}Z" fill="${colour}"/><path d="M${x} ${top}L${x + wide} 40H${x + wide * 0.1}L${x - wide * 0.08} ${top + 22}L${x + wide * 0.08} ${top + 12}Z" fill="${shade}"/><path d="M${x} ${top}l${round(wide * 0.3)} ${round((40 - top) * 0.3)}l${round(-wide * 0.13)} -4l${round(-wide * 0.1)} 6l${round(-wide * 0.12)} -5l${round(-wide * 0.11)} 5l${round(-wide * 0.14)} -2Z" fill="#fff"/>`;
  const far = peak(72, -6, 44, '#9db3de', '#88a0d2') + peak(-80, -2, 42, '#9db3de', '#88a0d2');
  const near = peak(34, -12, 44, '#8fa9d9', '#7893c9') + peak(-36, -4, 40, '#8fa9d9', '#7893c9');
  // The ridge in front stays above 33, so it hides the flat feet of the mountains at 40.
  return `${sky(light)}${cloud(-34, -26, 0.8)}${far}${near}${peak(-2, -30, 52, '#6f8fc9', '#577ab8')}${haze(8, light.sky[2])}${ridge(32, 10, light.ground[0], 2.2)}${firs(32, 10, '#4f9a78', 2.2, 40)}${ridge(42, 7, light.ground[1], 6)}`;
};
export const sea: Place = (light) => {
  const [x] = light.from ?? [14, -14];
  const sparks = many(30, 8, (roll) => {
    // One number sets the distance, and with it all the rest: from 0 to 1, a sparkle moves from 3
    // down to 29, grows from 4 to 20 in width and fades from 0.8 to 0.35.
    const near = roll();
    const width = 4 + near * 16;
    return `<rect x="${round(x - width / 2 + (roll() - 0.5) * (8 + near * 24))}" y="${round(3 + near * 26)}" width="${round(width)}" height="${round(0.5 + near * 0.9)}" rx=".5" fill="${light.glow}" fill-opacity="${(0.8 - near * 0.45).toFixed(2)}"/>`;
  });
  // The water is painted after the sun and cuts it off at the horizon. The sand repeats the curve
  // of the foam 3 lower, which leaves a white strip.
  return `${backdrop(light, 2)}${orb(light, 7)}<defs>${between('sea', 2, 40, [light.accent ?? '#4bb7c9', light.ground[0]])}</defs>${ground(2, 'url(#sea)')}${band(2, 0.5, '#fff', 0.4)}${sparks}<path d="M-240 34Q-90 26 -60 31T-10 30T60 29T240 33V240H-240Z" fill="#fff" fill-opacity=".7"/><path d="M-240 37Q-90 29 -60 34T-10 33T60 32T240 36V240H-240Z" fill="${light.ground[1]}"/>`;
};
const houses = (colour: string, windows: string, base: number, seed: number, tall: number): string =>
  many(31, seed, (roll, at) => {
    const [x, height, width] = [-172 + at * 11.5, tall * (0.45 + roll() * 0.75), 9 + roll() * 3];
    const floors = Math.floor(height / 4);
    // Windows have their own seed per house, so their number doesn't change the sizes of the
    // houses that follow.
    const lit = many(floors * 3, seed + at * 3 + 1, (chance, place) => {
      if (chance() < 0.5) return '';
      // Three columns end at 8.3, within the narrowest house of 9.
      const [left, top] = [x + 1.4 + (place % 3) * 2.7, base - height + 2.4 + Math.floor(place / 3) * 4];
      return `<rect x="${round(left)}" y="${round(top)}" width="1.5" height="2.1" fill="${windows}" fill-opacity="${(0.4 + chance() * 0.6).toFixed(2)}"/>`;
    });
    // The extra 2 reach below the base, where the street covers them.
    return `<rect x="${round(x)}" y="${round(base - height)}" width="${round(width)}" height="${round(height + 2)}" fill="${colour}"/>${lit}`;
  });
/** Houses with lit windows and a wet street. */
export const city: Place = (light) => {
  const { accent = '#ffd98a', ground: colours } = light;
  const shine = many(24, 31, (roll, at) => {
    // Every third reflection is pink, the others have the colour of the windows.
    const colour = at % 3 ? 'url(#lamp)' : 'url(#sign)';
    return `<rect x="${round(roll() * 240 - 120)}" y="25" width="2.8" height="${round(10 + roll() * 24)}" fill="${colour}"/>`;
  });
  // Relative to the filled shape, so each streak fades out at its own lower end, whatever its
  // length.
  const fading = (id: string, colour: string) => gradient(id, fade(colour, 0.65, 0));
  return `${sky(light)}<g opacity=".5">${houses(colours[0], light.glow, 24, 6, 42)}</g>${houses(colours[1], accent, 26, 17, 30)}<defs>${between('street', 24, 90, colours)}${fading('lamp', accent)}${fading('sign', '#ff7fae')}</defs>${ground(24, 'url(#street)')}${shine}`;
};

/**
 * Columns count from the middle, -4 to 4, and rows from the far edge, 0 to 8.
 */
type Stone = readonly [x: number, y: number, isBlack: 0 | 1];
/** A game board with stones, in perspective. */
export function board(stones: readonly Stone[]): string {
  const depth = (y: number): number => 0.74 + y * 0.062;
  // Rows move apart towards the viewer: the first two are 7.7 apart, the last two 11.6. The half
  // width grows from 27.8 to 46.5.
  const at = (x: number, y: number): [number, number] => [x * 9.4 * depth(y), -8 + y * 7.4 + y * y * 0.28];
  // `map` also passes the index, so `round` has to ignore a second argument.
  const to = (x: number, y: number): string => at(x, y).map(round).join(' ');
  const lines = Array.from({ length: 9 }, (_, i) => `M${to(i - 4, 0)}L${to(i - 4, 8)}M${to(-4, i)}L${to(4, i)}`).join(
    '',
  );
  const [left, low] = at(-4.7, 8.7);
  const stone = ([x, y, isBlack]: Stone): string => {
    const [cx, cy] = at(x, y);
    // Two neighbours in a row just fit: their diameter is 9 times the depth, their distance 9.4
    // times.
    const r = 4.5 * depth(y);
    const oval = (dx: number, dy: number, rx: number, ry: number, look: string) =>
      `<ellipse cx="${round(cx + dx)}" cy="${round(cy + dy)}" rx="${round(rx)}" ry="${round(ry)}" ${look}/>`;
    return `${oval(0.8, 1.2, r, r * 0.8, 'fill-opacity=".3"')}${oval(0, -0.6, r, r * 0.82, `fill="${isBlack ? '#26263a' : '#fff'}"`)}${oval(-r * 0.3, -0.6 - r * 0.3, r * 0.35, r * 0.22, `fill="#fff" fill-opacity="${isBlack ? 0.35 : 0.9}"`)}`;
  };
  return `<ellipse cx="2" cy="80" rx="66" ry="12" fill="url(#shadow)"/><path d="M${to(-4.7, 8.7)}L${to(4.7, 8.7)}l0 7L${round(left)} ${round(low + 7)}Z" fill="#b57a3c"/><path d="M${to(-4.7, -0.7)}L${to(4.7, -0.7)}L${to(4.7, 8.7)}L${to(-4.7, 8.7)}Z" fill="#e9b872"/><path d="${lines}" stroke="#7a4a1e" stroke-width=".5" opacity=".75"/>${stones.map(stone).join('')}`;
}
