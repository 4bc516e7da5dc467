/** Phones animate page transitions natively. */
export const slide = {};
