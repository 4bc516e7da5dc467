import { ITEMS } from '../../src/data/config/items';
import { EXCHANGES } from '../../src/data/config/recharge';
import { TASK_THINGS } from '../../src/data/config/tasks';
import { COLOUR, glyph, gradient, ground, object, seedOf, tiled, weightOf } from '../look';
import type { Size } from '../render';
import { closenessBall } from './intimacy';
import { party } from './parties';
import { gamePicture } from './partyGames';
import { type Motion, SCENES, thingOf } from './things';
import { brandMark, type Picture } from './ui';

const TONES = [
  ['#A0ADFC', '#E9BCFD'],
  ['#FFD27A', '#FF9EB5'],
  ['#8FD8F5', '#A29FF0'],
  ['#FFB3D2', '#C7A6FF'],
  ['#9BE7C4', '#8FC7FF'],
  ['#FFC48A', '#F59BD0'],
] as const;

const toneOf = (id: string) => TONES[seedOf(id) % TONES.length] ?? TONES[0];

/**
 * A wreath that touches the edge of the user's face. Its only charm is large enough for the small faces in lists, and lies
 * on the diagonal, so that it stays off the name beside it.
 */
function ring(id: string, { width }: Size): string {
  const [from, to] = toneOf(id);
  const c = width / 2;
  const aside = width * 0.287 * Math.SQRT1_2;
  const charm = object(thingOf(id), c + aside, c - aside, width * 0.2);
  const line = (radius: number, look: string) =>
    `<circle cx="${c}" cy="${c}" r="${width * radius}" fill="none" ${look}/>`;
  const wreath = line(0.284, `stroke="url(#ring)" stroke-width="${width * 0.036}"`);
  return `<defs>${gradient('ring', from, to, 45)}</defs>${wreath}${line(0.27, 'stroke="#fff" stroke-width="3"')}${charm}`;
}

/** Waves around the face of a user who is in a voice room, which stay off the name beside it. */
function halo(width: number): string {
  const c = width / 2;
  const waves = [0.28, 0.305, 0.33].map(
    (radius, index) =>
      `<circle cx="${c}" cy="${c}" r="${width * radius}" fill="none" stroke="url(#halo)" stroke-width="${8 - index * 3}" opacity="${1 - index * 0.3}"/>`,
  );
  return `<defs>${gradient('halo', ...TONES[0], 45)}</defs>${waves.join('')}`;
}

/** Dark enough for a white number. */
const MEDAL_TONES = [
  ['#7C6BE6', '#A06BE8'],
  ['#D98A1E', '#DE6458'],
  ['#2F8CC4', '#5F68D8'],
  ['#D64F8C', '#9A58D6'],
  ['#1F976F', '#2F79C9'],
  ['#D6741F', '#C74896'],
] as const;

const byLevel = (id: string, tones: typeof TONES | typeof MEDAL_TONES) =>
  tones[Math.min(tones.length - 1, Math.floor(Number(id) / 2.2))] ?? tones[0];

/** The picture on a level's card. */
function levelPicture(id: string, { width: w, height: h }: Size, kind: string): string {
  const [from, to] = byLevel(id, TONES);
  // The card's text begins to the right of the picture.
  const [edge, side] = [w * 0.09, w * 0.82];
  return `<defs>${gradient('card', from, to, 60)}</defs><rect x="${edge}" y="${edge}" width="${side}" height="${side}" rx="${side * 0.24}" fill="url(#card)"/>${object(kind, w / 2, h / 2, side * 0.7)}`;
}
/** The badge beside a name; the number of the level stands to the right of the sign. */
function medal(id: string, { width: w, height: h }: Size, sign: string, x = h * 0.55): string {
  const [from, to] = byLevel(id, MEDAL_TONES);
  return `<defs>${gradient('card', from, to, 0)}</defs><rect width="${w}" height="${h}" rx="${h / 2}" fill="url(#card)"/>${glyph(sign, x, h / 2, h * 0.66, '#fff', 'fill')}`;
}
/** The first two belong to levels of one digit, whose sign stands closer to it. */
const levelMedal = (id: string, size: Size, sign: string): string =>
  medal(id, size, sign, size.height * (Number(id) <= 2 ? 0.72 : 0.55));

const taskTile = (id: string, { width }: Size): string => tiled(TASK_THINGS[id] ?? 'bullseye', width, toneOf(id));
const BOXES = ['wrapped-gift', 'package', 'money-bag', 'treasure', 'crown'];
function box(id: string, size: Size): string {
  const opened = id.endsWith('2');
  const thing = BOXES[Math.floor((Number(id) - 20010) / 10)] ?? 'wrapped-gift';
  return `<g opacity="${opened ? 0.45 : 1}">${object(thing === 'treasure' ? 'gem-stone' : thing, size.width / 2, size.height / 2, size.width * 0.86)}</g>`;
}

/** The money of an exchange, from the smallest offer to the largest: [x, y, size]. */
const HEAPS: readonly (readonly (readonly [number, number, number])[])[] = [
  [[100, 104, 124]],
  [
    [66, 92, 108],
    [130, 116, 116],
  ],
  [
    [100, 58, 98],
    [54, 132, 102],
    [146, 132, 102],
  ],
  [
    [64, 48, 82],
    [136, 48, 82],
    [40, 100, 86],
    [160, 100, 86],
    [100, 94, 90],
    [66, 150, 92],
    [134, 150, 92],
  ],
];

interface Recipe {
  match: RegExp;
  size: readonly [number, number];
  draw: (id: string, size: Size, group: string) => string;
}

/** The proportions in which a party shows its background: the still picture is cut to them, the moving one is not. */
const PARTY = [750, 1760] as const;

const RECIPES: readonly Recipe[] = [
  { match: /^dy\/animation\/avatar$/, size: [300, 300], draw: (id, size) => ring(id, size) },
  {
    match: /^dy\/animation\/gift/,
    size: [200, 200],
    draw: (id, size) => object(thingOf(id), 100, 100, size.width * 0.92),
  },
  { match: /^reaction$/, size: [200, 200], draw: (id) => object(id, 100, 100, 160) },
  { match: /s_bg$/, size: [200, 433], draw: party },
  { match: /party_bg$/, size: PARTY, draw: party },
  { match: /^dy\/item$/, size: [100, 100], draw: (id) => object(thingOf(id), 50, 50, 92) },
  {
    match: /^dy\/exchange$/,
    size: [200, 200],
    draw: (id) => {
      const { items, sort = 1 } = EXCHANGES.rows[Number(id)] ?? {};
      const thing = thingOf(String(items?.[0]?.[0]).padStart(5, '0'));
      return HEAPS[(sort - 1) % HEAPS.length]!.map(([x, y, side]) => object(thing, x, y, side)).join('');
    },
  },
  { match: /^dy\/task$/, size: [94, 94], draw: taskTile },
  { match: /^dy\/lb$/, size: [120, 120], draw: box },
  { match: /^dy\/lv$/, size: [80, 36], draw: (id, size) => medal(id, size, 'crown-simple') },
  { match: /^dy\/wealth_lv$/, size: [104, 104], draw: (id, size) => levelPicture(id, size, 'gem-stone') },
  { match: /^dy\/vostaness_lv$/, size: [104, 104], draw: (id, size) => levelPicture(id, size, 'sparkling-heart') },
  { match: /[ns]_wealth$/, size: [60, 28], draw: (id, size) => levelMedal(id, size, 'sketch-logo') },
  { match: /n_vostaness$/, size: [60, 28], draw: (id, size) => levelMedal(id, size, 'heart') },
  {
    match: /^dy\/expand_bg$/,
    size: [606, 410],
    draw: (id, size) => ground(size, toneOf(id)[0], toneOf(id)[1], seedOf(id) % 9, 28),
  },
  {
    match: /^dy\/animation\/tabbar$/,
    size: [76, 76],
    draw: () => glyph('microphone-stage', 38, 38, 64, COLOUR.main, 'fill'),
  },
];

export function drawStill(group: string, key: string): Picture {
  const id = key.replace(/\.\w+$/, '');
  const [, folder] = /^dy\/web_game\/(.+)/.exec(group) ?? [];
  if (folder) {
    const { body, ...size } = gamePicture(id, folder, toneOf(folder));
    return { ...size, frames: [body] };
  }
  const recipe = RECIPES.find(({ match }) => match.test(group));
  if (!recipe) throw new Error(`No recipe draws "${group}/${key}"`);
  const [width, height] = recipe.size;
  return { width, height, frames: [recipe.draw(id, { width, height }, group)] };
}

export const drawGift = (id: string, side: number): string => object(thingOf(id), side / 2, side / 2, side * 0.96);
/** The size of a gift's animation, from its row in the table. */
export function sceneOf(id: string): Size {
  const [width = 750, height = 750] = ITEMS.rows[Number(id)]?.iconScaleS?.split('/').map(Number) ?? [];
  return { width, height };
}

interface Animation {
  size: Size;
  body: string;
  motion: Motion;
}

/** The animations of dice and finger guessing before the result. */
const THROWN: Readonly<Record<string, string>> = { party_dice: 'game-die', party_cq: 'victory-hand' };

/** Other colours than the main one: the signs of parties are small, and the heart of a match is on a red card. */
const SIGN_COLOURS: readonly (readonly [RegExp, string])[] = [
  [/party_new\//, '#6256D0'],
  [/heartbeat|xindian/, '#FFFFFF'],
];

/** What an animation shows and how it moves. */
export function animationOf(group: string, id: string): Animation {
  const path = `${group}/${id}`;
  const size = { width: 200, height: 200 };
  if (group === 'dy/animation/avatar')
    return { size: { width: 300, height: 300 }, body: ring(id, { width: 300, height: 300 }), motion: 'turn' };
  if (id === 'party_online' || path === 'dy/animation/party/10021')
    return { size: { width: 300, height: 300 }, body: halo(300), motion: 'beat' };
  const thrown = THROWN[id];
  if (thrown) return { size, body: object(thrown, 100, 100, 150), motion: 'swing' };
  if (/gift/.test(group)) return { size, body: object(thingOf(id), 100, 100, 150), motion: 'float' };
  if (/party_bg$/.test(group)) {
    const [width, height] = PARTY;
    return { size: { width, height }, body: party(id, { width, height }), motion: 'breathe' };
  }
  if (group === 'dy/animation/intimacy') return { size, body: closenessBall(id), motion: 'beat' };
  if (group === 'dy/lb') return { size, body: box(id, size), motion: 'swing' };
  // Signs of playing voices, on coloured backgrounds.
  if (/guard|message$/.test(group))
    return { size, body: glyph('waveform', 100, 100, 180, '#FFFFFF', 'bold'), motion: 'beat' };
  // Behind the packs on the recharge page.
  if (/recharge/.test(group)) return { size, body: object('sparkles', 100, 100, 180), motion: 'beat' };
  if (/loading\/loading|party_loading/.test(path)) return { size, body: brandMark(100, 100, 90), motion: 'beat' };
  const scene = SCENES.find(([pattern]) => pattern.test(path));
  const shape = scene?.[1] ?? 'sparkle';
  const colour = SIGN_COLOURS.find(([pattern]) => pattern.test(path))?.[1] ?? COLOUR.main;
  return {
    size,
    body: glyph(shape, 100, 100, 150, colour, weightOf(shape)),
    motion: scene?.[2] ?? 'beat',
  };
}
