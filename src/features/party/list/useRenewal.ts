import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { ke } from '../../../framework';

/** How long somebody was in a room, in seconds. */
export interface Stay {
  isOwner?: boolean;
  liveTime?: number;
}

/** Brings a list up to date every so often, for as long as somebody looks at it. */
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
