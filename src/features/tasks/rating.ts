import { knowsTheApp, offerRating } from '../../ui/community/offerRating';

const PAUSE_MS = 500;

/** Somebody who has just been given something, and knows the app by now, may be asked what they think of it. */
export async function inviteRating(occasion: string): Promise<void> {
  if (knowsTheApp()) await offerRating({ occasion, delayMs: PAUSE_MS });
}
