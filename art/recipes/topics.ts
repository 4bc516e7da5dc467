import { gradient, object } from '../look';
import type { OwnPicture } from './own';

/** Signs for topics, which have no pictures of their own: each gets one by its number. */
const SIGNS = [
  ['camera', '#8FB8FF', '#6A7BF0'],
  ['headphone', '#FFA6C8', '#D765B8'],
  ['crescent-moon', '#7C74E8', '#3B2F93'],
  ['snowflake', '#4F7BE0', '#2B3FA0'],
  ['speech-balloon', '#FFD08A', '#F28C5E'],
  ['sparkles', '#C9A4FF', '#8A5CE0'],
  ['hot-beverage', '#F7C6A3', '#C9785E'],
  ['balloon', '#9FE6C8', '#45AE9E'],
] as const;

const sign = ([name, from, to]: (typeof SIGNS)[number]): OwnPicture => ({
  size: [120, 120],
  draw: () =>
    `<defs>${gradient('disc', from, to, 60)}<clipPath id="edge"><circle cx="60" cy="60" r="60"/></clipPath></defs><g clip-path="url(#edge)"><rect width="120" height="120" fill="url(#disc)"/><circle cx="26" cy="18" r="46" fill="#fff" opacity=".16"/><circle cx="104" cy="112" r="34" fill="#fff" opacity=".1"/>${object(name, 60, 61, 72)}</g>`,
});

export const TOPICS: Readonly<Record<string, OwnPicture>> = Object.fromEntries(
  SIGNS.map((each, at) => [`topic_sign_${at + 1}`, sign(each)]),
);
