import { type EffectCallback, useEffect } from 'react';

/** Runs as the component appears, whatever changes later; what it answers runs as the component goes. */
export function useOnce(run: EffectCallback): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: that is what it is for.
  useEffect(run, []);
}
