import { G, ke } from '../../framework';
import { fileContent } from '../../model/rest/localFile';

/**
 * In a browser a picked file ends with the page. This copies it to a path of the app, which is known at once and can be
 * read a moment later.
 */
export function keepPicked(uri: string, place: string): { path: string; isKept: Promise<void> } {
  const path = `${place}.${G.StringUtil.getFileExtFromUri(uri)}`;
  return { path, isKept: fileContent(uri).then((file) => ke.host().files.write(path, file)) };
}
