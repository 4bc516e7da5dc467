import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { G } from '../../framework';

/**
 * Whether the screen around the component is visible. Overlays over all screens count as visible while the app is in
 * the foreground. With `asks` false the component doesn't render again when its screen is covered.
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
