import { act } from './actions.js';
import { confetti, crayon, crown, element, faceOf, rubber } from './art.js';
import { button, isAtTable, language, nameOf, say, state, table, words } from './table.js';

const RUBBER = '#ffffff';
const COLOURS = ['#262238', '#e4456b', '#f59f2c', '#37b26c', '#3d7bf0', RUBBER];
const [WIDTH, HEIGHT] = [800, 600];
const canvas = Object.assign(document.createElement('canvas'), { width: WIDTH, height: HEIGHT });
const pen = canvas.getContext('2d');
Object.assign(pen, { lineCap: 'round', lineJoin: 'round' });
let colour;
/** What each finger is drawing: a thumb or palm may rest on the canvas beside the one that draws. */
const lines = new Map();

/** What was drawn or guessed counts until the round is over. */
const move = (data, { round } = state.game) => act('move', data, () => state.game?.round === round);
function send(line) {
  if (line?.length > 2) move({ stroke: [colour, ...line] });
}
const pointOf = ({ clientX, clientY }) => {
  const { left, top, width, height } = canvas.getBoundingClientRect();
  return [((clientX - left) / width) * WIDTH, ((clientY - top) / height) * HEIGHT].map(Math.round);
};
canvas.onpointerdown = (event) => {
  if (state.game?.drawer !== state.me || state.game.isPause) return;
  canvas.setPointerCapture(event.pointerId);
  // A tap draws a dot.
  const [x, y] = pointOf(event);
  const line = [x, y, x + 1, y];
  lines.set(event.pointerId, line);
  drawAndGuess.add([colour, ...line]);
};
canvas.onpointermove = (event) => {
  const line = lines.get(event.pointerId);
  if (!line) return;
  const point = pointOf(event);
  drawAndGuess.add([colour, ...line.slice(-2), ...point]);
  line.push(...point);
  // Sent in parts, so that others see the line grow.
  if (line.length < 24) return;
  send(line);
  lines.set(event.pointerId, point);
};
canvas.onpointerup = ({ pointerId }) => {
  send(lines.get(pointerId));
  lines.delete(pointerId);
};
// A call or a gesture of the phone takes the finger away from the page.
canvas.onpointercancel = canvas.onpointerup;

const paints = COLOURS.map((ink, at) => {
  const paint = button('', () => choose(ink), 'colour');
  // Browsers suppress a click that soon follows a quick stroke.
  paint.onpointerdown = paint.onclick;
  paint.ariaLabel = words.colours[at];
  paint.append(ink === RUBBER ? rubber() : crayon(ink));
  return paint;
});
function choose(ink) {
  colour = ink;
  for (const [index, paint] of paints.entries()) {
    paint.classList.toggle('on', COLOURS[index] === ink);
    paint.ariaPressed = COLOURS[index] === ink;
  }
}
function wipe() {
  lines.clear();
  move({ wipe: true });
}
const drawersTools = [element('div', 'box', ...paints), button(words.clear, wipe, 'glass')];

const pointsOf = (id) => state.game.points[id] ?? 0;
/** The three best on their steps, with the first in the middle; equal points share a place. */
function podium() {
  const ranked = Object.keys(state.names).map(Number);
  ranked.sort((one, other) => pointsOf(other) - pointsOf(one));
  const steps = ranked.slice(0, 3).map((id, at) => {
    const place = ranked.findIndex((one) => pointsOf(one) === pointsOf(id)) + 1;
    const face = element('i', '', faceOf(id));
    if (state.winners.includes(id)) face.append(crown());
    const block = element('b', '', element('em', '', place), element('span', '', pointsOf(id)));
    return element('div', `step step${at + 1}`, face, element('bdi', '', nameOf(id)), block);
  });
  return element('section', 'podium', ...steps);
}

export const drawAndGuess = {
  isOn: (id) => id === state.game.drawer,
  pointsOf,
  hasGuessed: (id) => state.game.guessed.includes(id),
  add([ink, ...points]) {
    Object.assign(pen, { strokeStyle: ink, lineWidth: ink === RUBBER ? 40 : 8 });
    pen.beginPath();
    for (let at = 0; at < points.length; at += 2) pen.lineTo(points[at], points[at + 1]);
    pen.stroke();
  },
  draw({ drawer, word: { [language]: word }, isPause, strokes, guessed }) {
    if (state.winners) {
      if (table.querySelector('.podium')) return undefined;
      table.replaceChildren(podium(), ...(state.winners.includes(state.me) ? [confetti()] : []));
      return undefined;
    }
    if (table.firstChild !== canvas) table.replaceChildren(canvas);
    canvas.className = guessed.includes(state.me) ? 'right' : '';
    if (drawer !== state.me || isPause) lines.clear();
    if (!lines.size) {
      pen.clearRect(0, 0, WIDTH, HEIGHT);
      strokes.forEach(this.add);
    }
    if (isPause) {
      guessField.placeholder = words.guess;
      say(words.itWas(word));
      return undefined;
    }
    if (drawer === state.me) {
      say(words.draw(word), 'yours');
      if (!drawersTools[0].isConnected) choose(COLOURS[0]);
      return drawersTools;
    }
    if (guessed.includes(state.me)) say(words.right(word), 'right');
    else {
      say(words.draws(nameOf(drawer), [...word].join(' ')));
      if (isAtTable(state)) return [guessField];
    }
    return undefined;
  },
};
const guessField = Object.assign(document.createElement('input'), { placeholder: words.guess, enterKeyHint: 'send' });
guessField.onkeydown = async ({ key, isComposing }) => {
  // While Chinese is typed, the key confirms the letters.
  if (key !== 'Enter' || isComposing) return;
  const guess = guessField.value;
  guessField.value = '';
  await move({ guess });
  // The field disappears after a correct guess, but not before the connection is back.
  if (!guessField.isConnected || state.isOutdated) return;
  guessField.placeholder = words.wrong(guess);
  guessField.animate({ translate: ['0', '-8px', '8px', '-5px', '5px', '0'] }, 360);
};
