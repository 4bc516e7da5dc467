// What the player draws with.
import { drawing } from '../pages/room/art.js';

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
