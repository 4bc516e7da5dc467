import { useEffect } from 'react';
import { G } from '../../framework';
import { useOverlay } from '../../framework/rx';

let open = 0;

/** While this component is open over a party, no dialog opens there automatically. Several may be open at once. */
export function usePartyPause(isOpen = true): void {
  useOverlay(isOpen);
  useEffect(() => {
    if (!isOpen) return;
    open++;
    G.isPartyPanelOpen = true;
    return () => {
      G.isPartyPanelOpen = --open > 0;
    };
  }, [isOpen]);
}
