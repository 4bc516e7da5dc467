import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState } from 'react';

interface Here {
  /** The page is still open. */
  isOpen: () => boolean;
  /** Leads back from this page alone: an answer may come when the user has left it, or opened another above it. */
  leave: () => void;
}
export function useHere(): Here {
  const navigation = useContext(NavigationContext);
  const page = useRef(navigation);
  page.current = navigation;
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  const [here] = useState<Here>(() => ({
    isOpen: () => isOpen.current,
    leave: () => page.current?.goBack(),
  }));
  return here;
}
