import { gradient, object, objectUrl } from '../look';
import type { Size } from '../render';
import type { OwnPicture } from './own';
import { bustOf, dot, type Name, snapshot } from './people';

/** What lies on the cards of the first tab, over the card's colours: the upper left is free for words. */

const WIDTH = 502;
const [LOW, HIGH] = [240, 378];
const on = (height: number, draw: () => string): OwnPicture => ({ size: [WIDTH, height], draw });

const stars = (places: readonly (readonly [x: number, y: number, r: number])[]): string =>
  places.map(([x, y, r]) => dot(x, y, r, '#fff', 0.8)).join('');

/** Light that fades out, behind whatever matters. */
const glow = (x: number, y: number, r: number, colour: string, opacity = 0.7): string =>
  `<defs><radialGradient id="glow${x}"><stop stop-color="${colour}" stop-opacity="${opacity}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient></defs>${dot(x, y, r, `url(#glow${x})`)}`;

/** A castle at night, before a large moon: its walls are in the shade, and there is light inside. */
function castle(): string {
  const [x, y, side] = [292, 166, 190];
  const walls = `<image href="${objectUrl('castle')}" width="${side}" height="${side}"/>`;
  const inside = '<path d="M72 176V146a23 23 0 0 1 46 0V176Z"/><path d="M89 82V74a6 6 0 0 1 12 0V82Z"/>';
  return `<defs><mask id="walls" mask-type="alpha">${walls}</mask>${gradient('night', '#7657D6', '#D9B8F8', -30)}</defs>${stars(
    [
      [96, 40, 2.5],
      [236, 62, 3],
      [332, 34, 3],
      [470, 60, 4],
      [486, 232, 3],
    ],
  )}${glow(424, 226, 190, '#FFD9A0', 0.75)}${dot(424, 222, 62, '#FFF1CC')}<g transform="translate(${x} ${y})">${walls}<g mask="url(#walls)" style="mix-blend-mode:multiply"><rect width="${side}" height="${side}" fill="url(#night)"/></g><g fill="#FFD98A">${inside}</g></g><path d="M150 378C230 344 300 336 372 342S470 330 502 318V378Z" fill="#1F1450"/>`;
}

/** Somebody without a window around them, down to the shoulders. */
const peeking = (name: Name, x: number, side: number, height: number, turned = false): string =>
  `<g transform="translate(${x} ${height - side * 0.94})${turned ? ` translate(${side} 0) scale(-1 1)` : ''}"><image href="${bustOf(name)}" width="${side}" height="${side}"/></g>`;

const pair = (height: number): string =>
  `${glow(396, height - 50, 190, '#FFC2A0', 0.85)}${peeking('tom', 366, 150, height, true)}${peeking('ivy', 282, 142, height)}${object('red-heart', 470, height - 142, 38)}`;
const planet = (height: number): string =>
  `<defs><linearGradient id="tail"><stop stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#fff" stop-opacity=".9"/></linearGradient></defs>${glow(408, height - 84, 180, '#E07AE8', 0.6)}${stars(
    [
      [276, height - 70, 3],
      [312, height - 36, 4],
      [330, height - 128, 2.5],
      [388, height - 208, 3],
      [478, height - 186, 4],
      [484, height - 36, 3],
    ],
  )}<path d="M262 ${height - 190}L330 ${height - 216}" stroke="url(#tail)" stroke-width="4" stroke-linecap="round"/>${object('ringed-planet', 408, height - 82, 150)}<path d="M190 ${height}C270 ${height - 34} 340 ${height - 30} 400 ${height - 14}S480 ${height - 22} 502 ${height - 34}V${height}Z" fill="#3B4CA8" opacity=".55"/>`;

const PARTY: Size = { width: 1029, height: 198 };
/** People who talk to each other, on the card that takes the whole line. */
const party = ({ height }: Size): string =>
  `${dot(860, height, 170, '#fff', 0.18)}${peeking('zoe', 676, 138, height)}${peeking('leo', 790, 150, height)}${peeking('ann', 904, 138, height, true)}`;

/** A photo of somebody with a white edge, as it hangs on the wall. */
const pinned = (name: Name, x: number, y: number, turn: number): string =>
  `<g transform="rotate(${turn} ${x} ${y})"><rect x="${x - 60}" y="${y - 66}" width="120" height="148" rx="14" fill="#1D0B45" opacity=".28"/><rect x="${x - 62}" y="${y - 72}" width="124" height="148" rx="14" fill="#fff"/>${snapshot(name, x - 52, y - 62, 104)}<rect x="${x - 30}" y="${y + 54}" width="60" height="9" rx="4.5" fill="#D9D4FA"/></g>`;
const BULBS = ['#FFD98A', '#FF9FC4', '#9FE0FF'] as const;
/** A string of lamps, each with its light. */
const lamps = (places: readonly (readonly [x: number, y: number])[]): string => {
  const [first, ...others] = places.map((place) => place.join(' '));
  return `<path d="M${first}L${others.join('L')}" fill="none" stroke="#fff" stroke-opacity=".45" stroke-width="2.5" stroke-linejoin="round"/>${places
    .map(([x, y], at) => {
      const colour = BULBS[at % BULBS.length] ?? BULBS[0];
      return `${dot(x, y + 8, 18, colour, 0.28)}${dot(x, y + 8, 7, colour)}`;
    })
    .join('')}`;
};
const wall = (height: number): string =>
  height > LOW
    ? `${glow(330, height - 60, 250, '#F58AD8', 0.55)}${lamps([
        [196, 176],
        [258, 190],
        [322, 190],
        [386, 176],
        [446, 150],
        [506, 112],
      ])}${pinned('leo', 180, height - 62, -9)}${pinned('zoe', 420, height - 74, 9)}${pinned('mia', 300, height - 84, -1)}`
    : `${glow(400, height - 30, 170, '#F58AD8', 0.55)}${pinned('zoe', 432, height - 54, 8)}${pinned('mia', 348, height - 22, -8)}`;

export const HOME: Readonly<Record<string, OwnPicture>> = {
  home_new_talvine_2: on(HIGH, castle),
  home_new_match: on(LOW, () => pair(LOW)),
  home_new_match_new: on(420, () => pair(420)),
  home_new_star: on(LOW, () => planet(LOW)),
  home_new_star_new: on(198, () => planet(198)),
  home_new_expand: on(HIGH, () => wall(HIGH)),
  home_new_expand_new: on(198, () => wall(198)),
  home_new_tabparty: { size: [PARTY.width, PARTY.height], draw: () => party(PARTY) },
};
