/*
 * Composes six SVG pictures from gems, coins, glints, a pouch and a chest. Each entry gives scene
 * the half-width of its shadow and a function that returns its shapes; scene puts the shared
 * gradients, the light and the shadow before them. SVG paints in document order, so the order of
 * the joined strings decides what covers what. The pouch, chest and lid refer to gradients that
 * scene defines and depend on being drawn inside it.
 */
import { gradient, object } from '../look';
import type { OwnPicture } from './own';
import { dot } from './people';

/** What the packages of diamonds look like: each is clearly more than the one before. */

const [WIDTH, HEIGHT] = [300, 230];
/**
 * The shadow is centred 4 below this, at 200, which is also the bottom edge of the chest.
 */
const FLOOR = 196;
type Gem = readonly [x: number, y: number, size: number, turn?: number];

/**
 * The gem is centred on x and y and turns around that same point, so its angle can change without
 * moving it.
 */
const gem = ([x, y, size, turn = 0]: Gem): string =>
  `<g transform="rotate(${turn} ${x} ${y})">${object('gem-stone', x, y, size)}</g>`;
const gems = (places: readonly Gem[]): string => places.map(gem).join('');
const coin = (x: number, y: number, size = 44): string => object('coin', x, y, size);
/**
 * A star with four points at distance r from the centre; the centre is the control point of each
 * curve, which pulls the sides inwards.
 */
const glint = (x: number, y: number, r: number): string =>
  `<path d="M${x} ${y - r}Q${x} ${y} ${x + r} ${y}Q${x} ${y} ${x} ${y + r}Q${x} ${y} ${x - r} ${y}Q${x} ${y} ${x} ${y - r}Z" fill="#fff"/>`;

/** The light behind the diamonds and their shadow on the ground grow with them. */
const scene = (spread: number, draw: () => string): OwnPicture => ({
  size: [WIDTH, HEIGHT],
  // The light reaches 40 further than the shadow but at most 114, which keeps it inside the
  // picture: around y 116 it then spans 2 to 230. A spread of 46 gives 86, while 78 would give 118
  // and is cut to 114.
  draw: () =>
    `<defs><radialGradient id="light"><stop stop-color="#8FD0FF" stop-opacity=".6"/><stop offset="1" stop-color="#8FD0FF" stop-opacity="0"/></radialGradient>${gradient('bag', '#9C8BFF', '#5F4FD0', 90)}${gradient('fold', '#B9ACFF', '#7F6FE8', 90)}${gradient('wood', '#C97F45', '#8A4B22', 90)}${gradient('lid', '#DB9455', '#A35E2C', 90)}${gradient('gold', '#FFE28A', '#F2A93B', 90)}</defs><circle cx="150" cy="116" r="${Math.min(spread + 40, 114)}" fill="url(#light)"/><ellipse cx="150" cy="${FLOOR + 4}" rx="${spread}" ry="9" fill="#4B3FA8" opacity=".16"/>${draw()}`,
});

const pouch = (): string =>
  `<path d="M88 118C54 152 60 198 96 202H204C240 198 246 152 212 118Z" fill="url(#bag)"/><path d="M80 92Q96 112 92 124H208Q204 112 220 92Q196 104 184 92Q168 104 150 94Q132 104 116 92Q104 104 80 92Z" fill="url(#fold)"/><rect x="86" y="114" width="128" height="15" rx="7.5" fill="url(#gold)"/><path d="M84 150Q82 180 104 188" fill="none" stroke="#fff" stroke-opacity=".35" stroke-width="7" stroke-linecap="round"/>`;

const chest = (): string =>
  `<path d="M52 130H248V186A14 14 0 0 1 234 200H66A14 14 0 0 1 52 186Z" fill="url(#wood)"/><rect x="46" y="122" width="208" height="17" rx="8.5" fill="url(#gold)"/>${[84, 204].map((x) => `<rect x="${x}" y="138" width="13" height="62" fill="url(#gold)"/>`).join('')}<rect x="132" y="130" width="36" height="36" rx="10" fill="url(#gold)"/>${dot(150, 145, 5.5, '#8A4B22')}<rect x="147.5" y="146" width="5" height="11" rx="2.5" fill="#8A4B22"/>`;
/**
 * Has to come before the gems, so that they lie in front of its dark inside; the chest follows
 * them and covers their lower parts.
 */
const lid = (): string =>
  `<path d="M58 96Q58 26 150 26T242 96L232 112H68Z" fill="url(#lid)"/><path d="M74 98Q76 44 150 44T226 98Z" fill="#6E3A18"/><path d="M58 96Q58 26 150 26T242 96" fill="none" stroke="url(#gold)" stroke-width="10" stroke-linecap="round"/>`;

export const DIAMONDS: Readonly<Record<string, OwnPicture>> = {
  diamonds_1: scene(46, () => gem([150, 138, 116]) + glint(206, 92, 14)),
  diamonds_2: scene(
    78,
    () =>
      gems([
        [108, 154, 88, -9],
        [188, 150, 98, 8],
      ]) + glint(232, 108, 13),
  ),
  diamonds_3: scene(
    92,
    () =>
      gems([
        [150, 96, 88],
        [98, 156, 90, -10],
        [202, 156, 90, 10],
      ]) + glint(206, 74, 14),
  ),
  diamonds_4: scene(
    112,
    () =>
      gems([
        [150, 66, 78, 5],
        [108, 110, 82, -8],
        [194, 110, 82, 9],
        [66, 160, 82, -14],
        [234, 160, 82, 14],
        [150, 156, 92],
      ]) +
      glint(212, 52, 14) +
      glint(60, 96, 9),
  ),
  diamonds_5: scene(
    118,
    () =>
      gems([
        [116, 76, 72, -14],
        [184, 76, 72, 14],
        [150, 58, 80],
      ]) +
      pouch() +
      gems([
        [58, 176, 62, -12],
        [244, 172, 70, 12],
      ]) +
      coin(206, 190, 40) +
      glint(222, 52, 14) +
      glint(76, 66, 9),
  ),
  diamonds_6: scene(
    128,
    () =>
      lid() +
      gems([
        [92, 104, 66, -12],
        [208, 104, 66, 12],
        [122, 82, 70, -6],
        [180, 82, 70, 6],
        [150, 98, 84],
      ]) +
      chest() +
      gems([
        [38, 182, 58, -12],
        [262, 180, 62, 12],
      ]) +
      coin(78, 196, 38) +
      coin(222, 197, 36) +
      glint(244, 40, 15) +
      glint(52, 54, 10),
  ),
};
