import { G, ke } from '../../framework';
import { addressOf } from '../../model/rest/localFile';

/**
 * What the system's picker answers with is deleted at the next start, and an iPhone's update moves it. This copies it to a place
 * that stays; the path is returned at once, the file can be read when `isKept` resolves.
 */
export function storePickedFile(uri: string, place: string): { path: string; isKept: Promise<void> } {
  const path = `${place}.${G.StringUtil.getFileExtFromUri(uri)}`;
  const copy = async (): Promise<void> => ke.host().request('copyAlbumItem', { uri: await addressOf(uri), path });
  return { path, isKept: copy() };
}
