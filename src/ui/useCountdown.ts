import { useState } from 'react';
import { SECOND_MS } from '../data/durations';
import { ke } from '../framework';
import { useOnce } from './useOnce';

/** The seconds that are left, down to 0. They follow the clock, as nothing ticks while the phone sleeps. */
export function useCountdown(seconds: number): number {
  const [left, setLeft] = useState(seconds);
  useOnce(() => {
    const end = ke.DATE.now() + seconds * SECOND_MS;
    const count = () => setLeft(Math.max(0, Math.round((end - ke.DATE.now()) / SECOND_MS)));
    const clock = ke.setInterval(count, SECOND_MS);
    return () => ke.clearInterval(clock);
  });
  return left;
}
