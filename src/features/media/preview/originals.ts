import { G } from '../../../framework';
import { CommCacheKey } from '../../../model/storage/keys';

/** Pictures whose original the user has requested on this phone. */
export async function readOriginals(): Promise<readonly string[]> {
  const stored = await G.LocalStorage.getItem(CommCacheKey.CACHE_ORIGIN_PICTURE);
  return stored?.split(',').filter(Boolean) ?? [];
}
export async function rememberOriginal(photo: string): Promise<void> {
  const known = await readOriginals();
  const list = [...known, photo].map((each) => `${each},`).join('');
  await G.LocalStorage.setItem(CommCacheKey.CACHE_ORIGIN_PICTURE, list);
}
