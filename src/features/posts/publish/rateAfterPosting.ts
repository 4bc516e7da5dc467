import { G, ke } from '../../../framework';
import { offerRating } from '../../../ui/community/offerRating';

const PRODUCTIVE = 10;
const DELAY_MS = 2000;

async function writesMuch(): Promise<boolean> {
  const { postCount = 0 } = await G.APIClient.userInfoExt({}).catch(ke.regardless(() => ({ postCount: 0 })));
  return postCount >= PRODUCTIVE;
}

/** Asks users who write many posts to rate the app. */
export const rateAfterPosting = (): Promise<void> =>
  offerRating({ occasion: '发布10篇动态', delayMs: DELAY_MS, isDeserved: writesMuch });
