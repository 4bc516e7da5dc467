/** Phones press as soon as the finger leaves. */
export const AT_ONCE = {};
