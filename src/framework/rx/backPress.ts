import { useEffect, useRef } from 'react';
import { BackHandler } from 'react-native';

/** The newest handler runs first; returning true stops the others. */
export function onBackPress(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}

/**
 * Handles every press of the back key while the component is mounted and `isOn`; without a handler, presses are
 * ignored.
 */
export function useBackPress(handler?: () => void, isOn = true): void {
  const latest = useRef(handler);
  useEffect(() => {
    latest.current = handler;
  });
  useEffect(() => {
    if (!isOn) return;
    return onBackPress(() => {
      latest.current?.();
      return true;
    });
  }, [isOn]);
}
