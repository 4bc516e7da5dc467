/** Phones report a press as soon as the finger is lifted. */
export const IMMEDIATE_PRESS = {};
