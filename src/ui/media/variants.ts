import type { ConfigRow } from '../../data';
import { G, ke } from '../../framework';
import { getFileExtFromUri } from '../texts/shorten';
import { needsJpeg } from './processing';
import { filterPictureSize, pictureLength } from './sizes';
import { getThumbnailPhoto, getThumbnailPhotoDetail } from './thumbnails';

/** The size at which a picture is shown. */
export enum ENUM_IMG_POSITION {
  COVER = 1,
  BIG_IMAGE = 2,
  BIG_GIF = 3,
}

/** The place where a picture is shown, which is the row of the table with its variants. */
export enum ENUM_IMG_SCENE {
  POST_LIST = 1,
  POST_DYNAMIC_DETAIL = 2,
  POST_LONG_DETAIL = 3,
  POST_DYNAMIC_PUBLISH = 4,
  POST_LONG_PUBLISH = 5,
  POST_SHATE = 6,
  POST_MESSAGE = 7,
  POST_FORWARD = 8,
  POST_COMMENT = 9,
  POST_MESSAGE_COMMENT = 10,
  PERSONAL_HOME_BACKGROUND = 13,
  AVATAR = 14,
  CHAT_MESSAGE = 16,
  PARTY_LIST = 18,
  PARTY_OPEN_COVER = 19,
  PARTY_DETAIL_COVER = 20,
  PARTY_SHARE = 21,
  PARTY_SHARE_CHAT = 22,
  PARTY_FLOAT = 23,
  PARTY_PLAYWAY_COVER = 24,
  PARTY_DETAIL_PLAYWAR_COVER = 25,
  CIRCLE_COVER = 26,
  /** No variants: uses the picture's thumbnail. */
  DEFAULT = 999,
}

const { COVER, BIG_IMAGE, BIG_GIF } = ENUM_IMG_POSITION;
const SMALL_UP_TO = 500;
type Entries = Partial<Record<ENUM_IMG_POSITION, readonly [small: number, large: number]>>;

/** The variant to use for a small and a large picture, counted from 1, by the scene's mechanism. */
const FULL: Entries = { [COVER]: [1, 2], [BIG_IMAGE]: [3, 4], [BIG_GIF]: [5, 6] };
const ONE_COVER: Entries = { [COVER]: [1, 1], [BIG_IMAGE]: [2, 3], [BIG_GIF]: [4, 5] };
const MECHANISMS: Readonly<Record<number, Entries>> = { 1: FULL, 2: FULL, 3: ONE_COVER, 4: ONE_COVER, 5: ONE_COVER };

/** Uploads larger than this many bytes use the scene's first variant, others the second. */
const LARGE_UPLOAD: Readonly<Record<number, number>> = { 4: 1_048_576, 5: 307_200 };

const sceneOf = (scene: ENUM_IMG_SCENE) => ke.D.get<ConfigRow<'c_media_strategy'>>('c_media_strategy', scene);
function variantOf(row: ConfigRow<'c_media_strategy'>, entry: number): ConfigRow<'c_media_parameter'> | undefined {
  return ke.D.get('c_media_parameter', row.scheme_Parameters[entry - 1]?.[1]);
}

function getMediaInfoParams(
  scene: ENUM_IMG_SCENE,
  position: ENUM_IMG_POSITION,
  _fileSize: number | undefined,
  path: string,
): string {
  if (path.includes('?x-oss-process')) return path;
  const row = sceneOf(scene);
  const entries = row && MECHANISMS[row.mechanism]?.[position];
  if (!entries) return path;
  const [small, large] = entries;
  const variant = variantOf(row, pictureLength(path) > SMALL_UP_TO ? large : small);
  if (!variant?.planname) return path;
  const folder = `picture_${position === COVER ? 'cover' : 'static'}_${variant.planname}`;
  return asDrawable(filterPictureSize(path.replace('picture_webp', folder)));
}
const asDrawable = (url: string): string => (needsJpeg(url) ? `${url}?x-oss-process=image/format,jpg` : url);

function variantPath(path: string, scene: ENUM_IMG_SCENE, position?: ENUM_IMG_POSITION): string {
  if (getFileExtFromUri(path) === 'gif') return getThumbnailPhoto(path);
  if (path.includes('picture_webp')) return getMediaInfoParams(scene, position ?? COVER, undefined, path);
  if (scene === ENUM_IMG_SCENE.POST_LONG_DETAIL) return getThumbnailPhotoDetail(path);
  return position === COVER ? getThumbnailPhoto(path) : asDrawable(path);
}
const onHost = (path: string): string => (path.startsWith('http') ? path : `${ke.PROJ.fileHost}/${path}`);

/** Uploaded pictures are stored in several variants; the place where one is shown decides which is loaded. */
export const MEDIA = {
  /** The address of a stored picture for the place where it is shown. */
  getMediaRealPath(path: string | undefined, scene: ENUM_IMG_SCENE, position?: ENUM_IMG_POSITION): string {
    if (!path || position === BIG_GIF) return path ?? '';
    return onHost(G.isZirvol ? path : variantPath(path, scene, position));
  },
  getMediaInfoParams,
  /** How to process a picture before its upload. */
  getCMediaParameterByPublish(scene: ENUM_IMG_SCENE, bytes: number): Partial<ConfigRow<'c_media_parameter'>> {
    const row = sceneOf(scene);
    const limit = row && LARGE_UPLOAD[row.mechanism];
    return (limit && variantOf(row, bytes > limit ? 1 : 2)) || {};
  },
  /** The last step in building an address. */
  adaptiveInnerMedia: (url: string): string => url,
};
