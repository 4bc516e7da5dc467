import { knowsTheApp, offerRating } from '../../../ui/community/offerRating';

const WELL_SPENT = 100;

/** Asks users who have just spent a lot to rate the app. */
export async function rateAfterGiving(spent: number): Promise<void> {
  if (knowsTheApp() && spent >= WELL_SPENT) await offerRating({ occasion: '花费>100金币' });
}
