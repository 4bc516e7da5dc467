import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState } from 'react';
import { ke } from '../../framework';

interface ThisPage {
  /** Whether the page is still open. */
  isOpen: () => boolean;
  /** Closes this page only: when an answer arrives, the user may have left it or opened another page above it. */
  leave: () => void;
}
export function useThisPage(): ThisPage {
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
  const [here] = useState<ThisPage>(() => ({
    isOpen: () => isOpen.current,
    leave() {
      const wasInFront = !ke.isPageLeft();
      page.current?.goBack();
      if (wasInFront) ke.followUser();
    },
  }));
  return here;
}
