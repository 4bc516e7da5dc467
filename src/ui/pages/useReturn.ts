import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { G } from '../../framework';
import { useListener } from '../../framework/rx';

/**
 * Runs whenever the page comes to the front again. A busy phone reports the first visit late, so it counts as a return
 * only if another page was in front meanwhile.
 */
export function useReturn(renew: () => void): void {
  // Parts of a page may be drawn only after another page has covered it.
  const wasLeft = useRef(!useNavigation().isFocused());
  useListener(G.moduleMgr, ['FRONT_CHANGED'], () => {
    wasLeft.current = true;
  });
  G.usePageFocus(() => {
    if (wasLeft.current) renew();
  });
}
