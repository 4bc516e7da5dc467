import { useRef } from 'react';
import { G } from '../../framework';
import { useListener } from '../../framework/rx';

/**
 * Runs whenever the page comes to the front again. A busy phone reports the first visit late, so it counts as a return
 * only if another page was in front meanwhile.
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
