import type { Id } from '../../model/ids';

/** Nobody moves under the finger: who has left keeps their place, and newcomers come last. */
export const steadyOrder = (before: readonly Id[], now: readonly Id[]): Id[] => [
  ...new Map([...before, ...now].map((id) => [String(id), id])).values(),
];
