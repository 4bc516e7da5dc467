import { ke } from '../../../framework';
import { fileContent } from '../../../model/rest/localFile';
import type { TextPicture } from './request';

type LibraryFile = Pick<TextPicture, 'uri' | 'filename'>;

export const isInLibrary = (uri: string): boolean => /^(ph|content|http|assets)/.test(uri);

/** Files in the photo library belong to the phone, so the app uploads copies and deletes them afterwards. */
export async function withFile<Result>(
  { uri, filename = 'file' }: LibraryFile,
  send: (path: string) => Promise<Result>,
): Promise<Result> {
  if (!isInLibrary(uri)) return send(uri);
  const path = `cache/publish/${ke.DATE.now()}_${filename.replace(/[^\w.-]/g, '_')}`;
  await ke.host().request('copyAlbumItem', { uri, path });
  try {
    return await send(path);
  } finally {
    ke.host()
      .files.remove(path)
      .catch(() => {});
  }
}

/** Whether the user has deleted the file from the phone meanwhile. A video is too large to be read just for this. */
export function isGone(file: LibraryFile, isVideo: boolean): Promise<boolean> {
  if (!/^(ph|content|file|blob):/.test(file.uri) || (isVideo && file.uri.startsWith('file:')))
    return Promise.resolve(false);
  return withFile<unknown>(file, isVideo ? async () => {} : fileContent).then(
    () => false,
    () => true,
  );
}
