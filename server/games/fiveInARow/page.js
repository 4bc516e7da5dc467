import { act } from '../pages/room/actions.js';
import { confetti, shape } from '../pages/room/art.js';
import { play } from '../pages/room/main.js';
import { note } from '../pages/room/reports.js';
import { language, nameOf, say, state, table } from '../pages/room/table.js';
import { boardOf, STONES, stoneAt } from './board.js';
import { WORDS } from './words.js';

const words = WORDS[language];
const WINS = 5;
const DIRECTIONS = [
  [1, 0],
  [0, 1],
  [1, 1],
  [1, -1],
];
/** The places of the row that the last stone has completed, from one end to the other. */
function winningRow({ size, stones, last }) {
  const [x, y] = [last % size, Math.floor(last / size)];
  for (const [dx, dy] of DIRECTIONS) {
    const placeAt = (step) => {
      const [column, row] = [x + dx * step, y + dy * step];
      return column >= 0 && row >= 0 && column < size && row < size ? row * size + column : -1;
    };
    const continues = (step) => stones[placeAt(step)] === stones[last];
    let [from, to] = [0, 0];
    while (continues(from - 1)) from--;
    while (continues(to + 1)) to++;
    if (to - from + 1 >= WINS) return Array.from({ length: to - from + 1 }, (_, step) => placeAt(from + step));
  }
  return [];
}

const isMyTurn = () => state.game?.turn === state.me && !state.winners;
/** Where the player has pressed last. */
let wished;
function put(at) {
  const { turn, last } = state.game;
  if (!isMyTurn()) return;
  wished = at;
  act('move', { at }, () => wished === at && state.game?.turn === turn && state.game.last === last);
}

const middleOf = (at, { size }) => [(at % size) + 0.5, Math.floor(at / size) + 0.5];
/**
 * The squares are smaller than a finger. So the stone already shows while it is held, in the middle of a cross that the
 * finger doesn't hide, and can still be moved; outside the board it is taken back.
 */
const held = shape('g', { class: 'held' });
/** Where the held stone is. */
let aim;
function hold(at) {
  const { game, me } = state;
  aim = game?.stones[at] === 0 ? at : undefined;
  if (aim === undefined) return held.replaceChildren();
  const [cx, cy] = middleOf(at, game);
  const cross = shape('path', { d: `M0 ${cy}H${game.size}M${cx} 0V${game.size}` });
  held.replaceChildren(cross, stoneAt(cx, cy, me === game.first ? 1 : 2));
}
function placeBelow({ clientX, clientY }) {
  const { left, top, width } = board.getBoundingClientRect();
  const { size } = state.game;
  const [x, y] = [clientX - left, clientY - top].map((way) => Math.floor((way / width) * size));
  return x >= 0 && y >= 0 && x < size && y < size ? y * size + x : undefined;
}

/** The board stays while stones are added, so that the keyboard's place on it isn't lost. */
let board;
const stonesView = shape('g', {});
const places = [];
/** Where the keyboard is. */
let cursor;
function moveTo(at) {
  places[cursor]?.classList.remove('cursor');
  cursor = at;
  places[at].classList.add('cursor');
  board.setAttribute('aria-activedescendant', places[at].id);
}
const STEPS = { ArrowLeft: [-1, 0], ArrowRight: [1, 0], ArrowUp: [0, -1], ArrowDown: [0, 1] };

function setUp(size) {
  board = boardOf(size, { role: 'grid', tabindex: 0, 'aria-label': words.board });
  board.append(stonesView, held);
  for (let y = 0; y < size; y++) {
    const row = shape('g', { role: 'row' });
    for (let x = 0; x < size; x++) {
      const place = shape('rect', { id: `place${places.length}`, role: 'gridcell', x, y, width: 1, height: 1 });
      places.push(place);
      row.append(place);
    }
    board.append(row);
  }
  board.onpointerdown = (event) => {
    if (!isMyTurn()) return;
    board.setPointerCapture(event.pointerId);
    hold(placeBelow(event));
  };
  board.onpointermove = (event) => board.hasPointerCapture(event.pointerId) && hold(placeBelow(event));
  board.onpointerup = () => {
    if (aim !== undefined) put(aim);
    hold();
  };
  board.onpointercancel = () => hold();
  // Only screen readers press without a pointer.
  board.onclick = ({ target, detail }) => !detail && places.includes(target) && put(places.indexOf(target));
  board.onkeydown = (event) => {
    const [dx, dy] = STEPS[event.key] ?? [0, 0];
    const [x, y] = [(cursor % size) + dx, Math.floor(cursor / size) + dy];
    if (event.key === 'Enter' || event.key === ' ') put(cursor);
    else if (!dx && !dy) return;
    else if (x >= 0 && y >= 0 && x < size && y < size) moveTo(y * size + x);
    event.preventDefault();
  };
  moveTo((size * size - 1) / 2);
}

const nameOfPlace = (at, { size, stones }) =>
  words.place((at % size) + 1, Math.floor(at / size) + 1, words[STONES[stones[at]]] ?? '');

function drawStones(game, winners) {
  const { size, stones, last } = game;
  const row = winners?.length && last >= 0 ? winningRow(game) : [];
  const won = row.map((at, order) => {
    const [cx, cy] = middleOf(at, game);
    const stone = stoneAt(cx, cy, stones[at], 'won');
    stone.style.animationDelay = `${0.15 + order * 0.1}s`;
    stone.append(shape('circle', { cx, cy, r: 0.435, class: 'ring' }));
    return stone;
  });
  const others = stones.flatMap((stone, at) => {
    if (!stone || row.includes(at)) return [];
    const [cx, cy] = middleOf(at, game);
    const view = stoneAt(cx, cy, stone, at === last ? 'last' : '');
    if (at === last) view.append(shape('circle', { cx, cy, r: 0.15, fill: '#ff4f78' }));
    return [view];
  });
  stonesView.replaceChildren(...others);
  if (row.length) {
    const d = `M${middleOf(row[0], game)}L${middleOf(row.at(-1), game)}`;
    // Everything else steps into the shade.
    const shade = shape('rect', { width: size, height: size, class: 'shade' });
    stonesView.append(shade, shape('path', { d, class: 'halo' }), shape('path', { d, class: 'lane' }), ...won);
  }
  for (const [at, place] of places.entries()) place.setAttribute('aria-label', nameOfPlace(at, game));
}
/** The stones that are on the board; news about players changes nothing there. */
let drawn;

/** Above the rules, where somebody is about to win: column, row and colour of each stone. */
const OPENING = ['251', '341', '431', '521', '352', '442', '532', '552', '641', '332'];
function cover() {
  const board = boardOf(9, { 'aria-hidden': true });
  for (const [x, y, stone] of OPENING) board.append(stoneAt(Number(x) + 0.5, Number(y) + 0.5, stone));
  board.append(shape('circle', { cx: 6.5, cy: 1.5, r: 0.42, class: 'goal' }));
  return board;
}

play({
  words,
  cover,
  signOf: (id, place, game) => STONES[(game ? id === game.first : !place) ? 1 : 2],
  isOn: (id) => id === state.game.turn,
  tellChanges(before, { game, winners }) {
    if (winners && !before.winners && before.game && game?.late) note(game.late, words.wasLate);
  },
  draw(game) {
    const { winners, me } = state;
    const { stones, last, turn, size } = game;
    const isMine = turn === me && !winners;
    if (!board) setUp(size);
    if (table.firstChild !== board) table.replaceChildren(board);
    board.classList.toggle('mine', isMine);
    const now = `${stones} ${winners}`;
    if (now !== drawn) {
      drawn = now;
      drawStones(game, winners);
      if (winners?.includes(me)) table.append(confetti());
    }
    if (isMine) say(words.yourTurn, 'yours', last < 0 ? '' : nameOfPlace(last, game));
    else if (turn) say(words.thinks(nameOf(turn)));
  },
});
