import type { Size } from './portrait';

/** The app has the whole screen. */
export const columnIn = (window: Size): Size => window;
