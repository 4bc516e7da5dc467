/** A finger that moves less, in points, is pressing what is below it: gestures around buttons begin later. */
export const SLOP = 10;
