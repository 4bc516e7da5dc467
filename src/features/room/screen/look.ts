import { du } from '../../../ui';
import { wordsIn } from '../../../ui/words';

export const WHITE = '#FFF';
export const SOFT = 'rgba(255,255,255,0.72)';
/** Glass over the room's picture. */
export const GLASS = 'rgba(255,255,255,0.14)';
export const SIDE = du(26);
export const text = wordsIn(WHITE);
