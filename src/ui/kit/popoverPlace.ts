interface Point {
  x: number;
  y: number;
}
interface Size {
  width: number;
  height: number;
}

/** Between the press and the panel, on whose edge the arrow stands. */
const GAP = 25;
const ARROW = 16;

/**
 * The position of a popover's arrow and panel: below the press and to its right, or on the other side where there is no room.
 */
export function popoverPlace({ x, y }: Point, { width, height }: Size, window: Size) {
  const opensRight = window.width - x > width;
  const opensUp = y + GAP + height > window.height;
  return {
    opensUp,
    arrow: { left: opensRight ? x : x - 10, top: opensUp ? y - GAP - 1 : y + GAP + 1 - ARROW },
    panel: { left: opensRight ? x - 10 : x - width + 10, top: opensUp ? y - GAP - height : y + GAP },
  };
}
