import { act } from './actions.js';
import { nameOf, say, state, table, words } from './table.js';

const SVG = 'http://www.w3.org/2000/svg';
function shape(kind, attributes) {
  const view = document.createElementNS(SVG, kind);
  for (const [name, value] of Object.entries(attributes)) view.setAttribute(name, value);
  return view;
}
const STONES = ['', '#262238', '#ffffff'];
/** Where the player has pressed last. */
let wished;

export const fiveInARow = {
  colourOf: (id) => STONES[id === state.game.first ? 1 : 2],
  isOn: (id) => id === state.game.turn,
  draw({ size, stones, last, turn }) {
    const board = shape('svg', { viewBox: `0 0 ${size} ${size}`, role: 'grid', 'aria-label': words.board });
    const lines = Array.from({ length: size }, (_, at) => `M.5 ${at + 0.5}H${size - 0.5}M${at + 0.5} .5V${size - 0.5}`);
    board.append(shape('path', { d: lines.join(''), stroke: '#a87b3c', 'stroke-width': 0.04 }));
    stones.forEach((stone, at) => {
      if (!stone) return;
      const place = { cx: (at % size) + 0.5, cy: Math.floor(at / size) + 0.5 };
      board.append(shape('circle', { ...place, r: 0.42, fill: STONES[stone], stroke: '#0003', 'stroke-width': 0.03 }));
      if (at === last) board.append(shape('circle', { ...place, r: 0.12, fill: '#ff5a7a' }));
    });
    board.onclick = (event) => {
      const { left, top, width } = board.getBoundingClientRect();
      const [x, y] = [event.clientX - left, event.clientY - top].map((px) => Math.floor((px / width) * size));
      if (turn !== state.me || state.winners) return;
      const at = y * size + x;
      wished = at;
      act('move', { at }, () => wished === at && state.game?.turn === turn && state.game.last === last);
    };
    table.replaceChildren(board);
    if (turn) say(turn === state.me ? words.yourTurn : words.thinks(nameOf(turn)));
  },
};
