import { useState } from 'react';
import { SECOND_MS } from '../data/durations';
import { ke } from '../framework';
import { useOnce } from './useOnce';

/** The seconds that are left, down to 0. */
export function useCountdown(seconds: number): number {
  const [left, setLeft] = useState(seconds);
  useOnce(() => {
    const clock = ke.setInterval(() => setLeft((now) => Math.max(0, now - 1)), SECOND_MS);
    return () => ke.clearInterval(clock);
  });
  return left;
}
