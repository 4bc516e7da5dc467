import { later } from '../failures';
import { ownProfile } from './accountRecords';
import type { Account, World } from './world';

/** New photos and voice introductions, which others see only after a review. The simulated one is quick and lenient. */
export function offerMedia(world: World, account: Account, media: NonNullable<Account['inReview']>): void {
  // Without a duration everything passes at once.
  if (!world.reviewMs) return void Object.assign(account, media);
  account.inReview = { ...account.inReview, ...media };
  later(world.reviewMs, () => {
    for (const kind of Object.keys(media) as (keyof typeof media)[]) {
      // The user may have removed it meanwhile.
      if (account.inReview?.[kind] !== media[kind]) continue;
      Object.assign(account, { [kind]: media[kind] });
      delete account.inReview?.[kind];
    }
    world.changes.look();
  });
}

/** After a restart. */
export function resumeReviews(world: World): void {
  for (const account of world.accounts.values()) if (account.inReview) offerMedia(world, account, account.inReview);
}

export function removeVoice(account: Account): void {
  ownProfile(account).voiceSign = undefined;
  delete account.inReview?.voiceSign;
}
