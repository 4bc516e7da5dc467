import { useEffect } from 'react';

let open = 0;
/** Whether something covers the page, so that nothing else should open by itself. */
export const isCovered = (): boolean => open > 0;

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
