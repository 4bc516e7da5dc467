import type { Scene } from '../../scenes/draw';
import { on } from '../../scenes/lights';
import { party } from '../../scenes/party';
import { board, plain } from '../../scenes/places';

const BOARD = on('#8a7cf5', '#4a3fb0');
const PINK_BOARD = on('#ffa6b8', '#e0608f');
const onBoard = (stones: Parameters<typeof board>[0]): string =>
  `<g transform="translate(0 -30) scale(.68 .46)">${board(stones)}</g>`;

/** What parties show that play it. */
export const FIVE_IN_A_ROW = {
  fiveInARow: party(
    plain,
    BOARD,
    onBoard([
      [-2, 2, 1],
      [-1, 3, 1],
      [0, 4, 1],
      [1, 5, 1],
      [0, 3, 0],
      [1, 3, 0],
      [-1, 4, 0],
      [2, 4, 0],
      [-2, 5, 0],
      [2, 6, 1],
    ]),
  ),
  firstGames: party(
    plain,
    PINK_BOARD,
    onBoard([
      [-1, 3, 0],
      [0, 3, 0],
      [1, 3, 0],
      [0, 4, 1],
      [-1, 4, 1],
      [1, 2, 1],
    ]),
    ['seedling', 38, 12, 24],
  ),
} satisfies Record<string, Scene>;
