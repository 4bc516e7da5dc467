import { ITEMS } from '../src/data/config/items';
import { CHINESE_WORDS } from '../src/data/lang/chinese/byOriginal';
import { isBlindBox, oddsOf } from './community/gifts';
import type { Words } from './community/words';
import type { Draw } from './lanternWeek';
import { text } from './lettering';
import { pictureOfGift } from './reactions';

/** The surprise boxes, whose buyers have to know beforehand what may be inside and how likely it is. */
export const BOXES = Object.entries(ITEMS.rows).flatMap(([id, item]) => (isBlindBox(item) ? Number(id) : []));

const nameOf = (id: number): string => ITEMS.rows[id]?.name ?? '';
/** For those who hear the picture. */
export function saidOdds(box: number): Words<string> {
  const say = (name: (id: number) => string, pause: string) =>
    `${name(box)}${pause}${oddsOf(box)
      .map(([id, percent]) => `${name(id)} ${percent}%`)
      .join(pause)}`;
  return { en: say(nameOf, ', '), zh: say((id) => CHINESE_WORDS[nameOf(id)] ?? nameOf(id), '，') };
}

/** Each gift above its chance. */
export const odds =
  (box: number): Draw =>
  (_lines, width, height) => {
    const all = oddsOf(box);
    const column = width / all.length;
    const size = Math.min(column, height) * 0.62;
    const gifts = all.map(([id, percent], at) => {
      const middle = column * (at + 0.5);
      return `<image href="${pictureOfGift(id)}" x="${middle - size / 2}" y="${height * 0.07}" width="${size}" height="${size}"/>${text(middle, height * 0.83, height * 0.23, 'fill="#FFF" font-weight="700"', `${percent}%`)}`;
    });
    return `<rect width="100%" height="100%" fill="#4A2A86"/>${gifts.join('')}`;
  };
