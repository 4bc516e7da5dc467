import { knowsTheApp, offerRating } from '../../../ui/community/offerRating';

const WELL_SPENT = 100;

/** Who has just been generous may like to say so in the store. */
export async function rateAfterGiving(spent: number): Promise<void> {
  if (knowsTheApp() && spent >= WELL_SPENT) await offerRating({ occasion: '花费>100金币' });
}
