/*
 * Builds SVG fragments for a glowing lantern. CANDLELIGHT defines the ids candle and paper that
 * lantern refers to, so both strings belong in one SVG.
 */
import { gradient } from '../look';

/** The gradients of all lanterns; each picture needs them once. */
export const CANDLELIGHT = `<radialGradient id="candle"><stop stop-color="#FFD48A" stop-opacity=".55"/><stop offset="1" stop-color="#FFB070" stop-opacity="0"/></radialGradient>${gradient('paper', '#FFB25E', '#FFF0B8', 90)}`;

/** A rising paper lantern with a candle. */
export function lantern(x: number, y: number, size: number, opacity = 1): string {
  const [half, low] = [size / 2, size * 0.72];
  // The glow comes first, so the paper covers it. Here x is the middle and y roughly the top: at
  // size 100 the paper spans about y - 1 to y + 120.
  return `<g opacity="${opacity}"><circle cx="${x}" cy="${y + size * 0.5}" r="${size * 1.5}" fill="url(#candle)"/><path d="M${x - half * 0.72} ${y + size * 1.14}Q${x - half * 1.1} ${y + low * 0.5} ${x - half * 0.86} ${y + size * 0.14}Q${x} ${y - size * 0.16} ${x + half * 0.86} ${y + size * 0.14}Q${x + half * 1.1} ${y + low * 0.5} ${x + half * 0.72} ${y + size * 1.14}Q${x} ${y + size * 1.26} ${x - half * 0.72} ${y + size * 1.14}Z" fill="url(#paper)"/></g>`;
}
