import { ke } from '../../../framework';
import { fileContent } from '../../../model/rest/localFile';
import type { TextPicture } from './request';

type LibraryFile = Pick<TextPicture, 'uri' | 'filename'>;

/**
 * Files in the photo library belong to the phone, so the app uploads copies and deletes them afterwards. iPhones store
 * photos as HEIC, which few others can show, so their copies are JPEGs.
 */
export async function withFile<Result>(
  { uri, filename = 'file' }: LibraryFile,
  send: (path: string) => Promise<Result>,
): Promise<Result> {
  if (!/^(ph|content|http|assets)/.test(uri)) return send(uri);
  const name = filename.replace(/[^\w.-]/g, '_').replace(/\.hei[cf]$/i, '.jpg');
  const path = `cache/publish/${ke.DATE.now()}_${name}`;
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
