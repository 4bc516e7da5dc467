import { gameWith } from '../../src/data/config/parties';
import { gradient, object } from '../look';
import type { Size } from '../render';
import { party } from './parties';

/** The pictures of games for parties show the thing of their row. A game can have more of its own here. */

const white = (x: number, y: number, size: number) => object('white-circle', x, y, size);
const black = (x: number, y: number, size: number) => object('black-circle', x, y, size);
/** A corner of a board on which somebody is about to win. */
function board(): string {
  const cell = 46;
  const grid = [0, 1, 2, 3, 4, 5].map((at) => `M0 ${at * cell}H${5 * cell}M${at * cell} 0V${5 * cell}`).join('');
  const stones = [
    [1, 3, black],
    [2, 2, black],
    [3, 1, black],
    [1, 2, white],
    [2, 3, white],
    [3, 2, white],
    [4, 2, black],
    [2, 1, white],
  ] as const;
  return `<g transform="translate(268 6) rotate(-12) scale(1 .92)"><rect x="-22" y="-14" width="276" height="276" rx="20" fill="#3D2F8A" opacity=".2"/><rect x="-22" y="-22" width="276" height="276" rx="20" fill="#F3C27C"/><path d="${grid}" stroke="#9A6230" stroke-width="3"/>${stones.map(([x, y, stone]) => stone(x * cell, y * cell, 42)).join('')}</g>`;
}
const sketch = (): string =>
  `<path d="M246 150C262 96 292 92 304 128S352 176 372 118S436 44 486 78" fill="none" stroke="#FF8F5C" stroke-width="9" stroke-linecap="round"/>${object('artist-palette', 344, 100, 138)}${object('crayon', 446, 108, 112)}`;

interface Own {
  tone?: readonly [string, string];
  beside?: (x: number, y: number, side: number) => string;
  /** Its entrance on the home page, which is pale in the tone of its row otherwise; dark words stand on the first colour. */
  colours?: readonly [string, string];
  scene?: () => string;
}
/** By the folders of their pictures. */
const OWN: Readonly<Record<string, Own>> = {
  nhwc: { tone: ['#7CCBFF', '#8A84F5'], colours: ['#FFF2DA', '#FFD894'], scene: sketch },
  wzq: {
    beside: (x, y, side) => white(x - side * 0.4, y + side * 0.26, side * 0.62),
    colours: ['#E9E5FF', '#C6BDFB'],
    scene: board,
  },
  // Parties without a game
  ltjy: { tone: ['#A98BFF', '#FF8FC4'] },
};

const PALE = 0.4;
/** The entrance of a game; the left half is free for its name, and the app doesn't show the edge of the right one. */
function entrance({ width, height }: Size, thing: string, tone: readonly [string, string], own: Own): string {
  const { colours = tone, scene = () => object(thing, 384, height / 2, 132) } = own;
  const opacity = own.colours ? 1 : PALE;
  const rays = [250, 350, 450]
    .map((x) => `<path d="M${x} 0h46l-70 ${height}h-60Z" fill="#fff" opacity=".3"/>`)
    .join('');
  return `<defs>${gradient('entrance', ...colours, 10)}</defs><rect width="${width}" height="${height}" fill="#fff"/><rect width="${width}" height="${height}" fill="url(#entrance)" opacity="${opacity}"/>${rays}${scene()}`;
}

/** What leads on is thick, with light from above and an edge below; what steps back is of glass. */
const GOLD = ['#FFE07A', '#FFB938', '#C9721C'] as const;
const GREEN = ['#8FF0B4', '#45D088', '#178A54'] as const;
const BUTTONS: Readonly<Record<string, (size: Size) => string>> = {
  join: thick(GOLD),
  start: thick(GOLD),
  prepare: thick(GREEN),
  prepare_cancle: glass,
  quit: glass,
};
const EDGE = 10;
function thick([from, to, edge]: readonly [string, string, string]) {
  return ({ width: w, height: h }: Size): string => {
    const [face, r] = [h - EDGE, (h - EDGE) / 2];
    return `<defs>${gradient('press', from, to, 90)}</defs><rect y="${EDGE}" width="${w}" height="${face}" rx="${r}" fill="${edge}"/><rect width="${w}" height="${face}" rx="${r}" fill="url(#press)"/><rect x="3" y="3" width="${w - 6}" height="${face - 6}" rx="${r - 3}" fill="none" stroke="#fff" stroke-width="3" opacity="0.4"/>`;
  };
}
function glass({ width: w, height: h }: Size): string {
  return `<rect x="2" y="2" width="${w - 4}" height="${h - EDGE - 4}" rx="${(h - EDGE) / 2 - 2}" fill="#1A1040" fill-opacity="0.5" stroke="#fff" stroke-opacity="0.5" stroke-width="3"/>`;
}

const SIZES: Readonly<Record<string, readonly [number, number]>> = {
  bg: [750, 1624],
  home_entrance: [502, 192],
  start_extrance: [76, 76],
  switch_extrance: [148, 148],
};
const BUTTON = [302, 92] as const;

/** Draws the picture of that name; `tone` is behind games that have no colours of their own. */
export function gamePicture(name: string, folder: string, tone: readonly [string, string]): Size & { body: string } {
  const [width, height] = SIZES[name] ?? BUTTON;
  return { width, height, body: draw(name, folder, { width, height }, tone) };
}
function draw(name: string, folder: string, size: Size, tone: readonly [string, string]): string {
  const button = BUTTONS[name];
  if (button) return button(size);
  if (name === 'bg') return party(folder, size);
  const own = OWN[folder] ?? {};
  const game = gameWith('pictures', folder);
  const thing = game?.thing ?? 'speech-balloon';
  if (name === 'home_entrance') return entrance(size, thing, game?.tone ?? tone, own);
  const { width: w, height: h } = size;
  const [x, y, side] = [w / 2, h / 2, Math.min(w, h) * 0.7];
  return `<defs>${gradient('game', ...(own.tone ?? tone), 60)}</defs><rect width="${w}" height="${h}" rx="${Math.min(w, h) * 0.26}" fill="url(#game)"/>${object(thing, x, y, side)}${own.beside?.(x, y, side) ?? ''}`;
}
