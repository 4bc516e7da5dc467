import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { G } from '../../framework';

/** Whether the screen around the component is visible, of the screens of this app; overlays over all screens are. */
export function useScreenInFront(asks = true): boolean {
  const navigation = useContext(NavigationContext);
  const [isFocused, setFocused] = useState(() => navigation?.isFocused() ?? true);
  useEffect(() => {
    if (!asks) return;
    const stops = [
      navigation?.addListener('focus', () => setFocused(true)),
      navigation?.addListener('blur', () => setFocused(false)),
    ];
    return () => {
      for (const stop of stops) stop?.();
    };
  }, [navigation, asks]);
  return isFocused || !asks;
}

/**
 * The same, and the app is in the foreground. With `asks` false the component doesn't render again when its screen is
 * covered.
 */
export function useInFront(asks = true): boolean {
  const isVisible = useScreenInFront(asks);
  return G.useAppFront() && isVisible;
}
