import { useRef } from 'react';

/** Runs from the second call on: for what a page has just loaded when the first call comes. */
export function useRepeats(run: () => void): () => void {
  const isFirst = useRef(true);
  return () => {
    if (!isFirst.current) run();
    isFirst.current = false;
  };
}
