import type { ConfigRow } from '../../data';
import { G, ke } from '../../framework';
import { buildScale, getFormat, getThumbnail, isThumbnail, type ThumbnailOptions } from './processing';
import { getSize } from './sizes';

type Optional<Path> = Path extends undefined ? undefined : string;

/** The smaller copy of an uploaded picture: made on the way in China, stored beside it everywhere else. */
function smaller<Path extends string | undefined>(path: Path, make: (path: string) => string | null): Optional<Path> {
  const copy = (from: string): string => {
    if (!G.appInfo.isCN) return from.replace('/custom/', '/resized-custom/');
    const isOurs = /(^|\/)custom\//.test(from) && !from.includes('dumpThumbnail');
    return (isOurs && make(from)) || from;
  };
  return (path ? copy(path) : undefined) as Optional<Path>;
}

const shared = (): ThumbnailOptions => ({ mode: ke.PROJ.postThumbnailMode, percent: ke.PROJ.postThumbnailPercent });

/** For lists; animated pictures stand still where that is asked for. */
export const getThumbnailPhoto = <Path extends string | undefined>(path: Path, isStill?: boolean): Optional<Path> =>
  smaller(path, (url) => {
    const { postThumbnailQuality: quality, postThumbnailWidth0, postThumbnailWidth1 } = ke.PROJ;
    const options = { ...shared(), quality, sideValue0: postThumbnailWidth0, sideValue1: postThumbnailWidth1 };
    return getThumbnail(url, options, isStill);
  });

/** For the page of one post. */
export const getThumbnailPhotoDetail = <Path extends string | undefined>(path: Path): Optional<Path> =>
  smaller(path, (url) => {
    const { postDetailThumbnailQuality: quality, postDetailThumbnailWidth0, postDetailThumbnailWidth1 } = ke.PROJ;
    const sides = { sideValue0: postDetailThumbnailWidth0, sideValue1: postDetailThumbnailWidth1 };
    return getThumbnail(url, { ...shared(), quality, ...sides });
  });

const inFormat =
  (format: string) =>
  <Path extends string | undefined>(path: Path): Optional<Path> =>
    smaller(path, (url) => getFormat(url, format));
export const getFormatWebp = inFormat('webp');
export const getFormatHeic = inFormat('heic');
export const getFormatGif = inFormat('gif');

export const RES_PATH = {
  getThumbnail,
  getFormat,
  isThumbnail,
  getSize,
  buildScale,
  /** The background of a party room; those of the shop lie apart. */
  getPartyBg(id: unknown, isAnimated?: boolean, isFromShop?: boolean): string {
    if (typeof id !== 'number') return '';
    return `dy/${isFromShop ? 'shop' : 'animation'}/party_bg/${id}.${isAnimated ? 'pag' : 'jpg'}`;
  },
  getPartyBgObj: (id: unknown): Partial<ConfigRow<'c_partyBg'>> =>
    (typeof id === 'number' && ke.D.get<ConfigRow<'c_partyBg'>>('c_partyBg', id)) || {},
};
