import { object } from '../look';
import type { Picture } from './ui';

/** In texts they are only 30 points wide: what tells the feeling has to fill the face. */
const SIZE = { width: 140, height: 140 };
const INK = '#3B2A3A';

type Eyes = keyof typeof EYES;
type Mouth = keyof typeof MOUTHS;
type Move = keyof typeof MOVES;
interface Mood {
  eyes?: Eyes;
  mouth?: Mouth;
  /** The colour of the face. */
  tint?: keyof typeof TINTS;
  /** What lies on the face. */
  over?: keyof typeof OVER;
  move?: Move;
  /** An object in front of the animal. */
  holds?: string;
  /** A sign above it. */
  above?: string;
}

const stroke = (path: string, width = 7, colour = INK) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
/** Draws the same on both sides of the face, mirrored on the right. */
const pair = (left: string) => `${left}<g transform="matrix(-1 0 0 1 140 0)">${left}</g>`;
const dot = `<ellipse cx="44" cy="78" rx="9" ry="12" fill="${INK}"/><circle cx="41" cy="73" r="3.5" fill="#fff"/>`;
const ball = (pupil: string) => `<circle cx="43" cy="74" r="17" fill="#fff" stroke="${INK}" stroke-width="5"/>${pupil}`;
const heart = (colour: string) =>
  `<path d="M43 96C12 76 20 54 33 55Q40 56 43 63Q46 56 53 55C66 54 74 76 43 96Z" fill="${colour}"/>`;

const EYES = {
  dots: pair(dot),
  happy: pair(stroke('M30 83Q43 61 56 83')),
  closed: pair(stroke('M30 74Q43 89 56 74')),
  flat: pair(stroke('M30 77H56')),
  wide: pair(ball(`<circle cx="43" cy="74" r="6" fill="${INK}"/>`)),
  up: pair(ball(`<circle cx="45" cy="65" r="8" fill="${INK}"/>`)),
  aside: [43, 97]
    .map((x) => `<g transform="translate(${x - 43} 0)">${ball(`<circle cx="52" cy="74" r="8" fill="${INK}"/>`)}</g>`)
    .join(''),
  moist: pair(
    `<circle cx="43" cy="77" r="18" fill="${INK}"/><circle cx="37" cy="70" r="7" fill="#fff"/><circle cx="50" cy="82" r="4" fill="#fff"/><path d="M27 86Q43 100 59 86Q56 97 43 97Q30 97 27 86Z" fill="#7CC9FF"/>`,
  ),
  sad: pair(`${dot}${stroke('M28 62L52 50', 6)}`),
  angry: pair(`${dot}${stroke('M26 52L58 68', 9)}`),
  tears: pair(`<path d="M33 82H53V128Q43 136 33 124Z" fill="#58B7FF"/>${stroke('M28 82Q43 66 58 82')}`),
  love: pair(heart('#F5365C')),
  stars: pair(
    '<path d="M43 52L50 67L66 69L54 80L57 96L43 88L29 96L32 80L20 69L36 67Z" fill="#FFE24A" stroke="#E98A00" stroke-width="4" stroke-linejoin="round"/>',
  ),
  wink: `${dot}${stroke('M108 64L86 77L108 88')}`,
  crossed: pair(stroke('M32 66L54 88M54 66L32 88', 8)),
  spirals: pair(stroke('M43 76a4 4 0 0 1 8 0a9 9 0 0 1-18 0a14 14 0 0 1 28 0', 5)),
  squeezed: pair(stroke('M30 64L54 77L30 88')),
  sly: pair(`${stroke('M27 70L59 74', 7)}<path d="M33 74H57a12 12 0 0 1-24 0z" fill="${INK}"/>`),
};

const MOUTHS = {
  cat: stroke('M50 101Q60 116 70 101Q80 116 90 101', 5.5),
  open: '<path d="M44 98H96Q95 130 70 130Q45 130 44 98Z" fill="#8E2740"/><path d="M54 122Q70 106 86 122Q80 130 70 130Q60 130 54 122Z" fill="#FF8FA6"/>',
  wail: '<path d="M50 128Q50 98 70 98Q90 98 90 128Q70 120 50 128Z" fill="#8E2740"/>',
  frown: stroke('M50 118Q70 98 90 118'),
  flat: stroke('M54 111H86'),
  round: '<ellipse cx="70" cy="113" rx="11" ry="14" fill="#8E2740"/>',
  small: '<ellipse cx="70" cy="110" rx="6" ry="7" fill="#8E2740"/>',
  tongue: `<path d="M61 106H87V122a13 13 0 0 1-26 0Z" fill="#FF7C98"/>${stroke('M74 110V121', 3, '#D9486A')}${stroke('M48 101Q70 114 92 101')}`,
  wave: stroke('M46 112L56 104L65 114L75 104L84 114L94 105', 6),
  smirk: stroke('M54 110Q80 118 92 98'),
  teeth: `<rect x="45" y="99" width="50" height="24" rx="9" fill="#fff" stroke="${INK}" stroke-width="5"/>${stroke('M47 111H93M62 101V121M78 101V121', 3)}`,
};

const TINTS = { hot: '#FF5B45', cold: '#86C2FF', ill: '#93CF62', pale: '#FFF6EC', dark: '#8289CF' };

const paw = (x: number, y: number) =>
  `<g transform="translate(${x} ${y})"><circle r="21" fill="#FFF8EE" stroke="#C98B57" stroke-width="4"/><ellipse cy="6" rx="9" ry="7" fill="#FF8FA6"/><circle cx="-10" cy="-5" r="4" fill="#FF8FA6"/><circle cy="-10" r="4" fill="#FF8FA6"/><circle cx="10" cy="-5" r="4" fill="#FF8FA6"/></g>`;
const drop = (x: number, y: number) =>
  `<path d="M${x} ${y}c11 16 15 21 15 29a15 15 0 0 1-30 0c0-8 4-13 15-29z" fill="#58B7FF" stroke="#fff" stroke-width="3"/>`;

const OVER = {
  blush: pair('<ellipse cx="28" cy="100" rx="19" ry="13" fill="#FF4F7B" opacity="0.75"/>'),
  sweat: drop(114, 24),
  tear: drop(32, 84),
  puffs: pair(
    '<path d="M22 118a11 11 0 0 1 3-21a14 14 0 0 1 24 3a10 10 0 0 1-2 19z" fill="#fff" stroke="#B9B7C9" stroke-width="3"/>',
  ),
  glasses: `${pair('<path d="M18 60H66V74Q64 94 44 94Q22 94 18 60Z" fill="#1F1B2E"/><path d="M28 66L40 66L32 82Z" fill="#fff" opacity="0.5"/>')}${stroke('M12 61H128', 7, '#1F1B2E')}`,
  horns: pair('<path d="M34 34Q14 26 20 2Q32 16 52 22Z" fill="#C3202F"/>'),
  paw: paw(112, 108),
  paws: pair(paw(28, 111)),
  hushed: paw(70, 112),
  bubble:
    '<circle cx="92" cy="104" r="16" fill="#BFE6FF" stroke="#58B7FF" stroke-width="4"/><circle cx="87" cy="98" r="4" fill="#fff"/>',
  drool: '<path d="M84 104H96V124a6 6 0 0 1-12 0z" fill="#58B7FF"/>',
};

/** The position of the head during a movement. */
const MOVES = {
  hop: (phase: number) => `translate(0 ${2 - phase * 2})`,
  tilt: (phase: number) => `rotate(${phase * 6 - 6} 70 110)`,
  shake: (phase: number) => `translate(${phase * 4 - 4} 0)`,
  nod: (phase: number) =>
    `translate(0 ${phase * 2}) translate(70 130) scale(1 ${1 - phase * 0.04}) translate(-70 -130)`,
};

/** By the last three letters of a sticker's code. */
const MOODS: Readonly<Record<string, Mood>> = {
  ang: { eyes: 'angry', mouth: 'frown', tint: 'hot', move: 'shake' },
  atv: { eyes: 'wide', mouth: 'smirk', above: 'light-bulb' },
  ayt: { eyes: 'aside', mouth: 'small', holds: 'telephone-receiver' },
  bet: { eyes: 'sly', mouth: 'smirk', holds: 'game-die' },
  btu: { eyes: 'angry', mouth: 'teeth', move: 'shake' },
  bwk: { eyes: 'crossed', mouth: 'wail', tint: 'cold', move: 'shake' },
  bye: { eyes: 'happy', mouth: 'open', over: 'paw', move: 'tilt' },
  cis: { mouth: 'flat', over: 'glasses' },
  com: { eyes: 'happy', mouth: 'open', holds: 'backhand-index-pointing-down' },
  coy: { eyes: 'closed', mouth: 'cat', move: 'tilt', holds: 'hot-beverage' },
  cry: { eyes: 'tears', mouth: 'wail', move: 'shake' },
  cut: { eyes: 'moist', mouth: 'cat', over: 'blush', move: 'tilt' },
  dis: { eyes: 'sad', mouth: 'frown', holds: 'broken-heart' },
  dlk: { eyes: 'aside', mouth: 'wave', tint: 'ill' },
  ept: { eyes: 'up', mouth: 'tongue', holds: 'fork-and-knife' },
  evi: { eyes: 'sly', mouth: 'open', over: 'horns' },
  fec: { eyes: 'love', mouth: 'open', over: 'drool' },
  frt: { eyes: 'closed', mouth: 'smirk', holds: 'dashing-away' },
  gdn: { eyes: 'closed', mouth: 'cat', above: 'crescent-moon' },
  gig: { eyes: 'squeezed', mouth: 'open', move: 'shake' },
  glo: { eyes: 'sad', mouth: 'wave', tint: 'dark', above: 'cloud-with-rain' },
  gls: { eyes: 'happy', mouth: 'open', holds: 'clinking-beer-mugs' },
  goo: { eyes: 'happy', mouth: 'open', holds: 'thumbs-up' },
  hdh: { eyes: 'spirals', mouth: 'wave', move: 'tilt' },
  heh: { eyes: 'flat', mouth: 'smirk', move: 'shake' },
  hlo: { eyes: 'dots', mouth: 'open', over: 'paw', move: 'tilt' },
  hpy: { eyes: 'happy', mouth: 'open', holds: 'party-popper' },
  hug: { eyes: 'happy', mouth: 'cat', over: 'paws', move: 'tilt' },
  hum: { eyes: 'closed', mouth: 'round', move: 'tilt', above: 'musical-notes' },
  idf: { eyes: 'flat', mouth: 'flat', tint: 'pale', move: 'nod' },
  imd: { eyes: 'crossed', mouth: 'tongue', tint: 'pale' },
  iou: { eyes: 'wide', mouth: 'wail', holds: 'money-with-wings' },
  isp: { eyes: 'aside', mouth: 'flat', holds: 'magnifying-glass-tilted-left' },
  lct: { eyes: 'stars', mouth: 'tongue', holds: 'poultry-leg' },
  lic: { eyes: 'happy', mouth: 'tongue', move: 'nod', holds: 'lollipop' },
  lol: { eyes: 'tears', mouth: 'open', move: 'shake' },
  lsy: { eyes: 'flat', mouth: 'wave', move: 'nod' },
  mad: { eyes: 'angry', mouth: 'teeth', tint: 'hot', move: 'shake', above: 'fire' },
  msy: { eyes: 'spirals', mouth: 'wail', holds: 'tornado' },
  nau: { eyes: 'wink', mouth: 'tongue', move: 'tilt' },
  nod: { eyes: 'happy', mouth: 'cat', move: 'nod', holds: 'ok-hand' },
  olk: { eyes: 'aside', mouth: 'round', holds: 'popcorn' },
  pad: { eyes: 'closed', mouth: 'cat', over: 'blush', move: 'nod', above: 'raised-hand' },
  paw: { eyes: 'happy', mouth: 'cat', over: 'paws' },
  pde: { eyes: 'closed', mouth: 'smirk', above: 'crown' },
  pry: { eyes: 'closed', mouth: 'flat', move: 'nod', holds: 'folded-hands' },
  puh: { eyes: 'angry', mouth: 'flat', over: 'puffs' },
  roe: { eyes: 'up', mouth: 'flat', move: 'tilt' },
  rub: { eyes: 'happy', mouth: 'cat', over: 'blush', move: 'shake', above: 'sparkling-heart' },
  ruh: { eyes: 'angry', mouth: 'open', move: 'shake', holds: 'rocket' },
  sad: { eyes: 'sad', mouth: 'frown', over: 'tear', move: 'nod' },
  sfs: { eyes: 'stars', mouth: 'open' },
  shh: { eyes: 'dots', mouth: 'flat', over: 'hushed' },
  shy: { eyes: 'squeezed', mouth: 'wave', over: 'blush', move: 'tilt' },
  sip: { eyes: 'closed', mouth: 'small', move: 'nod', holds: 'bubble-tea' },
  slp: { eyes: 'closed', mouth: 'small', over: 'bubble', move: 'nod', above: 'zzz' },
  sly: { eyes: 'sly', mouth: 'smirk', move: 'tilt' },
  sml: { eyes: 'happy', mouth: 'smirk', over: 'blush' },
  snc: { eyes: 'happy', over: 'hushed', move: 'shake' },
  sph: { eyes: 'flat', mouth: 'wave', over: 'sweat' },
  spr: { eyes: 'wide', mouth: 'round' },
  sry: { eyes: 'moist', mouth: 'frown', move: 'nod', holds: 'bouquet' },
  swm: { eyes: 'happy', mouth: 'open', holds: 'water-wave' },
  tfl: { eyes: 'moist', mouth: 'wave', over: 'tear' },
  thg: { eyes: 'up', mouth: 'smirk', move: 'tilt', above: 'thought-balloon' },
  tlw: { eyes: 'happy', mouth: 'open', holds: 'wrapped-gift' },
  toc: { eyes: 'wink', mouth: 'cat', holds: 'index-pointing-at-the-viewer' },
  trm: { eyes: 'wide', mouth: 'teeth', tint: 'cold', move: 'shake' },
  why: { eyes: 'up', mouth: 'small', above: 'red-question-mark' },
  wik: { eyes: 'wink', mouth: 'smirk', move: 'tilt' },
  wrg: { eyes: 'moist', mouth: 'frown' },
};

const catEars = (fur: string, inside: string) =>
  pair(
    `<path d="M12 64L14 14Q15 7 22 11L58 34Z" fill="${fur}" stroke="${fur}" stroke-width="6" stroke-linejoin="round"/><path d="M22 46L24 24L40 35Z" fill="${inside}" stroke="${inside}" stroke-width="5" stroke-linejoin="round"/>`,
  );
const head = (fur: string, more = '') => `<ellipse cx="70" cy="82" rx="65" ry="54" fill="${fur}" ${more}/>`;
const nose = `<path d="M64 90H76L70 97Z" fill="#D94F72" stroke="#D94F72" stroke-width="3" stroke-linejoin="round"/>`;

/** The animals, by the first letter of the code: what lies below the colour of the face, and above it. */
const ANIMALS: Readonly<Record<string, readonly [below: string, above: string]>> = {
  s: [
    `${catEars('#D8CDF2', '#FFB3C8')}${head('#EFE9FC', 'stroke="#CFC3EC" stroke-width="3"')}<path d="M46 33Q70 24 94 33Q88 54 70 54Q52 54 46 33Z" fill="#BFB0E6"/>`,
    nose,
  ],
  c: [
    `${catEars('#FF9F43', '#FFD9C0')}${head('#FFB55E')}${stroke('M70 32V48M54 34L57 46M86 34L83 46', 7, '#E9772B')}`,
    nose,
  ],
  d: [
    head('#F6D6AC'),
    `${pair('<path d="M40 32Q12 24 4 58Q-2 98 12 106Q26 100 26 76Q28 52 40 32Z" fill="#A4673F"/>')}<ellipse cx="70" cy="92" rx="10" ry="7" fill="${INK}"/>`,
  ],
};

/** Makes room for an object in the corner. */
const BESIDE = { holds: 'scale(0.86)', above: 'translate(0 19.6) scale(0.86)' };

export function drawSticker(code: string): Picture {
  const {
    eyes,
    mouth,
    tint,
    over,
    move = 'hop',
    holds,
    above,
  } = MOODS[code.slice(1)] ?? { eyes: 'dots', mouth: 'cat' };
  const [below, front] = ANIMALS[code[0] ?? ''] ?? ['', ''];
  const face = [
    below,
    tint && head(TINTS[tint], 'opacity="0.75"'),
    front,
    eyes && EYES[eyes],
    mouth && MOUTHS[mouth],
    over && OVER[over],
  ];
  const room = holds ? BESIDE.holds : above ? BESIDE.above : '';
  const frames = [0, 1, 2, 1].map((phase) => {
    const thing = holds ? object(holds, 108, 106 + phase * 2, 60) : above ? object(above, 110, 30 + phase * 2, 58) : '';
    return `<g transform="${room} ${MOVES[move](phase)}">${face.filter(Boolean).join('')}</g>${thing}`;
  });
  return { ...SIZE, frames };
}
