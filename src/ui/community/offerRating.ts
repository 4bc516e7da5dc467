import { G, ke } from '../../framework';
import { STORAGE_KEY } from '../../model/storage/keys';
import { isTyping } from '../device/useIsTyping';
import { modal } from '../panels/modal';
import { hasRatings } from './storePages';

const OLD_ENOUGH_DAYS = 3;
/** Native sides up to this version can't ask for a review inside the app. */
export const WITHOUT_REVIEW = 1_001_002;

/** Whether this version offers a way to rate the app. */
export const isRatingPossible = (): boolean =>
  hasRatings() && (ke.SYS.isIOS || (G.appInfo.appVersionNum ?? 0) > WITHOUT_REVIEW);

/** Whether the user has been here long enough to rate the app. */
export const knowsTheApp = (): boolean => Number(G.accCtrl.data.days ?? 0) > OLD_ENOUGH_DAYS;

interface Offer {
  /** What the user has just done, by the name in the statistics. */
  occasion: string;
  delayMs?: number;
  /** Checked only if the user hasn't been asked before. */
  isDeserved?: () => Promise<boolean>;
}

/** The question would open below a panel. */
const isBusy = (): boolean => isTyping() || G.isPartyPanelOpen;

/** Asks users to rate the app after a good experience, unless they have been asked already or are busy by then. */
export async function offerRating({ occasion, delayMs = 0, isDeserved }: Offer): Promise<void> {
  const mayAsk = await G.LocalStorage.getItem(STORAGE_KEY.EVALUATE);
  if (mayAsk && mayAsk !== '1') return;
  if (isDeserved && !(await isDeserved())) return;
  ke.setTimeout(() => {
    if (!isBusy()) modal.show('evaluate', { navigation: G.moduleMgr });
  }, delayMs);
  if (isRatingPossible()) G.biCommunity.event('score_invite', { actio_type: occasion });
}
