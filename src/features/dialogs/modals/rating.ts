import { G, ke } from '../../../framework';
import { WITHOUT_REVIEW } from '../../../ui/community/offerRating';
import { channel, openAddress, openRatings } from '../../../ui/community/stores';

const WITHOUT_REVIEW_IOS_CHINA = 1_000_009;

const SEEN = 'isEvaluate';

/** The system's review dialog appears only once; after that, or without it, the store's page opens. */
async function reviewOnce(): Promise<void> {
  if ((await G.LocalStorage.getItem(SEEN)) === '1') return openRatings();
  ke.deduzaz.run('evaluate', {}, (error: unknown) => ke.isError(error) && openRatings());
  await G.LocalStorage.setItem(SEEN, '1');
}

/** Whether the native side can ask for a review inside the app. */
function hasReview(): boolean {
  const { isCN, appVersionNum = 0 } = G.appInfo;
  if (!ke.SYS.isIOS) return !isCN;
  return appVersionNum > (isCN ? WITHOUT_REVIEW_IOS_CHINA : WITHOUT_REVIEW);
}

/** Lets the user rate the app, in the way that this version and its store allow, if `isRatingPossible`. */
export function rate(): void {
  if (hasReview()) void reviewOnce();
  else if (!ke.SYS.isIOS && channel() === 'huawei') return openAddress('chinaDownload');
  else openRatings();
  reportAnswer('好评');
}

/** Reports how the user has answered the request for a rating. */
export const reportAnswer = (choice: string): void =>
  G.biCommunity.event('score_invite_handle', { click_type: choice });
