// The page of a party room's game. It gets the user's commands from the app, and reports all events back.
import { act, insist, post, tell } from './actions.js';
import { drawAndGuess } from './drawAndGuess.js';
import { fiveInARow } from './fiveInARow.js';
import { tellChanges } from './reports.js';
import {
  below,
  button,
  isAtTable,
  isSeen,
  nameOf,
  players,
  query,
  said,
  say,
  setState,
  state,
  table,
  words,
} from './table.js';

const GAMES = { fiveInARow, drawAndGuess };

/** The result that the user has closed. Spectators have no button for that, so theirs closes by itself. */
let seen;
const RESULT_MS = 4000;
const AGAIN_MS = 2000;

/** What is still missing for the game to start is shown above the table; pressing too early highlights it. */
async function start() {
  const err = await act('start');
  if (err) said.animate({ scale: [1, 1.2, 1] }, { duration: 400, iterations: 2 });
  return err;
}

const CALLS = {
  selfIn: ({ isIn }) => insist('in', { isOn: isIn }),
  selfReady: ({ isReady }) => insist('ready', { isOn: isReady }),
  selfCaptain: () => act('captain'),
  selfPlaying: ({ isPlaying }) => (isPlaying ? start() : act('end')),
  selfKick: ({ uid }) => act('kick', { uid }),
  selfEnd: () => act('end'),
  selfReconnect: () => connect(),
  selfTextHitState: ({ text }) => act('move', { guess: text }),
  addAI: () => act('robot'),
};
window.receiveMessageFromRN = async (text) => {
  const { API, data, cbkey } = JSON.parse(text);
  const err = await CALLS[API]?.(data ?? {});
  // "Already joined" counts as success.
  post({ cbkey, err: err === 100203 ? null : (err ?? null), code: err ?? 0, msg: '' });
};

function putAway() {
  seen = state.winners?.join();
  if (isAtTable(state)) insist('informed');
  draw();
}

let source;
let wasRefused = false;
function connect() {
  source?.close();
  const stream = new EventSource(`room/live?${new URLSearchParams({ code: query.code, roomId: query.roomId })}`);
  source = stream;
  stream.onmessage = ({ data }) => {
    const now = JSON.parse(data);
    if (now.stroke) {
      state.game.strokes.push(now.stroke);
      return drawAndGuess.add(now.stroke);
    }
    const isFirst = state.me === undefined;
    const before = state;
    setState(now);
    runsOutAt = performance.now() + (now.game?.leftMs ?? 0);
    // Who has lost the place in the game joins again, as when the page was opened.
    if (isFirst || (wasRefused && !isAtTable(now))) tell('on_game_started');
    wasRefused = false;
    tellChanges(before, now);
    if (!now.winners) seen = undefined;
    else if (isFirst) seen = isSeen(now) ? now.winners.join() : undefined;
    else if (!isAtTable(now) && (!before.winners || isAtTable(before))) setTimeout(putAway, RESULT_MS);
    draw();
  };
  stream.onerror = () => {
    say(words.connecting);
    setState({ ...state, isOutdated: true });
    // The browser tries again by itself, but not after a refusal. After a long absence the app enters the room first.
    if (stream.readyState !== EventSource.CLOSED) return;
    wasRefused = true;
    setTimeout(() => stream === source && connect(), AGAIN_MS);
  };
}

/** The remaining seconds for guessing. */
const clock = document.createElement('span');
let runsOutAt = 0;
function tick() {
  clock.textContent = `${Math.max(0, Math.ceil((runsOutAt - performance.now()) / 1000))} s`;
}
setInterval(tick, 250);

/** Whether the page waits for the next game and no longer shows the last. */
const isWaiting = () => !state.game || (!!state.winners && seen === state.winners.join());

/** Those at the table; a result also keeps the players who have left since, before any newcomers. */
function listed() {
  const { seats, names, winners } = state;
  if (!winners || isWaiting()) return seats;
  const gone = Object.keys(names).filter((id) => !seats.some((seat) => String(seat.id) === id));
  return [...seats, ...gone.map((id) => ({ id: Number(id) }))].sort((one, other) => !names[one.id] - !names[other.id]);
}

function chipOf({ id, isReady }) {
  const { winners } = state;
  // Newcomers have no part in a result that is still shown.
  const game = isWaiting() || !state.names[id] ? undefined : state.game;
  const rules = game && GAMES[state.kind];
  const chip = document.createElement('span');
  const colour = rules?.colourOf?.(id);
  if (colour) {
    const stone = document.createElement('i');
    stone.style.background = colour;
    chip.append(stone);
  }
  const note = game ? (rules.noteOf?.(id) ?? '') : isReady ? ' ✓' : '';
  // A long name leaves room for the points.
  const name = document.createElement('bdi');
  name.textContent = nameOf(id);
  chip.append(name, note);
  if (game && !winners && rules.isOn(id)) chip.className = 'on';
  return chip;
}

function draw() {
  const { game, winners, names, me } = state;
  const waits = isWaiting();
  players.replaceChildren(...listed().map(chipOf));
  if (game?.leftMs && !game.isPause && !winners) {
    tick();
    players.append(clock);
  }
  const hasPlayed = !waits && !!winners && isAtTable(state) && !!names[me];
  // The app's own buttons cover the bottom of the table until a game begins. Spectators can already join the next game
  // while they still see the result of the last.
  below.className = waits || (winners && !hasPlayed) ? 'waiting' : '';
  table.className = waits ? '' : 'playing';
  const tools = (game && GAMES[state.kind].draw(game)) ?? (hasPlayed ? AFTERWARDS : []);
  if (waits) table.replaceChildren(explain());
  // The elements are replaced only if necessary, so that typing and presses aren't interrupted by other players.
  if (tools[0] !== below.firstChild) below.replaceChildren(...tools);
  if (waits) showWaiting();
  else if (winners) showResult();
}

function showWaiting() {
  const { seats, me, robot, captain, most } = state;
  const isIn = seats.some(({ id }) => id === me);
  const ready = seats.length > 1 && seats.every((seat) => seat.isReady);
  if (!isIn && seats.length && seats.length < most) say(words.awaitsYou(nameOf(seats[0].id)));
  else if (!ready) say(seats.length > 1 ? words.notReady : words.alone);
  else say(captain === me ? words.ready : words.awaitsStart(nameOf(captain)));
  // Further down the app's buttons could cover it.
  if (robot && isIn && captain === me) players.append(button(words.robot, () => act('robot')));
}

function showResult() {
  const { winners, me } = state;
  const isOther = winners.length === 1 && winners[0] !== me;
  const youFirst = [...winners].sort((one, other) => Number(other === me) - Number(one === me));
  say(winners.length ? words.won(youFirst.map(nameOf), isOther) : words.nobodyWins);
}
const leave = (event) => () => {
  putAway();
  tell(event);
};
const AFTERWARDS = [
  button(words.again, leave('on_player_click_settle_again'), 'strong'),
  button(words.close, leave('on_player_click_settle_close')),
];

/** Shows the rules instead of an unused board. */
function explain() {
  const { title, rules } = words[state.kind];
  const card = document.createElement('section');
  const heading = document.createElement('h1');
  heading.textContent = title;
  const list = document.createElement('ol');
  for (const rule of rules) list.append(Object.assign(document.createElement('li'), { textContent: rule }));
  card.append(heading, list);
  return card;
}

// Keeps the areas free that the app's own views cover.
Object.assign(document.body.style, {
  paddingTop: `${Number(query.top) || 0}px`,
  paddingBottom: `${Number(query.bottom) || 0}px`,
});
connect();
