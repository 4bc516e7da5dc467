import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { ke } from '../../../framework';

/** The duration of a visit to a room, in seconds. */
export interface Stay {
  isOwner?: boolean;
  liveTime?: number;
}

/** Reloads a list regularly while it is visible. */
export function useRenewal(renew: () => void, everyMs: number, isShown: boolean): void {
  const navigation = useNavigation();
  const latest = useRef(renew);
  latest.current = renew;
  useEffect(() => {
    if (!isShown) return;
    const timer = ke.setInterval(() => navigation.isFocused() && latest.current(), everyMs);
    return () => ke.clearInterval(timer);
  }, [navigation, everyMs, isShown]);
}
