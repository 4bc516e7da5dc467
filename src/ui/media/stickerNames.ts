import { G } from '../../framework';

/** How small stickers stand in texts; not all that looks so is one. */
export const SMALL_STICKERS = /\[[A-Za-z0-9/\u4e00-\u9fa5]+\]/g;

const BIG = 'localGif:';

/** How a big sticker stands where the address of a picture is expected. */
export const stickerAddress = (name: string): string => BIG + name;
/** The name of the big sticker that such an address means, if it means one. */
export const stickerAt = (address: string): string | undefined =>
  address.startsWith(BIG) ? address.slice(BIG.length) : undefined;
/** The picture of a big sticker. */
export const stickerPicture = (name: string): string =>
  G.StickerManagerColumn?.getInstance().getAllBigStickersDict()[name] ?? name;
