/*
 * Turns the path of an uploaded picture into that of a smaller or converted copy, by rewriting
 * text only. The thumbnail and format functions differ just in the `make` callback they pass to
 * `smaller`, which chooses by region. Outside China `make` is never called, so quality, sides and
 * format have no effect there.
 */
import type { ConfigRow } from '../../data';
import { G, ke } from '../../framework';
import { buildScale, getFormat, getThumbnail, isThumbnail, type ThumbnailOptions } from './processing';
import { getSize } from './sizes';

type Optional<Path> = Path extends undefined ? undefined : string;

/** A smaller copy of an uploaded picture: created on request in China, stored beside the original elsewhere. */
function smaller<Path extends string | undefined>(path: Path, make: (path: string) => string | null): Optional<Path> {
  const copy = (from: string): string => {
    if (!G.appInfo.isCN) return from.replace('/custom/', '/resized-custom/');
    // `custom/a.jpg` and `x/custom/a.jpg` count as uploaded, `mycustom/a.jpg` doesn't. Other
    // paths, and those for which `make` returns null, come back unchanged.
    const isOurs = /(^|\/)custom\//.test(from) && !from.includes('dumpThumbnail');
    return (isOurs && make(from)) || from;
  };
  // An empty path gives undefined, like a missing one. The cast is needed because TypeScript can't
  // tie this check to the conditional type.
  return (path ? copy(path) : undefined) as Optional<Path>;
}

/**
 * A function, so that the project's settings are read at each call and not once when the module
 * loads.
 */
const shared = (): ThumbnailOptions => ({ mode: ke.PROJ.postThumbnailMode, percent: ke.PROJ.postThumbnailPercent });

/** For lists; `isStill` disables animation. */
export const getThumbnailPhoto = <Path extends string | undefined>(path: Path, isStill?: boolean): Optional<Path> =>
  smaller(path, (url) => {
    const { postThumbnailQuality: quality, postThumbnailWidth0, postThumbnailWidth1 } = ke.PROJ;
    const options = { ...shared(), quality, sideValue0: postThumbnailWidth0, sideValue1: postThumbnailWidth1 };
    return getThumbnail(url, options, isStill);
  });

/** For a post's own page. */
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
  /** The background of a party room; those of the shop are stored elsewhere. */
  getPartyBg(id: unknown, isAnimated?: boolean, isFromShop?: boolean): string {
    // An id of 0 is valid, a numeric string isn't. `getPartyBg(3, true)` gives
    // `dy/animation/party_bg/3.pag`, and `getPartyBg(3, false, true)` gives
    // `dy/shop/party_bg/3.jpg`.
    if (typeof id !== 'number') return '';
    return `dy/${isFromShop ? 'shop' : 'animation'}/party_bg/${id}.${isAnimated ? 'pag' : 'jpg'}`;
  },
  getPartyBgObj: (id: unknown): Partial<ConfigRow<'c_partyBg'>> =>
    (typeof id === 'number' && ke.D.get<ConfigRow<'c_partyBg'>>('c_partyBg', id)) || {},
};
