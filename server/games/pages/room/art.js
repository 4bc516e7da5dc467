// What any game can draw with, the faces of its players, and what celebrates a winner.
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
