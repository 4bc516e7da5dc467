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
    let timer: ke.Timer;
    const drawSoon = (): void => {
      timer = ke.setTimeout(() => ke.whenIdle(draw), REST_MS);
    };
    const draw = (): void => {
      // The phone is also idle while the user waits for an answer, which must then find it free.
      if (ke.loading.state.data.shown?.length) drawSoon();
      else setAhead((drawn) => [...drawn, next]);
    };
    drawSoon();
    return () => ke.clearTimeout(timer);
  }, [next, isEarly]);
  return ahead;
}
