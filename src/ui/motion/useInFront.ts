import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { G } from '../../framework';

/** Whether anybody can see the screen around the component. What lies over all screens is seen while the app is. */
export function useInFront(): boolean {
  const navigation = useContext(NavigationContext);
  const [isFocused, setFocused] = useState(() => navigation?.isFocused() ?? true);
  useEffect(() => {
    const stops = [
      navigation?.addListener('focus', () => setFocused(true)),
      navigation?.addListener('blur', () => setFocused(false)),
    ];
    return () => {
      for (const stop of stops) stop?.();
    };
  }, [navigation]);
  const isFront = G.useAppFront();
  return isFocused && isFront;
}
