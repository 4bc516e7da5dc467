import { useEffect, useRef } from 'react';
import { BackHandler } from 'react-native';

/** The newest handler is asked first; true takes the press. */
export function onBackPress(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}

/** Takes every press of the back key for as long as the component is there and `isOn`; without a handler it does nothing. */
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
