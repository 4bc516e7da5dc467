import { G, ke } from '../../framework';
import { fileContent } from '../../model/rest/localFile';

/**
 * In a browser a chosen file disappears with the page. This copies it to the app's storage; the path is returned at
 * once, the file can be read when `isKept` resolves.
 */
export function storePickedFile(uri: string, place: string): { path: string; isKept: Promise<void> } {
  const path = `${place}.${G.StringUtil.getFileExtFromUri(uri)}`;
  return { path, isKept: fileContent(uri).then((file) => ke.host().files.write(path, file)) };
}
