/*
 * Builds two decorations as pieces of SVG, to be inserted into a larger drawing at a given point.
 * Each is drawn in its own small coordinates and then moved into place by a transform. The cat
 * refers to the gradient `shadow` and the filter `soft` by id, so the surrounding drawing has to
 * define both, as `drawScene` does; it brings its own gradient for the fur.
 */
import { INK } from './faces';

/** A cat that sleeps curled up, with its head on its paws; `x` and `y` are the middle of where it lies. */
export function sleepingCat(x: number, y: number, size: number): string {
  const body = 'M-27 0C-31 -15 -12 -25 6 -23C24 -21 33 -9 30 0C28 7 -22 7 -27 0Z';
  const head =
    'M-31 -4C-33 -10 -32 -18 -30 -19C-28 -19 -25 -16 -23 -14Q-19 -15.5 -15 -14C-13 -16 -10 -19 -8 -19C-6 -18 -6 -10 -7 -4C-8 5 -30 5 -31 -4Z';
  const tail = 'M29 -2C32 7 12 8 -3 4.6';
  const stripes = 'M4 -22.2Q2 -17 3 -13M11 -22Q10 -16 11.5 -12M18 -19.4Q18 -14 19.5 -11';
  const brow = 'M-19 -14V-11M-22 -13L-21.4 -11M-16 -13L-16.6 -11';
  const face = 'M-27.5 -5Q-25 -2.6 -22.5 -5M-15.5 -5Q-13 -2.6 -10.5 -5M-20.4 -1.6L-19 -.6L-17.6 -1.6M-19 -.6V.6';
  const curve = (path: string, colour: string, width: number): string =>
    `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round"/>`;
  const [dark, brown] = ['#c4692c', '#6b3418'];
  const fur =
    '<radialGradient id="fur" cx=".42" cy=".2" r=".95"><stop stop-color="#ffd59a"/><stop offset=".5" stop-color="#f5ab62"/><stop offset="1" stop-color="#d67c3c"/></radialGradient>';
  // A blurred, faint copy that is drawn just before the part itself, so that the tail and the head
  // stand out from the body of the same colour.
  const shade = (content: string): string => `<g opacity=".4" filter="url(#soft)">${content}</g>`;
  // The paths are about 64 units wide, so `size` is roughly the width of the cat: 32 draws it at
  // half scale. The order matters: body and stripes first, then the tail, then the head, which
  // covers what lies beneath it, and the face last.
  return `<defs>${fur}</defs><g transform="translate(${x} ${y}) scale(${size / 64})" stroke-linejoin="round"><ellipse cx="2" cy="4" rx="38" ry="7" fill="url(#shadow)"/><path d="${body}" fill="url(#fur)"/>${curve(stripes, dark, 2.4)}${shade(curve(tail, brown, 8))}${curve(tail, '#f0a058', 6.4)}${shade(`<path d="${head}" fill="${brown}"/>`)}<path d="${head}" fill="url(#fur)"/>${curve(brow, dark, 1.6)}${curve(face, brown, 1.1)}</g>`;
}

/** Sheets of music that lie on a table. */
export const sheetMusic = (x: number, y: number): string => {
  const sheet = (dx: number, dy: number, lean: number): string => {
    // Three staves of four lines each; the first has its lines at 3, 3.9, 4.8 and 5.7.
    const staves = [3, 8, 13].flatMap((top) => [0, 0.9, 1.8, 2.7].map((line) => `M3 ${top + line}H39`)).join('');
    // The heights 4, 9 and 14 take turns and have the same distance of 5 as the staves, so every
    // note sits on one. Change both together.
    const notes = [6, 12, 17, 24, 30, 35].map(
      (at, i) =>
        `<ellipse cx="${at}" cy="${4 + (i % 3) * 5}" rx="1.3" ry=".9"/><path d="M${at + 1.1} ${4 + (i % 3) * 5}v-3.4h.5v3.4Z"/>`,
    );
    return `<g transform="translate(${x + dx} ${y + dy}) skewX(${lean})"><path d="M0 0H42V18H0Z" fill="#fffdf6"/><path d="${staves}" stroke="#8a8296" stroke-width=".3"/><g fill="${INK}">${notes.join('')}</g></g>`;
  };
  return `${sheet(-40, -2, -24)}${sheet(3, 0, 18)}`;
};
