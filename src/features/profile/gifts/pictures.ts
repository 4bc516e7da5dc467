import { ke } from '../../../framework';

const GIFT = 3;
const folderOf = (itemType?: number): string => `dy/animation/${itemType === GIFT ? 'gift' : 'avatar'}`;

/** The still picture of something that was given. */
export const giftPicture = (id: number | string, itemType?: number): string =>
  `${folderOf(itemType)}/${ke.STR.fill(id, '00000')}.png`;
