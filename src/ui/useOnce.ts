import { type EffectCallback, useEffect } from 'react';

/** Runs once when the component is mounted; the returned function runs when it is unmounted. */
export function useOnce(run: EffectCallback): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only on mount.
  useEffect(run, []);
}
