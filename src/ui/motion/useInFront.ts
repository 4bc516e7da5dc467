import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { G } from '../../framework';

/**
 * Whether anybody can see the screen around the component. What lies over all screens is seen while the app is. Who
 * doesn't ask about the screen isn't drawn anew when another covers it.
 */
export function useInFront(asks = true): boolean {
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
  const isFront = G.useAppFront();
  return (isFocused || !asks) && isFront;
}
