import { useRef } from 'react';
import { G } from '../../framework';
import { useListener } from '../../framework/rx';

/**
 * Runs whenever the page is in front again. A busy phone tells of a first visit late, even once it is over: only where
 * something else has been in front meanwhile has the user come back.
 */
export function useReturn(renew: () => void): void {
  const wasLeft = useRef(false);
  useListener(G.moduleMgr, ['FRONT_CHANGED'], () => {
    wasLeft.current = true;
  });
  G.usePageFocus(() => {
    if (wasLeft.current) renew();
  });
}
