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
function drawing(viewBox, content, className = '') {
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

/** Somebody is about to win: column, row and colour of each stone. */
const OPENING = ['251', '341', '431', '521', '352', '442', '532', '552', '641', '332'];
function boardCover() {
  const board = boardOf(9, { 'aria-hidden': true });
  for (const [x, y, stone] of OPENING) board.append(stoneAt(Number(x) + 0.5, Number(y) + 0.5, stone));
  board.append(shape('circle', { cx: 6.5, cy: 1.5, r: 0.42, class: 'goal' }));
  return board;
}
const paperCover = () =>
  drawing(
    '0 0 340 138',
    '<g transform="rotate(-5 170 90)"><rect x="62" y="16" width="206" height="150" rx="12" fill="#b9762a" opacity=".25"/><rect x="60" y="10" width="206" height="150" rx="12" fill="#fff"/><g fill="none" stroke-linecap="round" stroke-linejoin="round" stroke-width="5"><circle cx="104" cy="50" r="14" stroke="#f59f2c"/><path d="M104 24V29M104 71v5M78 50h5M125 50h5M86 32l3 3M119 65l3 3M86 68l3-3M119 35l3-3" stroke="#f59f2c"/><path d="M152 112V72H206V112" stroke="#262238"/><path d="M142 76L179 42L216 76" stroke="#e4456b"/><path d="M172 112V92H186V112" stroke="#3d7bf0"/><path d="M76 112C100 100 120 118 142 112S230 104 252 112" stroke="#37b26c"/></g></g><g transform="translate(254 104) rotate(38)"><path d="M-9 -58Q0 -84 9 -58ZM-14 -46Q-13 -58 -8 -60H8Q13 -58 14 -46ZM-18 60V-40Q-18 -47 -11 -47H11Q18 -47 18 -40V60Z" fill="#37b26c"/><path d="M-18 -28H18V-20H-18ZM-18 -16H18V-13H-18Z" fill="#0b5a35" opacity=".55"/><path d="M-12 60V-41Q-12 -44 -8 -44V60Z" fill="#fff" opacity=".4"/></g><g transform="translate(58 112) rotate(-34)"><path d="M-8 -40Q0 -62 8 -40ZM-15 50V-26Q-15 -40 -8 -42H8Q15 -40 15 -26V50Z" fill="#ff7d9c"/><path d="M-15 -14H15V-7H-15Z" fill="#a81f4a" opacity=".5"/><path d="M-10 50V-28Q-10 -32 -6 -32V50Z" fill="#fff" opacity=".45"/></g>',
  );
/** Above the rules of each game. */
export const COVERS = { fiveInARow: boardCover, drawAndGuess: paperCover };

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
