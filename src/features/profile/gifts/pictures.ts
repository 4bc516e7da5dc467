import { giftPicture } from '../../../ui/pictures/items';

const GIFT = 3;

/** The still picture of something that was given. */
export const givenPicture = (id: number | string, itemType?: number): string => giftPicture(id, itemType !== GIFT);

/** The same in motion, for things that have it. */
export const giftAnimation = (id: number | string, itemType?: number): string =>
  `dy/animation/${itemType === GIFT ? 'gift/pagsmall' : 'avatar'}/${id}.pag`;

/** How much of a wall is lit, in percent; the counts may come as texts. */
export function shareLit(lit: unknown, total: unknown): number {
  const share = Number.parseFloat(String(lit)) / Number.parseFloat(String(total));
  return Number.isFinite(share) && share > 0 ? Math.round(share * 10_000) / 100 : 0;
}
