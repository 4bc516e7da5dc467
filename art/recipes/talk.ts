import { object } from '../look';
import { CANDLELIGHT, lantern } from './lantern';
import type { OwnPicture } from './own';
import { dot } from './people';

/**
 * The place where two people talk: the shore of a lake in the evening. The closer they are, the more there is on it. The
 * upper half is calm, as messages lie over it; the lowest eighth is behind the message field.
 */
type Thing = readonly [name: string, x: number, foot: number, size: number];
interface Shore {
  things: readonly Thing[];
  /** Drawn behind the things. */
  behind?: string;
  /** How many lanterns rise over the lake. */
  lanterns: number;
}

const LANTERNS = [
  [232, 860, 50],
  [398, 742, 34],
  [96, 700, 28],
  [540, 884, 26],
  [650, 706, 40],
  [300, 560, 20],
  [478, 600, 18],
  [160, 520, 16],
  [694, 540, 20],
  [578, 470, 14],
  [52, 430, 14],
  [372, 430, 12],
] as const;

const WIDTH = 750;
const HEIGHT = 1624;
const WATER = 1010;
const SUN = 300;

const sky =
  '<linearGradient id="sky" x2="0" y2="1"><stop stop-color="#1F1753"/><stop offset=".3" stop-color="#37297F"/><stop offset=".6" stop-color="#5E3FA6"/><stop offset=".8" stop-color="#A05BB4"/><stop offset=".92" stop-color="#E78FA8"/><stop offset="1" stop-color="#FFC09C"/></linearGradient>';
const lake =
  '<linearGradient id="lake" x2="0" y2="1"><stop stop-color="#E79AAE"/><stop offset=".28" stop-color="#9A62B6"/><stop offset="1" stop-color="#40308C"/></linearGradient>';
const light =
  '<radialGradient id="dusk"><stop stop-color="#FFE3B8" stop-opacity=".95"/><stop offset="1" stop-color="#FFC2A8" stop-opacity="0"/></radialGradient>';

/** Things in the evening are darker than their drawings. */
const night =
  '<filter id="night"><feFlood flood-color="#3A1F86" flood-opacity=".26"/><feComposite in2="SourceAlpha" operator="in"/><feMerge><feMergeNode in="SourceGraphic"/><feMergeNode/></feMerge></filter>';

const stars = Array.from({ length: 64 }, (_none, at) => {
  const [x, y] = [(at * 197.3) % WIDTH, 20 + ((at * 131.7) % 640)];
  return dot(x, y, 1 + (at % 4) * 0.5, '#fff', 0.75 - y / 1100);
}).join('');
/** The light of the horizon on the waves. */
const waves = Array.from({ length: 15 }, (_none, at) => {
  const wide = 60 + ((at * 83) % 130) * (1 - at / 20);
  return `<rect x="${SUN - wide / 2 + ((at * 37) % 46) - 23}" y="${WATER + 9 + at * 13}" width="${wide}" height="${3 + at * 0.2}" rx="2" fill="#FFE9C8" opacity="${0.7 - at * 0.04}"/>`;
}).join('');
const hills = `<path d="M0 ${WATER}V930C70 900 120 872 190 900S300 968 380 946 520 846 600 866 710 920 750 896V${WATER}Z" fill="#9C62B4"/><path d="M0 ${WATER}V968C90 940 160 960 240 980S420 1000 500 978 660 930 750 956V${WATER}Z" fill="#7A4DA6"/>`;
const shore =
  '<path d="M0 1290C120 1262 230 1268 350 1246S600 1150 750 1146V1624H0Z" fill="#3C2B7C"/><path d="M0 1290C120 1262 230 1268 350 1246S600 1150 750 1146" fill="none" stroke="#FFC9C0" stroke-opacity=".35" stroke-width="3"/><path d="M0 1384C180 1330 420 1372 750 1290V1624H0Z" fill="#2B2063"/>';

/** A tent with a lamp inside. */
const tent =
  '<defs><linearGradient id="cloth" x2="1" y2="1"><stop stop-color="#F7A072"/><stop offset="1" stop-color="#B2486F"/></linearGradient><linearGradient id="side" x2="1" y2="1"><stop stop-color="#9A4A86"/><stop offset="1" stop-color="#5A3180"/></linearGradient><linearGradient id="lamp" x2="0" y2="1"><stop stop-color="#FFE9AE"/><stop offset="1" stop-color="#FFB25E"/></linearGradient></defs><circle cx="520" cy="1200" r="190" fill="url(#candle)" opacity=".7"/><ellipse cx="560" cy="1252" rx="150" ry="14" fill="#1B1348" opacity=".5"/><path d="M516 1118L624 1108Q634 1107 640 1116L704 1238L618 1250Z" fill="url(#side)"/><path d="M508 1122Q516 1110 524 1122L620 1244Q624 1252 614 1252H430Q420 1252 424 1244Z" fill="url(#cloth)"/><path d="M516 1150Q548 1200 560 1252H476Q494 1200 516 1150Z" fill="url(#lamp)"/>';
/** Evening air over the horizon and the far shore. */
const haze =
  '<linearGradient id="haze" x2="0" y2="1"><stop stop-color="#F0A3B0" stop-opacity="0"/><stop offset=".5" stop-color="#EDA0AE"/><stop offset="1" stop-color="#E79AAE" stop-opacity="0"/></linearGradient>';
/** Words come first: the scene is dimmer than they are. */
const dim = `<rect width="${WIDTH}" height="${HEIGHT}" fill="#1F1558" opacity=".24"/>`;

const place = ({ things, lanterns, behind = '' }: Shore): OwnPicture => ({
  size: [WIDTH, HEIGHT],
  draw: () => {
    const stands = things.map(
      ([name, x, foot, size]) =>
        `<ellipse cx="${x}" cy="${foot}" rx="${size * 0.5}" ry="${size * 0.07}" fill="#1B1348" opacity=".5"/><g filter="url(#night)">${object(name, x, foot - size * 0.46, size)}</g>${name === 'fire' ? `<circle cx="${x}" cy="${foot - size * 0.4}" r="${size * 1.7}" fill="url(#candle)" opacity=".75"/>` : ''}`,
    );
    const rising = LANTERNS.slice(0, lanterns).map(([x, y, size]) => lantern(x, y, size, 0.95));
    return `<defs>${CANDLELIGHT}${sky}${lake}${light}${night}${haze}</defs><rect width="${WIDTH}" height="${WATER}" fill="url(#sky)"/>${stars}<ellipse cx="${SUN}" cy="${WATER - 20}" rx="330" ry="200" fill="url(#dusk)"/>${hills}<rect y="${WATER}" width="${WIDTH}" height="${HEIGHT - WATER}" fill="url(#lake)"/>${waves}<rect y="${WATER - 60}" width="${WIDTH}" height="120" fill="url(#haze)"/>${shore}${behind}${stands.join('')}${dim}${rising.join('')}`;
  },
});

export const TALK: Readonly<Record<string, OwnPicture>> = {
  talk_place_1: place({ things: [['sailboat', 204, 1130, 130]], lanterns: 1 }),
  talk_place_2: place({
    things: [
      ['evergreen-tree', 716, 1182, 132],
      ['fire', 372, 1296, 74],
    ],
    behind: tent,
    lanterns: 4,
  }),
  talk_place_3: place({
    things: [
      ['evergreen-tree', 694, 1180, 180],
      ['house-with-garden', 556, 1256, 270],
      ['fire', 372, 1296, 74],
    ],
    lanterns: 8,
  }),
  talk_place_4: place({
    things: [
      ['ferris-wheel', 640, 1196, 300],
      ['castle', 450, 1270, 260],
      ['fire', 268, 1306, 70],
    ],
    lanterns: 12,
  }),
};
