import { knowsTheApp, offerRating } from '../../ui/community/offerRating';

const PAUSE_MS = 500;

/** After a reward, may ask users for a rating if they have known the app for a while. */
export async function inviteRating(occasion: string): Promise<void> {
  if (knowsTheApp()) await offerRating({ occasion, delayMs: PAUSE_MS });
}
