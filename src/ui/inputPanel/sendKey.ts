import { Platform } from 'react-native';
import { G } from '../../framework';

/** The real device: a browser that simulates an iPhone has another keyboard. */
export const isIPhone = Platform.OS === 'ios';

/** Whether the keyboard's own key sends, as on iPhones in China. Elsewhere, and when stickers replace it, there is a button. */
export const hasSendKey = (isReplaced = false): boolean => isIPhone && !!G.appInfo.isCN && !isReplaced;
