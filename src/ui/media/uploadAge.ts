import { HOUR_MS } from '../../data/durations';
import { ke } from '../../framework';

/** Communities delete uploaded files that nothing has used for a while, such as a day. */
const USABLE_MS = 6 * HOUR_MS;

/** Whether a file has to be uploaded again before something names it. */
export const isUploadOld = (uploadedAt = 0): boolean => ke.DATE.now() - uploadedAt > USABLE_MS;
