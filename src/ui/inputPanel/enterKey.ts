import { type NativeSyntheticEvent, Platform } from 'react-native';

/** Browsers report more about a key than phones. */
interface Key {
  key: string;
  shiftKey?: boolean;
  /** The key belongs to an input method that is still composing a word. */
  isComposing?: boolean;
}

/** For fields with several lines: on a hardware keyboard Enter sends, and Shift+Enter starts a new line. */
export const sendOnEnter = (send: () => void) =>
  Platform.OS === 'web'
    ? (event: NativeSyntheticEvent<Key>): void => {
        const { key, shiftKey, isComposing } = event.nativeEvent;
        if (key !== 'Enter' || shiftKey || isComposing) return;
        event.preventDefault();
        send();
      }
    : undefined;
