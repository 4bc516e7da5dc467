import type { Size } from './portrait';

/** Wider windows belong to computers and tablets. */
const WIDEST_PHONE = 480;
/** A landscape window lower than this is a rotated phone. */
const LOWEST = 560;
const NARROWEST = 360;

/** Where there is room, the app is drawn as on an upright phone: in a wide page its text would be too small. */
export function columnIn(window: Size): Size {
  const { width, height } = window;
  if (width <= WIDEST_PHONE || height < LOWEST) return window;
  return { width: Math.min(WIDEST_PHONE, Math.max(NARROWEST, Math.round(height / 2))), height };
}
