import { band, between, disc, fade, many, radial } from './paint';

/** Lights out of focus, above that height. */
export const bokeh = (colours: readonly string[], count = 22, seed = 5, low = 10): string =>
  `<defs>${colours
    .map((colour, at) => radial(`bokeh${seed}${at}`, fade(colour, 0.75, 0.6, 0.55, 0)))
    .join('')}</defs>${many(count, seed, (roll, at) =>
    disc(
      roll() * 200 - 100,
      -75 + roll() * (75 + low),
      2.5 + roll() * 6.5,
      `url(#bokeh${seed}${at % colours.length})`,
      0.25 + roll() * 0.5,
    ),
  )}`;

export const stars = (count = 70, low = 20): string =>
  many(count, 11, (roll) =>
    disc(roll() * 220 - 110, -100 + roll() * (100 + low), 0.15 + roll() ** 3 * 0.7, '#fff', 0.4 + roll() * 0.6),
  );
export const snow = many(90, 23, (roll) => {
  const near = roll() ** 3;
  return disc(roll() * 220 - 110, roll() * 200 - 100, 0.3 + near * 1.9, '#fff', 0.5 + roll() * 0.45);
});
export const cloud = (x: number, y: number, size: number, colour = '#fff'): string =>
  `<g transform="translate(${x} ${y}) scale(${size})" fill="${colour}" opacity=".92"><circle cx="-9" r="5"/><circle cx="-2" cy="-4" r="7.5"/><circle cx="7" cy="-1.5" r="5.8"/><circle cx="13" cy="1.5" r="3.4"/><rect x="-14" y="-1" width="30" height="6" rx="3"/></g>`;
export const haze = (y: number, colour: string): string =>
  `<defs>${between(`haze${y}`, y, y + 22, fade(colour, 0, 0.5, 0))}</defs>${band(y, 22, `url(#haze${y})`)}`;
