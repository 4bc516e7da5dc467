import { type NativeSyntheticEvent, Platform } from 'react-native';

/** A browser says more of a key than a phone. */
interface Key {
  key: string;
  shiftKey?: boolean;
  /** The key belongs to a word that is still being put together. */
  isComposing?: boolean;
}

/** For a field of several lines: on a real keyboard Enter sends, and with Shift it begins a line. */
export const sendOnEnter = (send: () => void) =>
  Platform.OS === 'web'
    ? (event: NativeSyntheticEvent<Key>): void => {
        const { key, shiftKey, isComposing } = event.nativeEvent;
        if (key !== 'Enter' || shiftKey || isComposing) return;
        event.preventDefault();
        send();
      }
    : undefined;
