import { act, tell } from '../pages/room/actions.js';
import { confetti, crown, drawing, element, faceOf } from '../pages/room/art.js';
import { play } from '../pages/room/main.js';
import { note } from '../pages/room/reports.js';
import { button, isAtTable, language, nameOf, say, state, table } from '../pages/room/table.js';
import { crayon, rubber } from './pens.js';
import { WORDS } from './words.js';

const words = WORDS[language];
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
/** One after the other: on a bad line, a stroke would otherwise arrive after the "Clear" that followed it. */
let sent = Promise.resolve();
function sendInTurn(data) {
  const { round } = state.game;
  sent = sent.then(() => state.game?.round === round && move(data));
}
function send(line) {
  if (line?.length > 2) sendInTurn({ stroke: [colour, ...line] });
}
function paint([ink, ...points]) {
  Object.assign(pen, { strokeStyle: ink, lineWidth: ink === RUBBER ? 40 : 8 });
  pen.beginPath();
  for (let at = 0; at < points.length; at += 2) pen.lineTo(points[at], points[at + 1]);
  pen.stroke();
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
  paint([colour, ...line]);
};
canvas.onpointermove = (event) => {
  const line = lines.get(event.pointerId);
  if (!line) return;
  const point = pointOf(event);
  paint([colour, ...line.slice(-2), ...point]);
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

/** Browsers suppress a click that soon follows a quick stroke. */
const atOnce = (one) => Object.assign(one, { onpointerdown: one.onclick });
const pens = COLOURS.map((ink, at) => {
  const one = atOnce(button('', () => choose(ink), 'colour'));
  one.ariaLabel = words.colours[at];
  one.append(ink === RUBBER ? rubber() : crayon(ink));
  return one;
});
function choose(ink) {
  colour = ink;
  for (const [index, one] of pens.entries()) {
    one.classList.toggle('on', COLOURS[index] === ink);
    one.ariaPressed = COLOURS[index] === ink;
  }
}
function wipe() {
  lines.clear();
  sendInTurn({ wipe: true });
}
const drawersTools = [element('div', 'box', ...pens), atOnce(button(words.clear, wipe, 'glass'))];

const pointsOf = (id) => state.game.points[id] ?? 0;
/**
 * The three best on their steps, with the first in the middle; equal points share a place, and look the same. Without points
 * one stands on the ground.
 */
function podium() {
  const ranked = Object.keys(state.names).map(Number);
  ranked.sort((one, other) => pointsOf(other) - pointsOf(one));
  const steps = ranked.slice(0, 3).map((id) => {
    const place = ranked.findIndex((one) => pointsOf(one) === pointsOf(id)) + 1;
    const face = element('i', '', faceOf(id));
    if (state.winners.includes(id)) face.append(crown());
    const name = element('bdi', '', nameOf(id));
    if (!pointsOf(id)) return element('div', 'step', face, name);
    const block = element('b', '', element('em', '', place), element('span', '', pointsOf(id)));
    return element('div', `step place${place}`, face, name, block);
  });
  const best = steps.filter((step) => step.matches('.place1')).length;
  const look = { 0: 'podium plain', 2: 'podium two' }[best] ?? 'podium';
  return element('section', look, ...steps);
}

/** Above the rules. */
const cover = () =>
  drawing(
    '0 0 340 138',
    '<g transform="rotate(-5 170 90)"><rect x="62" y="16" width="206" height="150" rx="12" fill="#b9762a" opacity=".25"/><rect x="60" y="10" width="206" height="150" rx="12" fill="#fff"/><g fill="none" stroke-linecap="round" stroke-linejoin="round" stroke-width="5"><circle cx="104" cy="50" r="14" stroke="#f59f2c"/><path d="M104 24V29M104 71v5M78 50h5M125 50h5M86 32l3 3M119 65l3 3M86 68l3-3M119 35l3-3" stroke="#f59f2c"/><path d="M152 112V72H206V112" stroke="#262238"/><path d="M142 76L179 42L216 76" stroke="#e4456b"/><path d="M172 112V92H186V112" stroke="#3d7bf0"/><path d="M76 112C100 100 120 118 142 112S230 104 252 112" stroke="#37b26c"/></g></g><g transform="translate(254 104) rotate(38)"><path d="M-9 -58Q0 -84 9 -58ZM-14 -46Q-13 -58 -8 -60H8Q13 -58 14 -46ZM-18 60V-40Q-18 -47 -11 -47H11Q18 -47 18 -40V60Z" fill="#37b26c"/><path d="M-18 -28H18V-20H-18ZM-18 -16H18V-13H-18Z" fill="#0b5a35" opacity=".55"/><path d="M-12 60V-41Q-12 -44 -8 -44V60Z" fill="#fff" opacity=".4"/></g><g transform="translate(58 112) rotate(-34)"><path d="M-8 -40Q0 -62 8 -40ZM-15 50V-26Q-15 -40 -8 -42H8Q15 -40 15 -26V50Z" fill="#ff7d9c"/><path d="M-15 -14H15V-7H-15Z" fill="#a81f4a" opacity=".5"/><path d="M-10 50V-28Q-10 -32 -6 -32V50Z" fill="#fff" opacity=".45"/></g>',
  );

const guessField = Object.assign(document.createElement('input'), { placeholder: words.guess, enterKeyHint: 'send' });
// A form hears the key also while Android's keyboards still compose the word, but not when it confirms Chinese.
const guessForm = document.createElement('form');
const sendGuess = button(words.send);
// The keyboard stays for the next guess.
sendGuess.onmousedown = (event) => event.preventDefault();
guessForm.append(guessField, sendGuess);
guessForm.onsubmit = async (event) => {
  event.preventDefault();
  const guess = guessField.value;
  guessField.value = '';
  await move({ guess });
  // The field disappears after a correct guess, but not before the connection is back.
  if (!guessField.isConnected || state.isOutdated) return;
  guessField.placeholder = words.wrong(guess);
  guessField.animate({ translate: ['0', '-8px', '8px', '-5px', '5px', '0'] }, 360);
};

/** A letter that nobody can type. */
const UNKNOWN = '\ue000';
/**
 * Tells the app that the user can guess now. Only the length of the word is sent; the server checks guesses, including
 * those in the chat. The app reports no more of these after one that contains the word as it was told.
 */
const wordOf = ({ game, winners, me }) =>
  game?.drawer && !winners && !game.isPause && game.drawer !== me && !game.guessed.includes(me)
    ? UNKNOWN.repeat(game.word[language].length)
    : '';
function tellChanges(before, now) {
  const realWord = wordOf(now);
  if (realWord !== wordOf(before)) tell('on_game_key_word_to_hit', { realWord, wordType: 0, wordList: [] });
  // The same player may begin the next game.
  const [oldDrawer, drawer] = [before, now].map(({ game, winners }) => (winners ? undefined : game?.drawer));
  if (now.game && !now.winners && drawer !== oldDrawer) {
    if (oldDrawer) tell('on_player_painting', { userId: String(oldDrawer), isPainting: false });
    if (drawer) tell('on_player_painting', { userId: String(drawer), isPainting: true });
  }
  if (!before.game || before.winners || now.game?.round !== before.game.round) return;
  for (const id of now.game.guessed) if (!before.game.guessed.includes(id)) note(id, words.hasGuessed);
}

play({
  words,
  cover,
  tellChanges,
  isOn: (id) => id === state.game.drawer,
  pointsOf,
  isDone: (id) => state.game.guessed.includes(id),
  add({ stroke }) {
    state.game.strokes.push(stroke);
    paint(stroke);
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
      strokes.forEach(paint);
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
      if (isAtTable(state)) return [guessForm];
    }
    return undefined;
  },
});
