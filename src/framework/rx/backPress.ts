import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import { BackHandler } from 'react-native';
import { useHear } from './hooks';

/** The newest handler runs first; returning true stops the others. */
export function onBackPress(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}

/**
 * Handles every press of the back key while the component is mounted and `isOn`; without a handler, presses are
 * ignored. Within a page, only while that page is in front: a notice may have opened another above it.
 */
export function useBackPress(handler?: () => void, isOn = true): void {
  const page = useContext(NavigationContext);
  const latest = useRef({ handler, page });
  useEffect(() => {
    latest.current = { handler, page };
  });
  useEffect(() => {
    if (!isOn) return;
    return onBackPress(() => {
      const { handler, page } = latest.current;
      if (page && !page.isFocused()) return false;
      handler?.();
      return true;
    });
  }, [isOn]);
}

/** Closes a menu or another layer of a page by the back key, and when a notice opens a page above it. */
export function useWayOut(close: () => void, isOpen = true): void {
  useBackPress(close, isOpen);
  useHear({ UNCOVER_PAGE: () => void (isOpen && close()) });
}
