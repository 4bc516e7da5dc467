import type { ImageSourcePropType } from 'react-native';
import { LOG, R } from '../core';
import { du } from './design';
import { useData } from './hooks';
import { useRetried } from './retried';
import type { Style } from './styles';

/** The name of a built-in picture, a path on the content network, or an address. */
export type Source = string | { uri?: string } | number | null | undefined;

const log = LOG.create('ke.RX');
const reported = new Set<string>();
/** The same picture can fail on many screens; one log line is enough. */
export function reportPicture(problem: string): void {
  if (reported.has(problem)) return;
  reported.add(problem);
  log.warn(problem);
}

export interface Picture {
  source: ImageSourcePropType | undefined;
  /** The picture's own size, for views without one. */
  size?: Pick<Style, 'width' | 'height'>;
  /** Comes with the app, as signs and drawings do. */
  isBuiltIn?: boolean;
  /** Called when it has failed to load. */
  onLost?: () => void;
}

const ADDRESS = /^(https?:|data:|blob:|file:)/;

export function resolvePicture(source: Source): Picture {
  if (typeof source === 'number') return { source };
  const uri = typeof source === 'object' ? source?.uri : source;
  if (!uri) return { source: undefined };
  if (typeof source === 'object' || ADDRESS.test(uri)) return { source: { uri } };
  const item = R.getResItem(uri);
  if (!item) reportPicture(`There is no picture "${uri}"`);
  const address = R.getCrc32Url(uri, item, true);
  return {
    source: address ? { uri: address } : undefined,
    size: item?.width && item.height ? { width: du(item.width), height: du(item.height) } : undefined,
    isBuiltIn: !!item,
  };
}

/** The picture for a view; if the resource servers aren't known yet, it loads as soon as they are. */
export function usePicture(source: Source): Picture {
  const picture = resolvePicture(source);
  useData(picture.source ? undefined : R.servers, ['cdnList']);
  return useRetried(picture);
}
