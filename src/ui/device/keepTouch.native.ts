/** Whoever holds something here switches the scrolling off. */
export const keepTouch = (): undefined => undefined;
