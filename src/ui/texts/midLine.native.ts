import { du } from '../design';

/** The middle of small letters above the line, in a text of the usual size. */
const MIDDLE = 7;

/** Phones place every picture on the line, whatever its style says. */
export const midLine = (units: number) => ({
  height: du(units),
  transform: [{ translateY: du(units / 2 - MIDDLE) }],
});
