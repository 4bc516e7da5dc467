// The page of a party room's game. It gets the user's commands from the app, and reports all events back.
import '../olderEngines.js';
import { act, appOrigin, insist, post, tell } from './actions.js';
import { crown, element, faceOf } from './art.js';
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

/** What the module of the game has passed to `play`. */
let own;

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
// Browsers don't let an app on another host call functions of this page.
addEventListener('message', ({ source, origin, data }) => {
  if (parent !== window && source === parent && origin === appOrigin) window.receiveMessageFromRN(data);
});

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
    if (now.change) return own.add(now.change);
    if (now.gameId !== query.gameId) return changeTo(now.gameId);
    const isFirst = state.me === undefined;
    const before = state;
    setState(now);
    runsOutAt = performance.now() + (now.game?.leftMs ?? 0);
    // Who has lost the place in the game joins again, as when the page was opened.
    if (isFirst || (wasRefused && !isAtTable(now))) tell('on_game_started');
    wasRefused = false;
    tellChanges(before, now, own.tellChanges);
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

/** The party plays something else now, which has a page of its own. */
function changeTo(gameId) {
  const page = new URL(location);
  page.searchParams.set('gameId', gameId);
  location.replace(page);
}

const HURRY_MS = 10_000;
/** The remaining seconds of a turn, in a ring. */
const clock = document.createElement('span');
let runsOutAt = 0;
function tick() {
  const left = Math.max(0, runsOutAt - performance.now());
  clock.textContent = Math.ceil(left / 1000);
  clock.className = left < HURRY_MS ? 'clock hurry' : 'clock';
  // Between two rounds it keeps its place, so that the players beside it stay in theirs.
  clock.style.visibility = state.game?.isPause ? 'hidden' : '';
  clock.style.setProperty('--left', `${(left / state.game?.turnMs) * 100}%`);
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

/** From this number of players on, names would be cut to a letter, and faces take their place. */
const CROWD = 7;
function chipOf({ id, isReady }, at, { length }) {
  const { winners } = state;
  // Newcomers have no part in a result that is still shown.
  const game = isWaiting() || !state.names[id] ? undefined : state.game;
  const chip = element('span', '');
  if (own.signOf) chip.append(element('i', own.signOf(id, at, game)));
  if (own.pointsOf && game) chip.append(element('em', '', own.pointsOf(id)));
  chip.append(length < CROWD ? element('bdi', '', nameOf(id)) : faceOf(id, nameOf(id)));
  const isDone = game ? !winners && own.isDone?.(id) : isReady;
  if (isDone) chip.append(element('b', '', '✓'));
  const leads = game && (winners ? winners.includes(id) : own.isOn(id));
  if (leads && winners) chip.append(crown());
  chip.className = leads ? 'on' : isDone && game ? 'done' : '';
  return chip;
}
/** Opposite somebody who waits for a second player; those who may can give this place to the robot. */
const FREE = element('span', 'free', element('i', '', '?'));
const ROBOT = button(words.robot, () => act('robot'));
const canCallRobot = () => isWaiting() && state.robot && state.captain === state.me && isAtTable(state);

function draw() {
  const { game, winners, names, me, most } = state;
  const waits = isWaiting();
  const isPair = most === 2;
  const chips = listed().map(chipOf);
  players.className = isPair ? 'pair' : waits ? 'waiting' : '';
  if (canCallRobot()) chips.push(ROBOT);
  else if (isPair && chips.length === 1) chips.push(FREE);
  players.replaceChildren(...chips);
  if (game?.leftMs && !winners) {
    tick();
    players.append(clock);
    players.classList.add('timed');
  }
  const hasPlayed = !waits && !!winners && isAtTable(state) && !!names[me];
  // The app's own buttons cover the bottom of the table until a game begins. Spectators can already join the next game
  // while they still see the result of the last.
  below.className = waits || (winners && !hasPlayed) ? 'waiting' : '';
  table.className = waits ? '' : 'playing';
  const idle = hasPlayed ? AFTERWARDS : [];
  const tools = (!waits && own.draw(game)) || idle;
  if (waits && !table.querySelector('.rules')) table.replaceChildren(explain());
  // The elements are replaced only if necessary, so that typing and presses aren't interrupted by other players.
  if (tools[0] !== below.firstChild) below.replaceChildren(...tools);
  if (waits) showWaiting();
  else if (winners) showResult();
  showParts(waits);
}

/** Styles depend on what the page consists of now, which older engines can't ask in a selector. */
function showParts(waits) {
  const { classList } = document.body;
  classList.toggle('hasGame', !waits);
  classList.toggle('hasResult', !waits && !!state.winners);
  classList.toggle('hasButtons', !!document.querySelector('#below > button'));
  classList.toggle('hasTools', !!below.firstChild);
  players.classList.toggle('hasPoints', !!players.querySelector('em'));
  players.classList.toggle('alone', players.children.length === 1);
}
/** Up to this height the steps of the winners are smaller. */
const LOW = 172;
/** What lies on the table can fill it, whatever its shape. */
new ResizeObserver(([{ contentRect }]) => {
  table.style.setProperty('--wide', `${contentRect.width}px`);
  table.style.setProperty('--high', `${contentRect.height}px`);
  document.body.classList.toggle('isLow', contentRect.height <= LOW);
}).observe(table);

function showWaiting() {
  const { seats, me, captain, most } = state;
  const isIn = seats.some(({ id }) => id === me);
  const others = seats.filter(({ id }) => id !== me);
  const ready = seats.length > 1 && seats.every((seat) => seat.isReady);
  const awaitMe = isIn ? !ready && others.every(({ isReady }) => isReady) : seats.length < most;
  if (!others.length) say(words.alone);
  else if (awaitMe) {
    say(words.awaitsYou(others.length > 1 ? words.everybody : nameOf(others[0].id)));
  } else if (!ready) say(words.notReady);
  else say(captain === me ? words.ready : words.awaitsStart(nameOf(captain)));
}

function showResult() {
  const { winners, me } = state;
  const isOther = winners.length === 1 && winners[0] !== me;
  const youFirst = [...winners].sort((one, other) => Number(other === me) - Number(one === me));
  const names = youFirst.map((id, at) => nameOf(id, at > 0));
  const text = winners.length ? words.won(names, isOther) : words.nobodyWins;
  say(text, winners.includes(me) ? 'won' : 'over');
}
const leave = (event) => () => {
  putAway();
  tell(event);
};
const AFTERWARDS = [
  button(words.again, leave('on_player_click_settle_again')),
  button(words.close, leave('on_player_click_settle_close'), 'glass'),
];

/** Shows the rules instead of an unused board. */
function explain() {
  const list = element('ol', '', ...own.words.rules.map((rule) => element('li', '', rule)));
  return element('section', 'rules', element('div', 'cover', own.cover()), element('h1', '', document.title), list);
}

/**
 * Opens the table. The module of a game passes
 * - `words` with the `rules` in few sentences, and `cover()`, the picture above them: they are shown until it begins
 * - `draw(game)`, which shows what `view` of its rules has said, and may return the buttons below the table
 * - `isOn(id)`, which says whose turn it is
 *
 * and, if it needs them,
 * - `pointsOf(id)`; `isDone(id)` for a tick; `signOf(id, place, game)`, the class of a sign beside the name
 * - `add(change)` for changes that its rules send alone, as the whole state would be too large
 * - `tellChanges(before, now)` for events that only this game has
 */
export function play(game) {
  own = game;
  // Keeps the areas free that the app's own views cover.
  Object.assign(document.body.style, {
    // The game rooms leave a little more free than they need.
    paddingTop: `calc(${Number(query.top) || 0}px - 5.3vw)`,
    paddingBottom: `${Number(query.bottom) || 0}px`,
  });
  connect();
}
