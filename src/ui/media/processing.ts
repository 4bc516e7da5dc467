import { G, ke } from '../../framework';
import { getFileExtFromUri } from '../texts/shorten';
import { getSize, getSizeFromImgUrlByPattern } from './sizes';

const PROCESS = '?x-oss-process=image';
/** Pictures up to this size are delivered in an animated format. */
const MOVING_UP_TO = 640;
const FIRST_IOS_WITH_WEBP = 14;

export const isThumbnail = (url: string): boolean => url.indexOf(PROCESS) > 0;

const processed = (url: string, steps: string): string => `${url}${url.includes(PROCESS) ? '' : PROCESS}${steps}`;
const isPart = (percent?: number): percent is number => !!percent && percent > 0 && percent < 100;

/** Older systems don't support WebP. */
export const needsJpeg = (url: string): boolean =>
  ke.SYS.isIOS && Number.parseInt(G.globalSysVersion, 10) < FIRST_IOS_WITH_WEBP && getFileExtFromUri(url) === 'webp';

export interface ThumbnailOptions {
  mode?: 'size' | 'percent';
  quality?: number;
  percent?: number;
  side?: 'w' | 'h';
  /** The target length of the shorter side. */
  sideValue0?: number;
  sideValue1?: number;
}

function resizeStep(url: string, options: ThumbnailOptions): string {
  const { mode = 'size', side = 'w', sideValue0 = 0, sideValue1 = 0, percent } = options;
  if (mode === 'percent') return isPart(percent) ? `/resize,p_${percent}` : '';
  const { width, height } = getSize(url) ?? { width: 0, height: 0 };
  const [own, other] = side === 'w' ? [width, height] : [height, width];
  const [first, second] = own < other ? [sideValue0, sideValue1] : [sideValue1, sideValue0];
  const target = first || second;
  return target && own > target ? `/resize,${side}_${target}` : '';
}

/** The address of a smaller copy, which the file host creates on request; null if it can't. */
export function getThumbnail(url: string | undefined, options: ThumbnailOptions, isStill?: boolean): string | null {
  if (!url || !G.appInfo.isCN) return null;
  const { quality } = options;
  const steps = resizeStep(url, options) + (isPart(quality) ? `/quality,q_${quality}` : '');
  if (!steps) return null;
  const { width, height } = getSizeFromImgUrlByPattern(url);
  const isSmall = (!G.isZirvol && width <= MOVING_UP_TO) || height <= MOVING_UP_TO;
  const isGif = getFileExtFromUri(url) === 'gif';
  return processed(url, (isGif && isSmall ? `/format,${isStill ? 'jpg' : 'gif'}` : '') + steps);
}

export const getFormat = (url?: string, format?: string): string | null =>
  url && format && G.appInfo.isCN ? processed(url, `/format,${format}`) : null;

export type Length = number | string | undefined;
type Axis = { pixels?: number; percent?: number };

function axisOf(name: string, length: Length): Axis {
  if (length === undefined || length === null) return {};
  if (typeof length === 'number') return { pixels: Math.trunc(length) };
  const percent = /^(\d+(?:\.\d+)?)%$/.exec(length)?.[1];
  if (percent) return { percent: Number(percent) };
  if (length.trim() && Number.isFinite(Number(length))) return { pixels: Math.trunc(Number(length)) };
  G.log.warn(`Error value of ${name} for buildScale: ${length}!`);
  return {};
}

/** The file hosts' resizing services, each with its own URL format. */
const SCALERS: Readonly<Record<string, (url: string, width: Axis, height: Axis) => string>> = {
  ali(url, width, height) {
    const sides = [width.pixels && `w_${width.pixels}`, height.pixels && `h_${height.pixels}`].filter(Boolean);
    const percent = width.percent || height.percent;
    const size = sides.length ? [sides.length > 1 ? 'm_fixed' : 'm_lfit', ...sides].join() : percent && `p_${percent}`;
    return size ? `${url}${PROCESS}${needsJpeg(url) ? '/format,jpg' : ''}/resize,${size}` : url;
  },
  tencent(url, width, height) {
    let size = '';
    if (width.pixels || height.pixels) size = `${width.pixels || ''}x${height.pixels || ''}`;
    else if (width.percent && height.percent) {
      size = width.percent === height.percent ? `!${width.percent}p` : `!${width.percent}px${height.percent}p`;
    }
    return size ? `${url}?imageMogr2/thumbnail/${size}` : url;
  },
};

/** The address of a resized picture, from the service that stores it. */
export function buildScale(url: string, service?: string, size?: { width?: Length; height?: Length }): string {
  const scale = SCALERS[service ?? ''];
  if (!url || !scale || !size || url.indexOf('?') > 0) return url;
  return scale(url, axisOf('width', size.width), axisOf('height', size.height));
}
