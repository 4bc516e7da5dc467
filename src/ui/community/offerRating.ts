import { G, ke } from '../../framework';

const OLD_ENOUGH_DAYS = 3;
/** Older packages can't ask for a review. */
const WITHOUT_REVIEW = 1_001_002;

/** Whether the user has been here long enough to have an opinion of the app. */
export const knowsTheApp = (): boolean => Number(G.accCtrl.data.days ?? 0) > OLD_ENOUGH_DAYS;

interface Offer {
  /** What the user has just done, as the statistics call it. */
  occasion: string;
  delayMs?: number;
  /** Asked only where the user may still be invited. */
  isDeserved?: () => Promise<boolean>;
}

/** Invites somebody who has just enjoyed the app to rate it, unless they have been asked already. */
export async function offerRating({ occasion, delayMs = 0, isDeserved }: Offer): Promise<void> {
  const mayAsk = await G.LocalStorage.getItem(G.STORAGE_KEY.EVALUATE);
  if (mayAsk && mayAsk !== '1') return;
  if (isDeserved && !(await isDeserved())) return;
  ke.setTimeout(() => G.modal.show('evaluate', { navigation: G.moduleMgr }), delayMs);
  const canReview = ke.SYS.isIOS || (G.appInfo.appVersionNum ?? 0) > WITHOUT_REVIEW;
  if (canReview) G.biCommunity.event('score_invite', { actio_type: occasion });
}
