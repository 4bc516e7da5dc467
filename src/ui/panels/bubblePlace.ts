interface Bubble {
  width: number;
  height: number;
  /** The horizontal position of the pointer, in percent. */
  cornerPercent: number;
  /** The distance from the touch up to the pointer. */
  top: number;
}

/** The position of a bubble and its pointer above a touch; `du` converts design units to points. */
export function bubblePlace(
  { x, y }: { x: number; y: number },
  { width, height, cornerPercent, top }: Bubble,
  screenWidth: number,
  du: (units: number) => number,
) {
  const reach = width * cornerPercent;
  const places = { pointerTop: y - top, top: y - height - top + du(0.7) };
  if (screenWidth - x <= width) return { ...places, left: x - width, pointerLeft: x - 32 };
  if (x > reach) return { ...places, left: x - reach, pointerLeft: x - du(16) };
  return { ...places, left: du(4), pointerLeft: reach + du(4) - du(16) };
}
