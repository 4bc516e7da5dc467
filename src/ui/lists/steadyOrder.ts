import type { Id } from '../../model/ids';

/** Nobody moves under the finger: who has left keeps their place, and newcomers come last. */
export function steadyOrder(before: readonly Id[], now: readonly Id[]): Id[] {
  const known = new Set(before.map(String));
  return [...before, ...now.filter((id) => !known.has(String(id)))];
}
