/** In a browser the keyboard, if there is any, moves the page by itself. */
export const useLift = (_foot: number): number => 0;
