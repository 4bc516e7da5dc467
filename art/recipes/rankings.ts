import { gradient, object } from '../look';
import { CANDLELIGHT, lantern } from './lantern';
import type { OwnPicture } from './own';
import { dot } from './people';

/** The evening sky behind the winners. Below it the page continues in the last colour. */

const SIZE = [750, 980] as const;
/** Beside the winner and above the others: position and size. */
const PLACES = [
  [92, 318, 46],
  [212, 268, 24],
  [664, 306, 52],
  [548, 262, 26],
  [36, 426, 22],
  [718, 440, 24],
  [300, 232, 16],
  [452, 226, 14],
] as const;

const evening = (
  colours: readonly [string, string, string],
  thing: (x: number, y: number, size: number) => string,
) => ({
  size: SIZE,
  draw: () => {
    const [top, middle, low] = colours;
    const stars = Array.from({ length: 44 }, (_, at) =>
      dot((at * 173) % 750, 20 + ((at * 97) % 400), 1.2 + (at % 3) * 0.7, '#fff', 0.3 + (at % 4) * 0.15),
    );
    const beam = (from: number, to: number) => `<path d="M${from} 0L${to - 120} 760H${to + 120}Z" fill="url(#beam)"/>`;
    return `<defs>${CANDLELIGHT}${gradient('high', top, middle, 90)}${gradient('deep', middle, low, 90)}<linearGradient id="beam" x2="0" y2="1"><stop stop-color="#fff" stop-opacity=".2"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient></defs><rect width="750" height="500" fill="url(#high)"/><rect y="499" width="750" height="481" fill="url(#deep)"/>${stars.join('')}${beam(300, 190)}${beam(375, 375)}${beam(450, 560)}${PLACES.map(([x, y, size]) => thing(x, y, size)).join('')}`;
  },
});

export const RANKINGS: Readonly<Record<string, OwnPicture>> = {
  leaderboard_party_bbg: evening(['#2A1B6B', '#5E3BB8', '#AE74F1'], (x, y, size) => lantern(x, y, size)),
  leaderboard_treasure_bbg: evening(['#6B2A1E', '#C2622F', '#F6AE79'], (x, y, size) =>
    object('coin', x, y, size * 1.3),
  ),
  leaderboard_popularity_bbg: evening(['#6B1B52', '#C9467F', '#FF89A2'], (x, y, size) =>
    object('red-heart', x, y, size * 1.3),
  ),
};
