/** Phones move pages beside the app's own code, in their own way. */
export const slide = {};
