import type { ImageSourcePropType } from 'react-native';
import { LOG, R } from '../core';
import { du } from './design';
import { useData } from './hooks';
import type { Style } from './styles';

/** A name of the app's own pictures, a path of the content's, or an address. */
export type Source = string | { uri?: string } | number | null | undefined;

const log = LOG.create('ke.RX');
const reported = new Set<string>();
/** A picture that fails does so on every screen that shows it; one line is enough. */
export function reportPicture(problem: string): void {
  if (reported.has(problem)) return;
  reported.add(problem);
  log.warn(problem);
}

export interface Picture {
  source: ImageSourcePropType | undefined;
  /** The size that the picture was drawn at, for views that bring none. */
  size?: Pick<Style, 'width' | 'height'>;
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
  };
}

/** The picture for a view; one that shows before the servers are known finds its file as soon as they are. */
export function usePicture(source: Source): Picture {
  const picture = resolvePicture(source);
  useData(picture.source ? undefined : R.servers, ['cdnList']);
  return picture;
}
