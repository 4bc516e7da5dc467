import { glyph, object } from '../look';
import type { Picture } from './ui';

const SIZE = { width: 140, height: 140 };
const INK = '#3B3350';

type Eyes = keyof typeof EYES;
type Mouth = keyof typeof MOUTHS;
type Move = keyof typeof MOVES;
interface Mood {
  eyes?: Eyes;
  mouth?: Mouth;
  move?: Move;
  /** An object beside the animal. */
  beside?: string;
}

const stroke = (path: string, width = 4, colour = INK) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
/** Draws the same on both sides of the face, mirrored on the right. */
const pair = (left: string) => `${left}<g transform="matrix(-1 0 0 1 140 0)">${left}</g>`;
const dot =
  '<ellipse cx="51" cy="78" rx="5" ry="6.5" fill="#3B3350"/><circle cx="49.4" cy="75.4" r="1.8" fill="#fff"/>';
const drop = (x: number, y: number) =>
  `<path d="M${x} ${y}c5 7 7 10 7 13a7 7 0 0 1-14 0c0-3 2-6 7-13z" fill="#7CC4FF"/>`;

const EYES = {
  dots: pair(dot),
  happy: pair(stroke('M44 80Q51 70 58 80')),
  closed: pair(stroke('M44 76Q51 84 58 76')),
  flat: pair(stroke('M44 78H58')),
  wide: pair(
    '<circle cx="51" cy="77" r="10" fill="#fff" stroke="#3B3350" stroke-width="3"/><circle cx="51" cy="77" r="4" fill="#3B3350"/>',
  ),
  up: pair(
    '<circle cx="51" cy="77" r="9" fill="#fff" stroke="#3B3350" stroke-width="3"/><circle cx="51" cy="72" r="4" fill="#3B3350"/>',
  ),
  sad: pair(`${dot}${stroke('M42 68L56 63', 3.5)}`),
  angry: pair(`${dot}${stroke('M42 63L57 69', 4)}`),
  tears: pair(`${stroke('M44 80Q51 72 58 80')}${drop(49, 86)}`),
  love: pair(
    '<path d="M51 88c-16-10-10-21-4-20 2 0 3.400 1.500 4 3 .6-1.500 2-3 4-3 6-1 12 10-4 20z" fill="#FF6A88"/>',
  ),
  wink: `${dot}${stroke('M82 80Q89 72 96 80')}`,
  dizzy: pair(stroke('M45 72L57 84M57 72L45 84')),
  sly: pair(`${stroke('M43 74H59')}<path d="M46 76H58a6 7 0 0 1-12 0z" fill="#3B3350"/>`),
};

const MOUTHS = {
  cat: stroke('M61 95Q65.500 101 70 95Q74.500 101 79 95', 3.5),
  open: '<path d="M58 94H82Q81 111 70 111Q59 111 58 94Z" fill="#A8435E"/><path d="M63 106Q70 100 77 106Q74 111 70 111Q66 111 63 106Z" fill="#FF9DB0"/>',
  frown: stroke('M61 102Q70 93 79 102', 3.5),
  flat: stroke('M63 99H77', 3.5),
  round: '<ellipse cx="70" cy="101" rx="6" ry="7" fill="#A8435E"/>',
  tongue: `<path d="M66 97H78V104a6 6 0 0 1-12 0Z" fill="#FF9DB0"/>${stroke('M59 96Q70 102 81 96', 3.5)}`,
  wave: stroke('M58 100L63 96L68 100L73 96L78 100L82 97', 3.5),
  smirk: stroke('M62 99Q73 102 80 94', 3.5),
};

/** The position of the head during a movement. */
const MOVES = {
  hop: (phase: number) => `translate(0 ${-phase * 4})`,
  tilt: (phase: number) => `rotate(${phase * 6 - 6} 70 110)`,
  shake: (phase: number) => `translate(${phase * 4 - 4} 0)`,
  nod: (phase: number) =>
    `translate(0 ${phase * 3}) translate(70 110) scale(1 ${1 - phase * 0.03}) translate(-70 -110)`,
};

/** By the last three letters of a sticker's code. */
const MOODS: Readonly<Record<string, Mood>> = {
  ang: { eyes: 'angry', mouth: 'frown', move: 'shake', beside: 'anger-symbol' },
  atv: { eyes: 'wide', mouth: 'cat', beside: 'light-bulb' },
  ayt: { eyes: 'wide', mouth: 'round', beside: 'telephone-receiver' },
  bet: { eyes: 'sly', mouth: 'smirk', beside: 'game-die' },
  btu: { eyes: 'happy', mouth: 'open', move: 'shake', beside: 'bone' },
  bwk: { eyes: 'dizzy', mouth: 'wave', beside: 'hammer' },
  bye: { eyes: 'happy', mouth: 'cat', move: 'tilt', beside: 'waving-hand' },
  cis: { eyes: 'flat', mouth: 'cat', beside: 'sunglasses' },
  com: { eyes: 'happy', mouth: 'open', beside: 'backhand-index-pointing-down' },
  coy: { eyes: 'closed', mouth: 'cat', move: 'tilt', beside: 'hot-beverage' },
  cry: { eyes: 'tears', mouth: 'frown', move: 'shake' },
  cut: { eyes: 'dots', mouth: 'cat', move: 'tilt', beside: 'cherry-blossom' },
  dis: { eyes: 'sad', mouth: 'frown', beside: 'broken-heart' },
  dlk: { eyes: 'flat', mouth: 'frown', beside: 'thumbs-down' },
  ept: { eyes: 'up', mouth: 'flat', beside: 'fork-and-knife' },
  evi: { eyes: 'sly', mouth: 'open', beside: 'fire' },
  fec: { eyes: 'love', mouth: 'cat', beside: 'kiss-mark' },
  frt: { eyes: 'closed', mouth: 'smirk', beside: 'dashing-away' },
  gdn: { eyes: 'closed', mouth: 'cat', beside: 'crescent-moon' },
  gig: { eyes: 'happy', mouth: 'tongue', move: 'shake' },
  glo: { eyes: 'sad', mouth: 'wave', beside: 'cloud-with-rain' },
  gls: { eyes: 'happy', mouth: 'open', beside: 'clinking-glasses' },
  goo: { eyes: 'happy', mouth: 'cat', beside: 'thumbs-up' },
  hdh: { eyes: 'dizzy', mouth: 'frown', move: 'tilt', beside: 'dizzy' },
  heh: { eyes: 'sly', mouth: 'smirk', move: 'shake' },
  hlo: { eyes: 'dots', mouth: 'open', move: 'tilt', beside: 'waving-hand' },
  hpy: { eyes: 'happy', mouth: 'open', beside: 'party-popper' },
  hug: { eyes: 'happy', mouth: 'cat', move: 'tilt', beside: 'red-heart' },
  hum: { eyes: 'closed', mouth: 'round', move: 'tilt', beside: 'musical-notes' },
  idf: { eyes: 'flat', mouth: 'flat', move: 'nod' },
  imd: { eyes: 'dizzy', mouth: 'tongue', beside: 'skull' },
  iou: { eyes: 'wide', mouth: 'frown', beside: 'money-with-wings' },
  isp: { eyes: 'up', mouth: 'flat', beside: 'magnifying-glass-tilted-left' },
  lct: { eyes: 'love', mouth: 'tongue', beside: 'poultry-leg' },
  lic: { eyes: 'happy', mouth: 'tongue', move: 'nod', beside: 'lollipop' },
  lol: { eyes: 'tears', mouth: 'open', move: 'shake' },
  lsy: { eyes: 'flat', mouth: 'wave', move: 'nod' },
  mad: { eyes: 'angry', mouth: 'wave', move: 'shake', beside: 'fire' },
  msy: { eyes: 'dizzy', mouth: 'wave', beside: 'tornado' },
  nau: { eyes: 'wink', mouth: 'tongue', move: 'tilt' },
  nod: { eyes: 'happy', mouth: 'cat', move: 'nod', beside: 'ok-hand' },
  olk: { eyes: 'wide', mouth: 'cat', beside: 'popcorn' },
  pad: { eyes: 'closed', mouth: 'cat', move: 'nod', beside: 'raised-hand' },
  paw: { eyes: 'dots', mouth: 'open', beside: 'paw-prints' },
  pde: { eyes: 'closed', mouth: 'smirk', beside: 'crown' },
  pry: { eyes: 'closed', mouth: 'flat', move: 'nod', beside: 'folded-hands' },
  puh: { eyes: 'angry', mouth: 'round', beside: 'dashing-away' },
  roe: { eyes: 'up', mouth: 'flat', move: 'tilt' },
  rub: { eyes: 'happy', mouth: 'cat', move: 'shake', beside: 'sparkling-heart' },
  ruh: { eyes: 'angry', mouth: 'open', move: 'shake', beside: 'rocket' },
  sad: { eyes: 'sad', mouth: 'frown', move: 'nod' },
  sfs: { eyes: 'love', mouth: 'open', beside: 'star' },
  shh: { eyes: 'dots', mouth: 'round', beside: 'muted-speaker' },
  shy: { eyes: 'closed', mouth: 'wave', move: 'tilt', beside: 'two-hearts' },
  sip: { eyes: 'closed', mouth: 'round', move: 'nod', beside: 'bubble-tea' },
  slp: { eyes: 'closed', mouth: 'round', move: 'nod', beside: 'zzz' },
  sly: { eyes: 'sly', mouth: 'smirk', move: 'tilt' },
  sml: { eyes: 'happy', mouth: 'cat', beside: 'sun' },
  snc: { eyes: 'happy', mouth: 'smirk', move: 'shake' },
  sph: { eyes: 'flat', mouth: 'wave', beside: 'sweat-droplets' },
  spr: { eyes: 'wide', mouth: 'round', beside: 'double-exclamation-mark' },
  sry: { eyes: 'sad', mouth: 'cat', move: 'nod', beside: 'bouquet' },
  swm: { eyes: 'happy', mouth: 'open', beside: 'water-wave' },
  tfl: { eyes: 'tears', mouth: 'cat', beside: 'sparkling-heart' },
  thg: { eyes: 'up', mouth: 'smirk', move: 'tilt', beside: 'thought-balloon' },
  tlw: { eyes: 'happy', mouth: 'tongue', beside: 'wrapped-gift' },
  toc: { eyes: 'wink', mouth: 'cat', beside: 'index-pointing-at-the-viewer' },
  trm: { eyes: 'wide', mouth: 'wave', move: 'shake', beside: 'snowflake' },
  why: { eyes: 'up', mouth: 'round', beside: 'red-question-mark' },
  wik: { eyes: 'wink', mouth: 'smirk', move: 'tilt', beside: 'sparkles' },
  wrg: { eyes: 'sad', mouth: 'wave', beside: 'broken-heart' },
};

const catEars = (fur: string, inside: string) =>
  pair(
    `<path d="M30 66L33 28Q34 23 39 26L64 44Z" fill="${fur}" stroke="${fur}" stroke-width="4" stroke-linejoin="round"/><path d="M38 52L40 36L52 45Z" fill="${inside}" stroke="${inside}" stroke-width="4" stroke-linejoin="round"/>`,
  );
const whiskers = pair(stroke('M29 88L16 85M29 94L17 96', 2.5, '#B9A9C9'));
const head = (fur: string) => `<ellipse cx="70" cy="83" rx="46" ry="40" fill="${fur}"/>`;
const nose =
  '<path d="M66 88H74L70 92.500Z" fill="#E0708C" stroke="#E0708C" stroke-width="2" stroke-linejoin="round"/>';
const cheeks = pair('<ellipse cx="39" cy="92" rx="7" ry="4.500" fill="#FF9DB0" opacity="0.55"/>');

/** The animals, by the first letter of the code. */
const ANIMALS: Readonly<Record<string, string>> = {
  s: `${catEars('#E9E3F8', '#FFC9D8')}${head('#F3EFFC')}<path d="M52 46Q70 40 88 46Q84 62 70 62Q56 62 52 46Z" fill="#CFC3EC"/>${whiskers}${nose}`,
  c: `${catEars('#FFAE5C', '#FFD9C0')}${head('#FFBC70')}${stroke('M70 45V58M58 47L60 57M82 47L80 57', 5, '#F08A3C')}<ellipse cx="70" cy="101" rx="22" ry="17" fill="#FFF1DF"/>${whiskers}${nose}`,
  d: `${head('#F8DFC0')}${pair('<path d="M44 46Q20 40 17 66Q16 92 27 96Q38 92 40 68Z" fill="#B47B52"/>')}<ellipse cx="70" cy="100" rx="23" ry="18" fill="#FFF6EA"/><ellipse cx="70" cy="89" rx="7" ry="5" fill="${INK}"/>`,
};

export function drawSticker(code: string): Picture {
  const { eyes = 'dots', mouth = 'cat', move = 'hop', beside } = MOODS[code.slice(1)] ?? {};
  const face = `${ANIMALS[code[0] ?? '']}${cheeks}${EYES[eyes]}${MOUTHS[mouth]}`;
  const frames = [0, 1, 2, 1].map((phase) => {
    const thing = beside
      ? object(beside, 116, 30 + phase * 3, 40)
      : glyph('sparkle', 118, 26 + phase * 3, 20, '#C9C3F5', 'fill');
    return `<g transform="${MOVES[move](phase)}">${face}</g>${thing}`;
  });
  return { ...SIZE, frames };
}
