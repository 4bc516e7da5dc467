import { Platform } from 'react-native';
import { du } from '../../../ui';
import { wordsIn } from '../../../ui/words';

export const WHITE = '#FFF';
export const SOFT = 'rgba(255,255,255,0.72)';
/** A translucent layer over the room's background. */
export const GLASS = 'rgba(255,255,255,0.14)';
export const SIDE = du(26);
export const text = wordsIn(WHITE);
/** The middle of a party line's words for `midLine`: iPhones raise the words by half of what they leave of the line, but no pictures. */
export const WORDS_MIDDLE = Platform.OS === 'ios' ? 10.5 : undefined;
