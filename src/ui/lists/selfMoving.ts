/**
 * For lists that move by themselves, and whose `onScroll` nobody needs. Each report of a moving list takes an iPhone's finger from any
 * button in the list around it, so that a press in that moment would do nothing: this leaves only the first and the last.
 */
export const SELF_MOVING = { scrollEventThrottle: 1000 } as const;
