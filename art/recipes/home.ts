import { object } from '../look';
import type { Size } from '../render';
import type { OwnPicture } from './own';
import { dot, faceOf, type Name, person } from './people';

/** What lies on the cards of the first tab, over the card's colours: the upper left is free for words. */

const WIDTH = 502;
const [LOW, HIGH] = [240, 378];
const on = (height: number, draw: () => string): OwnPicture => ({ size: [WIDTH, height], draw });

const stars = (places: readonly (readonly [x: number, y: number, r: number])[]): string =>
  places.map(([x, y, r]) => dot(x, y, r, '#fff', 0.8)).join('');

/** Two towers and a gate with lit windows, before a large moon. */
function castle(): string {
  const wall = '#2A1B5E';
  const side = '#3A2878';
  const tower = (x: number, top: number, width: number, colour: string): string =>
    `<path d="M${x} 400V${top}h${width}V400Z" fill="${colour}"/><path d="M${x - 7} ${top + 2}L${x + width / 2} ${top - width * 1.25}L${x + width + 7} ${top + 2}Z" fill="#F2688F"/><path d="M${x + width / 2} ${top - width * 1.25}L${x + width + 7} ${top + 2}H${x + width / 2}Z" fill="#C9457A"/>`;
  const windows = [
    [304, 246],
    [352, 196],
    [352, 238],
    [432, 226],
    [432, 268],
  ]
    .map(([x, y]) => `<rect x="${x}" y="${y}" width="12" height="20" rx="6" fill="#FFD98A"/>`)
    .join('');
  const flag = (x: number, y: number): string =>
    `<path d="M${x} ${y}v-26l24 8l-24 9" fill="#FFD98A" stroke="#FFD98A" stroke-width="3" stroke-linejoin="round"/>`;
  const merlons = [372, 390, 408].map((x) => `<rect x="${x}" y="262" width="11" height="14" fill="${side}"/>`).join('');
  return `<defs><radialGradient id="moon"><stop stop-color="#FFE9B8" stop-opacity=".7"/><stop offset="1" stop-color="#FFB58A" stop-opacity="0"/></radialGradient></defs><g transform="translate(126 98) scale(.72)"><circle cx="408" cy="190" r="150" fill="url(#moon)"/>${dot(408, 190, 66, '#FFF1CC')}${flag(358, 124)}${flag(438, 158)}${tower(288, 232, 44, side)}${tower(336, 180, 44, wall)}<rect x="366" y="274" width="60" height="126" fill="${side}"/>${merlons}${tower(416, 212, 44, wall)}${windows}<path d="M382 400V328a14 14 0 0 1 28 0V400Z" fill="#FFB66B"/></g><path d="M150 378C230 340 300 334 372 342S470 330 502 318V378Z" fill="#1F1450"/>`;
}

/** Somebody without a window around them, who looks in from below the edge. */
const peeking = (name: Name, x: number, side: number, height: number, turned = false): string =>
  `<g transform="translate(${x} ${height - side * 0.94})${turned ? ` translate(${side} 0) scale(-1 1)` : ''}"><image href="${faceOf(name)}" width="${side}" height="${side}"/></g>`;

const pair = (height: number): string =>
  `${dot(420, height - 10, 128, '#fff', 0.16)}${peeking('ivy', 292, 124, height)}${peeking('tom', 378, 124, height, true)}${object('red-heart', 468, height - 134, 40)}`;
const planet = (height: number): string =>
  `${dot(418, height - 76, 104, '#fff', 0.14)}${stars([
    [300, height - 40, 4],
    [388, height - 202, 3],
    [466, height - 190, 4],
    [272, height - 96, 2.5],
    [484, height - 40, 3],
  ])}${object('ringed-planet', 418, height - 76, 128)}`;

const PARTY: Size = { width: 1029, height: 198 };
/** People who talk to each other, on the card that takes the whole line. */
const party = ({ height }: Size): string =>
  `${dot(860, height, 170, '#fff', 0.18)}${peeking('zoe', 676, 138, height)}${peeking('leo', 790, 150, height)}${peeking('ann', 904, 138, height, true)}`;

/** A card about somebody, as they hang on the wall. */
const pinned = (name: Name, x: number, y: number, turn: number): string =>
  `<g transform="rotate(${turn} ${x} ${y})"><rect x="${x - 62}" y="${y - 74}" width="124" height="152" rx="20" fill="#fff"/>${person(name, x, y - 16, 44, 0)}<rect x="${x - 34}" y="${y + 42}" width="68" height="10" rx="5" fill="#D9D4FA"/></g>`;
const wall = (height: number): string =>
  height > LOW
    ? `${dot(330, height, 210, '#fff', 0.12)}${pinned('leo', 190, height - 72, -10)}${pinned('zoe', 412, height - 78, 10)}${pinned('mia', 300, height - 96, 0)}`
    : `${dot(420, height, 150, '#fff', 0.14)}${pinned('zoe', 432, height - 54, 8)}${pinned('mia', 348, height - 22, -8)}`;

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

const PLAYERS: Readonly<Record<string, readonly [Name, Name]>> = { nhwc: ['ann', 'ben'], wzq: ['zoe', 'leo'] };
/** Two people who play a game, whose sign is in front of them; the left half is free for the game's name. */
export function players(game: string, { height }: Size, sign: (x: number, y: number, side: number) => string): string {
  const [one, two] = PLAYERS[game] ?? ['mia', 'tom'];
  const y = height / 2 - 6;
  return `${person(two, 438, y, 50, 5)}${person(one, 362, y, 50, 5)}${dot(400, y + 44, 40, '#fff')}${sign(400, y + 44, 58)}`;
}
