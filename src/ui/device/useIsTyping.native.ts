import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

export const isTyping = (): boolean => Keyboard.isVisible();

/** Whether the user is typing, that is, whether the keyboard is open. */
export function useIsTyping(): boolean {
  const [isWriting, setWriting] = useState(isTyping);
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
