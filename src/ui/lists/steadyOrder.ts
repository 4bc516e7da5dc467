import { distinct, type Id } from '../../model/ids';

/** Nobody moves under the finger: who has left keeps their place, and newcomers come last. */
export const steadyOrder = (before: readonly Id[], now: readonly Id[]): Id[] => distinct([...before, ...now]);
