import { ke } from '../../../framework';
import { PICTURES } from './storedPictures';

export const RECORDINGS = 'documents/post_audio';

/**
 * Deletes what was recorded or picked for posts that have ended with the app or a login: nothing in the storage names it. If the
 * storage can't be read, everything stays.
 */
export async function deleteLeftFiles(): Promise<void> {
  const { files, storage, request } = ke.host();
  const found = (await Promise.all([RECORDINGS, PICTURES].map((folder) => files.list(folder).catch(() => [])))).flat();
  const stored = await Promise.all((await storage.getAllKeys()).map((key) => storage.getItem(key)));
  const isNamed = (path: string): boolean => stored.some((text) => text?.includes(path));
  for (const { path } of found) if (!isNamed(path)) await files.remove(path);
  // Earlier versions of the app had no copies of their own.
  if (!isNamed('"file:')) await request('clearPickerCache');
}
