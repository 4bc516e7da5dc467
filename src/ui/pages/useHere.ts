import { useEffect, useRef, useState } from 'react';
import { G } from '../../framework';

interface Here {
  /** The page is still open. */
  isOpen: () => boolean;
  /** Leads back, unless the user has left already: a late answer must not lead them out of the next page as well. */
  leave: () => void;
}
export function useHere(): Here {
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  const [here] = useState<Here>(() => ({
    isOpen: () => isOpen.current,
    leave: () => isOpen.current && G.moduleMgr.goBack(),
  }));
  return here;
}
