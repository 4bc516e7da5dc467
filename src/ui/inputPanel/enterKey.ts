import { type NativeSyntheticEvent, Platform } from 'react-native';

/** Browsers report more about a key than phones. */
interface Key {
  key: string;
  shiftKey?: boolean;
  keyCode?: number;
}
/**
 * The key confirms a word that an input method is composing. `isComposing` doesn't tell: Safari reports the key after the word,
 * and on Android each English word is composed until a blank follows.
 */
const OF_INPUT_METHOD = 229;

/** For fields with several lines: on a hardware keyboard Enter sends, and Shift+Enter starts a new line. */
export const sendOnEnter = (send: () => void) =>
  Platform.OS === 'web'
    ? (event: NativeSyntheticEvent<Key>): void => {
        const { key, shiftKey, keyCode } = event.nativeEvent;
        if (key !== 'Enter' || shiftKey || keyCode === OF_INPUT_METHOD) return;
        event.preventDefault();
        send();
      }
    : undefined;
