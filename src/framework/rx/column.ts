import type { Size } from './portrait';

/** Wider windows belong to desks and tablets. */
const WIDEST_PHONE = 480;
/** Below this a window on its side is a phone that was turned. */
const LOWEST = 560;
const NARROWEST = 360;

/** Where there is room for an upright phone, the app is drawn as on one: its letters would else be lost in a wide page. */
export function columnIn(window: Size): Size {
  const { width, height } = window;
  if (width <= WIDEST_PHONE || height < LOWEST) return window;
  return { width: Math.min(WIDEST_PHONE, Math.max(NARROWEST, Math.round(height / 2))), height };
}
