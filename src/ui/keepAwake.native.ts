/** Nothing on phones keeps the display on yet. */
export const keepAwake = (): (() => void) => () => {};
