import { useEffect, useState } from 'react';
import { ke } from '../../../framework';
import { useIsEarly } from '../early/useIsEarly';

/** The start has more to do until then; and between two pages. */
const REST_MS = 1000;

/** How many of the tabs, from the first on, may be drawn before anybody opens them. */
export function useDrawnAhead(tabs: number): number {
  const [count, setCount] = useState(0);
  const isEarly = useIsEarly();
  useEffect(() => {
    if (isEarly || count >= tabs) return;
    const timer = ke.setTimeout(() => ke.whenIdle(() => setCount(count + 1)), REST_MS);
    return () => ke.clearTimeout(timer);
  }, [count, tabs, isEarly]);
  return count;
}
