import { type NativeSyntheticEvent, Platform } from 'react-native';

/** Browsers report more about a key than phones. */
interface Key {
  key: string;
  shiftKey?: boolean;
  /** The key belongs to an input method that is still composing a word. */
  isComposing?: boolean;
  keyCode?: number;
}
/** Safari reports the key that confirms a word only after the word, but with this code. */
const OF_INPUT_METHOD = 229;

/** For fields with several lines: on a hardware keyboard Enter sends, and Shift+Enter starts a new line. */
export const sendOnEnter = (send: () => void) =>
  Platform.OS === 'web'
    ? (event: NativeSyntheticEvent<Key>): void => {
        const { key, shiftKey, isComposing, keyCode } = event.nativeEvent;
        if (key !== 'Enter' || shiftKey || isComposing || keyCode === OF_INPUT_METHOD) return;
        event.preventDefault();
        send();
      }
    : undefined;
