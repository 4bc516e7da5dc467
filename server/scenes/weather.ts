import { band, between, disc, fade, many, radial, round } from './paint';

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
export const milkyWay = `<defs>${radial('milk', [
  ['#cfd4ff', 0.34],
  ['#a99df0', 0.16],
  ['#cfd4ff', 0],
])}</defs><ellipse cx="0" cy="-22" rx="95" ry="15" fill="url(#milk)" transform="rotate(32)"/>${stars(190, 10)}`;

/** `passed` is the elapsed part of the video; each flake falls through the whole picture once or twice. */
export const fallingSnow = (passed: number): string =>
  many(90, 23, (roll, at) => {
    const near = roll() ** 3;
    const [x, y] = [roll() * 220 - 110, roll() * 200 - 100];
    const fallen = ((y + 100 + passed * 200 * (1 + (at % 2))) % 200) - 100;
    return disc(x + Math.sin(passed * 2 * Math.PI + at) * 1.5, fallen, 0.3 + near * 1.9, '#fff', 0.5 + roll() * 0.45);
  });
export const snow = fallingSnow(0);
export const rain = `<g stroke="#e6ecff" stroke-linecap="round">${many(80, 31, (roll) => {
  const [x, y, length] = [roll() * 220 - 100, roll() * 200 - 100, 3 + roll() * 6];
  return `<path d="M${round(x)} ${round(y)}l${round(-length * 0.25)} ${round(length)}" stroke-width="${round(0.2 + roll() * 0.4)}" stroke-opacity="${(0.2 + roll() * 0.45).toFixed(2)}"/>`;
})}</g>`;
/** Raindrops on a window, reflecting the lights of the street. */
export const drops = many(60, 37, (roll) => {
  const [x, y, size] = [roll() * 88 - 44, roll() * 104 - 78, 0.4 + roll() ** 2 * 1.3];
  return `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${size.toFixed(2)}" ry="${(size * 1.25).toFixed(2)}" fill="#fff" fill-opacity=".5"/>`;
});
/** Steam above a bowl. */
export const risingSteam = (passed: number): string =>
  `<defs>${radial('steam', fade('#fff', 0.5, 0.22, 0))}</defs>${many(14, 29, (roll, at) => {
    const risen = (roll() + passed * (1 + (at % 2))) % 1;
    const x = (roll() - 0.5) * 34 + Math.sin((risen + roll()) * 5) * 4;
    return disc(x, -6 - risen * 46, 4 + risen * 11, 'url(#steam)', Math.sin(risen * Math.PI) * 0.8);
  })}`;

export const cloud = (x: number, y: number, size: number, colour = '#fff'): string =>
  `<g transform="translate(${x} ${y}) scale(${size})" fill="${colour}" opacity=".92"><circle cx="-9" r="5"/><circle cx="-2" cy="-4" r="7.5"/><circle cx="7" cy="-1.5" r="5.8"/><circle cx="13" cy="1.5" r="3.4"/><rect x="-14" y="-1" width="30" height="6" rx="3"/></g>`;
/** A cloud in the shape of a duck. */
export const duckCloud = (x: number, y: number, size: number, looksLeft = false): string =>
  `<g transform="translate(${x} ${y}) scale(${looksLeft ? -size : size} ${size})" fill="#fff"><ellipse cy="4" rx="14" ry="7.5"/><circle cx="-7" cy="1" r="6"/><circle cx="2" r="6.5"/><circle cx="-14" cy="-1" r="4"/><circle cx="-17.5" cy="-3.5" r="2.4"/><circle cx="11" cy="-7" r="6"/><circle cx="9" cy="-1" r="5"/><ellipse cx="18" cy="-6" rx="3.8" ry="1.7"/><circle cx="12.5" cy="-8.5" r=".9" fill="#9db9dc"/></g>`;
/** Thin clouds in the colours of the evening. */
export const wisps = (...colours: readonly string[]): string =>
  `<defs>${colours.map((colour, at) => radial(`wisp${at}`, fade(colour, 0.95, 0.6, 0))).join('')}</defs>${many(
    20,
    41,
    (roll, at) =>
      `<ellipse cx="${round(roll() * 170 - 85)}" cy="${round(-52 + roll() * 44)}" rx="${round(16 + roll() * 34)}" ry="${round(1.6 + roll() * 3.2)}" fill="url(#wisp${at % colours.length})"/>`,
  )}`;
export const haze = (y: number, colour: string): string =>
  `<defs>${between(`haze${y}`, y, y + 22, fade(colour, 0, 0.5, 0))}</defs>${band(y, 22, `url(#haze${y})`)}`;

const RAINBOW = ['#ff7a7a', '#ffb35e', '#ffe76b', '#7ed98a', '#6bb8ff', '#a78bff'];
export const rainbow = `<g fill="none" stroke-width="3.2" opacity=".7">${RAINBOW.map((colour, at) => `<circle cx="6" cy="30" r="${58 - at * 3.1}" stroke="${colour}"/>`).join('')}</g>`;
