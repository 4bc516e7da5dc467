// The drawings of this page: boards and stones, paper and crayons, and what celebrates a winner.
const SVG = 'http://www.w3.org/2000/svg';
export function shape(kind, attributes, ...children) {
  const view = document.createElementNS(SVG, kind);
  for (const [name, value] of Object.entries(attributes)) view.setAttribute(name, value);
  view.append(...children);
  return view;
}
export function element(kind, className, ...children) {
  const view = Object.assign(document.createElement(kind), { className });
  view.append(...children);
  return view;
}
/** A drawing that never changes, seen by nobody who only hears the page. */
export function drawing(viewBox, content, className = '') {
  const view = shape('svg', { viewBox, class: className, 'aria-hidden': true });
  view.innerHTML = content;
  return view;
}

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

export const crown = () =>
  drawing(
    '0 0 32 24',
    '<path d="M3 7l7 5 6-10 6 10 7-5-3 13H6Z" fill="#ffd44d" stroke="#b96a12" stroke-width="1.6" stroke-linejoin="round"/><path d="M6 19h20v3H6Z" fill="#f2a52c" stroke="#b96a12" stroke-width="1.2" stroke-linejoin="round"/><circle cx="16" cy="14.5" r="1.8" fill="#ff6f91"/>',
    'crown',
  );

/** The face of a player; the house robot has no account. */
export function faceOf(id, name = '') {
  if (id > 0) return Object.assign(new Image(), { alt: name, src: `room/faces/${id}` });
  return drawing(
    '0 0 40 40',
    '<rect width="40" height="40" fill="#bfe6ff"/><path d="M20 5v7" stroke="#5d6ea8" stroke-width="2"/><circle cx="20" cy="5.5" r="2.6" fill="#ff7f9f"/><rect x="4" y="19" width="32" height="9" rx="4" fill="#8797cf"/><rect x="8" y="11" width="24" height="22" rx="8" fill="#f7f9ff"/><rect x="11" y="16" width="18" height="10" rx="5" fill="#37407a"/><circle cx="16" cy="21" r="2" fill="#7ef0ff"/><circle cx="24" cy="21" r="2" fill="#7ef0ff"/><path d="M16 29.5h8" stroke="#8797cf" stroke-width="1.6" stroke-linecap="round"/>',
  );
}

/** Looks out of its box. */
export const crayon = (ink) =>
  drawing(
    '0 0 36 64',
    `<g fill="${ink}"><path d="M13 14Q18 -3 23 14Z"/><path d="M10 22Q11 13 14 12H22Q25 13 26 22Z"/><path d="M5 64V26Q5 21 10 21H26Q31 21 31 26V64Z"/></g><path d="M5 34H31V40H5ZM5 43H31V45H5Z" opacity=".22"/><path d="M9 64V25Q9 23 12 23V64Z" fill="#fff" opacity=".35"/><path d="M26 64V22Q31 21 31 26V64Z" opacity=".16"/>`,
  );
export const rubber = () =>
  drawing(
    '0 0 36 64',
    '<rect x="4" y="12" width="28" height="60" rx="7" fill="#ff9db5"/><path d="M4 34H32V64H4Z" fill="#f4f2ff"/><path d="M4 34H32V38H4Z" fill="#6f7fe0"/><path d="M9 64V19Q9 17 12 17V64Z" fill="#fff" opacity=".45"/><path d="M27 64V13Q32 14 32 19V64Z" opacity=".1"/>',
  );

const PAPERS = ['#ffd44d', '#ff7fa3', '#7ee7ff', '#9b8cff', '#7be0a0'];
/** Paper that falls for a winner, once. */
export function confetti() {
  const view = element('div', 'confetti');
  for (let at = 0; at < 28; at++) {
    const piece = document.createElement('i');
    piece.style.cssText = `left:${(at * 37) % 100}%;background:${PAPERS[at % 5]};--x:${((at * 53) % 60) - 30}px;--turn:${200 + ((at * 97) % 500)}deg;animation-delay:${(at * 61) % 500}ms`;
    view.append(piece);
  }
  return view;
}
