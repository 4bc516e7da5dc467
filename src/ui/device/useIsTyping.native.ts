import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

/** Whether the user is typing, that is, whether the keyboard is open. */
export function useIsTyping(): boolean {
  const [isWriting, setWriting] = useState(() => Keyboard.isVisible());
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', () => setWriting(true));
    const hidden = Keyboard.addListener('keyboardDidHide', () => setWriting(false));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);
  return isWriting;
}
