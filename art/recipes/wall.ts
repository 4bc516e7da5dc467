import { glyph, gradient, ground } from '../look';
import type { OwnPicture } from './own';

/** The positions of the lights on a highlighted card, none half behind its photo; more expensive ones have more lights. */
const LIGHTS = [
  [592, 482, 42],
  [528, 512, 28],
  [690, 350, 28],
  [430, 420, 40],
  [60, 390, 26],
] as const;
const card = (level: number, from: string, to: string): OwnPicture => ({
  size: [750, 650],
  draw: (size) =>
    `${ground(size, from, to, level)}<g opacity="0.55">${LIGHTS.slice(0, level)
      .map(([x, y, side]) => glyph('sparkle', x, y, side, '#FFFFFF', 'fill'))
      .join('')}</g>`,
});

/** The front of an open envelope, in which a card seems to stand. */
const envelope: OwnPicture = {
  size: [670, 250],
  draw: () =>
    `<defs>${gradient('pocket', '#E6E8FF', '#C7CBFA', 90)}${gradient('flap', '#F3F4FF', '#DADDFF', 90)}</defs><path d="M0 0L335 118L670 0V214A36 36 0 0 1 634 250H36A36 36 0 0 1 0 214Z" fill="url(#pocket)"/><path d="M15 243L335 92L655 243A36 36 0 0 1 634 250H36A36 36 0 0 1 15 243Z" fill="url(#flap)"/>`,
};
const glow: OwnPicture = {
  size: [670, 670],
  draw: () =>
    '<defs><radialGradient id="glow"><stop offset="0" stop-color="#fff" stop-opacity="0.5"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs><circle cx="335" cy="335" r="335" fill="url(#glow)"/>',
};

/** The decoration of highlighted cards, for white text. */
export const WALL: Readonly<Record<string, OwnPicture>> = {
  dating_envelope: envelope,
  dating_envelope_light: glow,
  bg_10001: card(1, '#3A6BD6', '#6199F0'),
  bg_10002: card(2, '#1C8771', '#4BAF84'),
  bg_10003: card(3, '#7C6CF2', '#B78BF2'),
  bg_10004: card(4, '#8A4FD6', '#FF9A6B'),
  bg_10005: card(5, '#DC3F74', '#AC4ADF'),
};
