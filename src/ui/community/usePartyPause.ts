import { useEffect } from 'react';
import { G } from '../../framework';

let open = 0;

/** While this is open over a party, nothing pops up there by itself; panels may lie over each other. */
export function usePartyPause(isOpen = true): void {
  useEffect(() => {
    if (!isOpen) return;
    open++;
    G.PartyModalShow = true;
    return () => {
      G.PartyModalShow = --open > 0;
    };
  }, [isOpen]);
}
