interface Bubble {
  width: number;
  height: number;
  /** Where along its width the pointer stands, from 0 to 1. */
  corner: number;
  /** The distance from the touch up to the pointer. */
  top: number;
}

/** In design units: to the edge of the screen, the middle of the pointer, and how far it reaches into the bubble. */
const [EDGE, POINTER_MIDDLE, OVERLAP] = [4, 16, 0.7];
/** In points: from the pointer to the touch, where the bubble ends at the touch. */
const BEFORE_TOUCH = 32;

/** The position of a bubble and its pointer above a touch; `du` converts design units to points. */
export function bubblePlace(
  { x, y }: { x: number; y: number },
  { width, height, corner, top }: Bubble,
  screenWidth: number,
  du: (units: number) => number,
) {
  const reach = width * corner;
  const places = { pointerTop: y - top, top: y - height - top + du(OVERLAP) };
  if (screenWidth - x <= width) {
    return { ...places, left: Math.max(x - width, du(EDGE)), pointerLeft: x - BEFORE_TOUCH };
  }
  if (x > reach) return { ...places, left: x - reach, pointerLeft: x - du(POINTER_MIDDLE) };
  return { ...places, left: du(EDGE), pointerLeft: du(EDGE) + reach - du(POINTER_MIDDLE) };
}
