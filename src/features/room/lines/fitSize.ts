export const LONGEST_SIDE = 85;

/** Scales a picture for the chat; wide ones may be slightly higher. */
export function fitPicture(width: number, height: number): { width: number; height: number } {
  let [wide, high] = [width, height];
  if (wide === high && wide > LONGEST_SIDE) [wide, high] = [LONGEST_SIDE, LONGEST_SIDE];
  if (wide > high && wide > LONGEST_SIDE) [wide, high] = [LONGEST_SIDE, (LONGEST_SIDE * high) / wide + 10];
  if (wide < high && high > LONGEST_SIDE) [wide, high] = [(LONGEST_SIDE * wide) / high, LONGEST_SIDE];
  return { width: wide, height: high };
}
