import { G } from '../../../framework';
import { CommCacheKey, STORAGE_KEY } from '../../../model/storage/keys';

/** What belongs to this phone, or to the login that has just begun. */
const STAYS: readonly string[] = [
  CommCacheKey.TOKEN,
  CommCacheKey.AGREE_AGREEMENT,
  STORAGE_KEY.USERINFO,
  STORAGE_KEY.AUTO_PLAY_CFG,
  STORAGE_KEY.FIRST_FLAG,
];

/** Another community has begun in place of the last one: drafts, caches and messages of that one belong to strangers here. */
export async function forgetCommunity(): Promise<void> {
  const keys = await G.LocalStorage.getAllKeys();
  await G.LocalStorage.multiRemove(keys.filter((key) => !STAYS.includes(key)));
  await G.chatArchive.forgetAll();
  await G.restoreLastImIndex();
}
