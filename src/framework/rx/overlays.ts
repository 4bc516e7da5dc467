import { createContext, useEffect } from 'react';

let open = 0;
/** Whether something covers the page, so that nothing else should open by itself. */
export const isCovered = (): boolean => open > 0;

/** Set within questions and panels: while one of their buttons waits for an answer, their other ways out wait, too. */
export const InPanel = createContext(false);

/** Counts the calling component among what covers the page, while `isOpen`. */
export function useOverlay(isOpen = true): void {
  useEffect(() => {
    if (!isOpen) return;
    open++;
    return () => {
      open--;
    };
  }, [isOpen]);
}
