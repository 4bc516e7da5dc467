import { useEffect, useState } from 'react';
import { ke } from '../../../framework';
import { useIsLoggingIn } from '../early/useIsLoggingIn';

/** The pause after the start, and between two pages. */
const REST_MS = 500;

/** The pages that may be rendered in advance, one after the other while the phone is idle. */
export function useDrawnAhead(pages: readonly string[], visited: readonly string[]): readonly string[] {
  const [ahead, setAhead] = useState<readonly string[]>([]);
  const isEarly = useIsLoggingIn();
  const next = pages.find((page) => !visited.includes(page) && !ahead.includes(page));
  useEffect(() => {
    if (isEarly || !next) return;
    const timer = ke.setTimeout(() => ke.whenIdle(() => setAhead((drawn) => [...drawn, next])), REST_MS);
    return () => ke.clearTimeout(timer);
  }, [next, isEarly]);
  return ahead;
}
