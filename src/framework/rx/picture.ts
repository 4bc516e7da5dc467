import type { ImageSourcePropType } from 'react-native';
import { LOG, R } from '../core';
import { scaleSize } from './design';
import type { Style } from './styles';

/** A name of the app's own pictures, a path of the content's, or an address. */
export type Source = string | { uri?: string } | number | null | undefined;

const log = LOG.create('ke.RX');
const missing = new Set<string>();

export interface Picture {
  source: ImageSourcePropType | undefined;
  /** The size that the picture was drawn at, for views that bring none. */
  size: Partial<Style>;
}

export function resolvePicture(source: Source): Picture {
  if (typeof source === 'number') return { source, size: {} };
  if (!source) return { source: undefined, size: {} };
  if (typeof source === 'object') return { source: source.uri ? { uri: source.uri } : undefined, size: {} };
  if (/^(https?:|data:|blob:|file:)/.test(source)) return { source: { uri: source }, size: {} };
  const item = R.getResItem(source);
  const uri = R.getCrc32Url(source, item, true);
  if (!item && !missing.has(source)) {
    missing.add(source);
    log.warn(`There is no picture "${source}"`);
  }
  const size = item?.width && item.height ? { width: scaleSize(item.width), height: scaleSize(item.height) } : {};
  return { source: uri ? { uri } : undefined, size };
}
