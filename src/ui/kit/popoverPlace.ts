interface Point {
  x: number;
  y: number;
}

/** The position of a popover's arrow and panel: to the right of the press, or to its left if there is no room. */
export function popoverPlace({ x, y }: Point, width: number, windowWidth: number) {
  const opensRight = windowWidth - x > width;
  return {
    arrow: { left: opensRight ? x : x - 10, top: y + 10 },
    panel: { left: opensRight ? x - 10 : x - width + 10, top: y + 25 },
  };
}
