import { useEffect, useState } from 'react';

const FIELDS = 'input, textarea, [contenteditable=true]';
export const isTyping = (): boolean => !!document.activeElement?.matches(FIELDS);

/** Whether a text field has the focus. */
export function useIsTyping(): boolean {
  const [isWriting, setWriting] = useState(isTyping);
  useEffect(() => {
    const look = () => setWriting(isTyping());
    // Between two fields nothing has the focus for a moment.
    const leave = () => queueMicrotask(look);
    document.addEventListener('focusin', look);
    document.addEventListener('focusout', leave);
    return () => {
      document.removeEventListener('focusin', look);
      document.removeEventListener('focusout', leave);
    };
  }, []);
  return isWriting;
}
