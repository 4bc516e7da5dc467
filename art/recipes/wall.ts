import { glyph, ground } from '../look';
import type { OwnPicture } from './own';

/** Where the lights of a card on top of the wall stand; a dearer card has more of them. */
const LIGHTS = [
  [420, 292, 50],
  [60, 286, 34],
  [350, 40, 28],
  [250, 262, 40],
  [150, 306, 26],
] as const;
const card = (level: number, from: string, to: string): OwnPicture => ({
  size: [686, 330],
  draw: (size) =>
    `${ground(size, from, to, level)}<g opacity="0.55">${LIGHTS.slice(0, level)
      .map(([x, y, side]) => glyph('sparkle', x, y, side, '#FFFFFF', 'fill'))
      .join('')}</g>`,
});

/** What cards wear whose owners pay to be seen; texts on them are white. */
export const WALL: Readonly<Record<string, OwnPicture>> = {
  bg_10001: card(1, '#6FA2FF', '#9CC8FF'),
  bg_10002: card(2, '#45BFA0', '#8BD9A0'),
  bg_10003: card(3, '#7C6CF2', '#B78BF2'),
  bg_10004: card(4, '#FF9149', '#FFBE5C'),
  bg_10005: card(5, '#FF5F8F', '#C85CF0'),
};
