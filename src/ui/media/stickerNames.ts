import { G } from '../../framework';

/** The form of small stickers in texts; not every match is a sticker. */
export const SMALL_STICKERS = /\[[A-Za-z0-9/\u4e00-\u9fa5]+\]/g;

const BIG = 'localGif:';

/** The form of a large sticker where an address is expected. */
export const stickerAddress = (name: string): string => BIG + name;
/** The name of the large sticker in such an address, if it is one. */
export const stickerAt = (address: string): string | undefined =>
  address.startsWith(BIG) ? address.slice(BIG.length) : undefined;
/** The picture of a large sticker. */
export const stickerPicture = (name: string): string =>
  G.StickerManagerColumn?.getInstance().getAllBigStickersDict()[name] ?? name;
