import { G, ke } from '../../../framework';

const OLD_ENOUGH_DAYS = 3;
const WELL_SPENT = 100;
/** Up to this version there is no review to invite to. */
const WITHOUT_REVIEW = 1_001_002;

/** Who has just been generous may like to say so in the store. */
export async function offerRating(spent: number): Promise<void> {
  if (Number(G.accCtrl.data.days ?? 0) <= OLD_ENOUGH_DAYS || spent < WELL_SPENT) return;
  const stored = await G.LocalStorage.getItem(G.STORAGE_KEY.EVALUATE);
  if (stored && stored !== '1') return;
  G.modal.show('evaluate', { navigation: G.moduleMgr });
  const isTooOld = !ke.SYS.isIOS && (G.appInfo.appVersionNum ?? 0) <= WITHOUT_REVIEW;
  if (!isTooOld) G.biCommunity.event('score_invite', { actio_type: '花费>100金币' });
}
