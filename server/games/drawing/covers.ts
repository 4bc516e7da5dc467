import type { Scene } from '../../scenes/draw';
import { on } from '../../scenes/lights';
import { party } from '../../scenes/party';
import { cloth } from '../../scenes/places';

/** What parties show that play it. */
export const DRAWING = {
  drawing: party(
    cloth,
    on('#ffd76b', '#ff9a62', '#fff2c4'),
    '<path d="M-42 -8C-34 -36 -16 -32 -13 -12S9 8 15 -12S36 -34 43 -16" fill="none" stroke="#fff" stroke-width="3.4" stroke-linecap="round"/>',
    ['artist-palette', -12, 12, 48, -8],
    ['crayon', 28, 8, 38, 10],
  ),
  quickDrawing: party(
    cloth,
    on('#7fe0d0', '#2fa5b8', '#e0fff6'),
    '',
    ['stopwatch', -6, 12, 48, -8],
    ['pencil', 30, 8, 36, 6],
  ),
} satisfies Record<string, Scene>;
