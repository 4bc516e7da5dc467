import { G, ke } from '../../../framework';

const PRODUCTIVE = 10;
const DELAY_MS = 2000;
/** Older packages can't ask. */
const WITHOUT_REVIEW = 1_001_002;

/** Whoever writes much may like the app enough to rate it. */
export async function offerRating(): Promise<void> {
  const asked = await G.LocalStorage.getItem(G.STORAGE_KEY.EVALUATE);
  if (asked && asked !== '1') return;
  const { postCount = 0 } = await G.APIClient.userInfoExt<{ postCount?: number }>({}).catch(() => ({ postCount: 0 }));
  if (postCount < PRODUCTIVE) return;
  ke.setTimeout(() => G.modal.show('evaluate', { navigation: G.moduleMgr }), DELAY_MS);
  if (ke.SYS.isIOS || (G.appInfo.appVersionNum ?? 0) > WITHOUT_REVIEW) {
    G.biCommunity.event('score_invite', { actio_type: '发布10篇动态' });
  }
}
