import type { Size } from './portrait';

/** On phones the app fills the screen. */
export const columnIn = (window: Size): Size => window;
