/** On phones, components that are dragged disable scrolling themselves. */
export const preventScrolling = (): undefined => undefined;
