import { giftPicture } from '../../../ui/pictures/items';

const GIFT = 3;

/** The picture of a received item. */
export const givenPicture = (id: number | string, itemType?: number): string => giftPicture(id, itemType !== GIFT);

/** The animation of a received item, if it has one. */
export const giftAnimation = (id: number | string, itemType?: number): string =>
  `dy/animation/${itemType === GIFT ? 'gift/pagsmall' : 'avatar'}/${id}.pag`;

/** How much of a wall is lit, in percent; the counts may be text. */
export function shareLit(lit: unknown, total: unknown): number {
  const share = Number.parseFloat(String(lit)) / Number.parseFloat(String(total));
  return Number.isFinite(share) && share > 0 ? Math.round(share * 10_000) / 100 : 0;
}
