import { ke } from '../../../framework';

const GIFT = 3;
const folderOf = (itemType?: number): string => `dy/animation/${itemType === GIFT ? 'gift' : 'avatar'}`;

/** The still picture of something that was given. */
export const giftPicture = (id: number | string, itemType?: number): string =>
  `${folderOf(itemType)}/${ke.STR.fill(id, '00000')}.png`;

/** The same in motion, for things that have it. */
export const giftAnimation = (id: number | string, itemType?: number): string =>
  `${folderOf(itemType)}/${itemType === GIFT ? 'pagsmall/' : ''}${id}.pag`;

/** How much of a wall is lit, in percent; the counts may come as texts. */
export function shareLit(lit: unknown, total: unknown): number {
  const share = Number.parseFloat(String(lit)) / Number.parseFloat(String(total));
  return Number.isFinite(share) && share > 0 ? Math.round(share * 10_000) / 100 : 0;
}
