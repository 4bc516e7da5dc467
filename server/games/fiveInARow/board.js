// The board and its stones.
import { drawing, shape } from '../pages/room/art.js';

// Colours that all boards of the page share.
const SHARED = drawing(
  '0 0 0 0',
  `<defs>
    <radialGradient id="black" cx=".36" cy=".28" r=".78"><stop stop-color="#8d88ad"/><stop offset=".22" stop-color="#4b4668"/><stop offset=".62" stop-color="#23203a"/><stop offset="1" stop-color="#0d0b1a"/></radialGradient>
    <radialGradient id="white" cx=".36" cy=".28" r=".82"><stop stop-color="#fff"/><stop offset=".5" stop-color="#faf7fd"/><stop offset=".82" stop-color="#d9d1e6"/><stop offset="1" stop-color="#b3a7c6"/></radialGradient>
    <radialGradient id="shadow"><stop offset=".62" stop-color="#4a2408" stop-opacity=".6"/><stop offset="1" stop-color="#4a2408" stop-opacity="0"/></radialGradient>
    <linearGradient id="wood" x2=".35" y2="1"><stop stop-color="#fbdca4"/><stop offset=".5" stop-color="#f3c987"/><stop offset="1" stop-color="#e6b06a"/></linearGradient>
  </defs>`,
  'shared',
);
document.body.append(SHARED);

export const STONES = ['', 'black', 'white'];
/** The light comes from the upper left. */
export const stoneAt = (cx, cy, stone, className = '') =>
  shape(
    'g',
    { class: className, style: `transform-origin:${cx}px ${cy}px` },
    shape('circle', { cx: cx + 0.05, cy: cy + 0.1, r: 0.5, fill: 'url(#shadow)' }),
    shape('circle', { cx, cy, r: 0.435, fill: `url(#${STONES[stone]})` }),
  );

const GRAIN = [0.6, 2.1, 3.3, 5, 6.2, 7.9, 9.4, 10.3, 11.8];
/** An empty board: wood, lines, and the points by which players find their way. */
export function boardOf(size, attributes = {}) {
  const end = size - 0.5;
  const lines = Array.from({ length: size }, (_, at) => `M.5 ${at + 0.5}H${end}M${at + 0.5} .5V${end}`).join('');
  const grain = GRAIN.map((y, at) => `M0 ${y}Q${size * 0.4} ${y + (at % 3) * 0.4 - 0.3} ${size} ${y + 0.2}`).join('');
  const [near, middle] = [size > 9 ? 3.5 : 1.5, size / 2];
  const points = [[middle, middle], ...[near, size - near].flatMap((x) => [near, size - near].map((y) => [x, y]))];
  return shape(
    'svg',
    { viewBox: `0 0 ${size} ${size}`, ...attributes },
    shape('rect', { width: size, height: size, fill: 'url(#wood)' }),
    shape('path', { d: grain, class: 'grain' }),
    shape('path', { d: lines, class: 'lines' }),
    shape('path', { d: `M.5 .5H${end}V${end}H.5Z`, class: 'frame' }),
    ...points.map(([cx, cy]) => shape('circle', { cx, cy, r: 0.1, fill: '#7d4d20' })),
  );
}
