import { glyph, gradient } from '../look';
import type { OwnPicture } from './own';

/** Signs for topics, which have no pictures of their own: each gets one by its number. White, to be clear in lists too. */
const SIGNS = [
  ['camera', '#7FA6FF', '#5A68E8'],
  ['headphones', '#FF8FB8', '#CF55AC'],
  ['moon', '#7C74E8', '#3B2F93'],
  ['cloud-snow', '#4F7BE0', '#2B3FA0'],
  ['chat-circle-dots', '#FFB45C', '#EE7A48'],
  ['sparkle', '#B98CFF', '#8250DC'],
  ['coffee', '#E0A27C', '#B5644A'],
  ['balloon', '#62CDA8', '#2F9686'],
] as const;

const sign = ([name, from, to]: (typeof SIGNS)[number]): OwnPicture => ({
  size: [120, 120],
  draw: () =>
    `<defs>${gradient('disc', from, to, 60)}</defs><circle cx="60" cy="60" r="60" fill="url(#disc)"/>${glyph(name, 60, 60, 72, '#fff', 'fill')}`,
});

export const TOPICS: Readonly<Record<string, OwnPicture>> = Object.fromEntries(
  SIGNS.map((each, at) => [`topic_sign_${at + 1}`, sign(each)]),
);
