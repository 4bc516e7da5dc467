import { briefNumber } from '../../data';
import { G, ke } from '../../framework';

export { briefNumber as convertNum };

interface Size {
  width: number;
  height: number;
}

export const trim = (text?: string): string | undefined => text?.trim();
export const trimEmpty = trim;
export const trimNewline = (text?: string): string | undefined => text?.replace(/^\n+|\n+$/g, '');
export const replaceLastNewlineString = (text?: string): string | undefined => text?.replace(/\n$/, '');
/** The text as a single line. */
export const transferString = (text?: unknown): string =>
  typeof text === 'string' ? text.replace(/\r\n|\n/g, ' ') : '';
/** Removes Javanese letters and a Tibetan mark, which phones draw over the neighbouring text. */
export const FilterCharacter = (text?: string): string | undefined => text?.replace(/[\uA900-\uA9FF\u0F7C]/g, '□');

export const isStr = (value: unknown): value is string => typeof value === 'string';
export const containLetters = (text: string): boolean => /[a-z]/i.test(text);
export const isPureNum = (text: string): boolean => /^\d+(.\d*)?$/.test(text);
export const isNull = (text: string): boolean => /^ *$/.test(text);
export const versionConvert = (version: string): number => Number(version.replace('v', '').split('.').join('00'));

export const getFileExtFromUri = (path = ''): string => ke.PATH.extname(path).slice(1).toLowerCase();

const NAME_END = 11;
/** The name of the file; only the end of a long one. */
export function getFileNameFromPath(path?: string): string | undefined {
  const name = path?.slice(path.lastIndexOf('/') + 1);
  return name && name.length >= NAME_END ? name.slice(-NAME_END) : name;
}

const UNKNOWN: Size = { width: 150, height: 150 };

/** The picture's size, which the server writes into its path: "custom/a/300x400/b.jpg". */
export function getSizeFromImgUrl(url?: string): Size | undefined {
  if (!url) return undefined;
  const pieces = url.split('/');
  const [width, height] = ((url.includes('/chatImage/') ? pieces[2] : pieces.at(-2)) ?? '').split('x').map(Number);
  return width && height ? { width, height } : { ...UNKNOWN };
}

const SMALL = 640;

/** A smaller version of a stored picture. Small GIFs stay animated. */
export function getThumbnailPhoto(url?: string): string | undefined {
  if (!url) return undefined;
  if (!G.appInfo.isCN) return url.replace('/custom/', '/resized-custom/');
  if (url.includes('dumpThumbnail') || !url.includes('/custom/')) return url;
  const { width, height } = getSizeFromImgUrl(url) ?? UNKNOWN;
  const isMoving = getFileExtFromUri(url) === 'gif' && (width <= SMALL || height <= SMALL);
  return `${url}?x-oss-process=image/${isMoving ? 'format,gif/' : ''}quality,q_80`;
}

const SIDE_MARGIN = 30;
const LANDSCAPE = 32 / 69;
const PORTRAIT = [348, 470] as const;

/** The size at which a video is shown, depending on the shape of its cover. */
export function getVideoSize(cover?: string): Size {
  const size = getSizeFromImgUrl(cover);
  if (size && size.width <= size.height) {
    const [width, height] = PORTRAIT;
    return { width: G.transformSize(width), height: G.transformSize(height) };
  }
  const width = G.sizeValue.fullWidth - SIDE_MARGIN;
  return { width, height: width * LANDSCAPE };
}
