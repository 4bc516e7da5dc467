// The page of a party room's game. It gets the user's commands from the app, and reports all events back.
const query = Object.fromEntries(new URLSearchParams(location.search));
const language = query.lang?.startsWith('zh') ? 'zh' : 'en';
const words = window.roomWords[language];
const [players, said, table, below] = ['players', 'said', 'table', 'below'].map((id) => document.getElementById(id));

let state = { seats: [] };
/** The result that the user has closed. Spectators have no button for that, so theirs closes by itself. */
let seen;
const RESULT_MS = 4000;

// Communication with the app

function post(message) {
  const host = window.ReactNativeWebView ? window : parent;
  host.postMessage(JSON.stringify(message), location.origin);
}
const tell = (API, data) => post({ API, data: JSON.stringify(data ?? {}) });

const RETRY_MS = 1000;
/** Sends an action again if the connection was interrupted and it still `matters`. */
async function act(name, data, matters = () => false) {
  const { code, roomId } = query;
  const body = JSON.stringify({ code, roomId, act: name, ...data });
  const reply = await fetch('room/act', { method: 'POST', body }).catch(() => undefined);
  if (!reply && matters()) {
    await new Promise((done) => setTimeout(done, RETRY_MS));
    return act(name, data, matters);
  }
  const { err } = reply?.ok ? await reply.json() : { err: 100200 };
  // Players keep their place while the connection is interrupted.
  if (err && reply) tell('on_operation_error', err);
  return err;
}

/** What is still missing for the game to start is shown above the table; pressing too early highlights it. */
async function start() {
  const err = await act('start');
  if (err) said.animate({ scale: [1, 1.2, 1] }, { duration: 400, iterations: 2 });
  return err;
}

const CALLS = {
  selfIn: ({ isIn }) => act('in', { isOn: isIn }),
  selfReady: ({ isReady }) => act('ready', { isOn: isReady }),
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

/**
 * Tells the app that the user can guess now. Only the length of the word is sent; the server checks guesses, including
 * those in the chat.
 */
const wordOf = ({ game, winners, me }) =>
  game?.drawer && !winners && !game.isPause && game.drawer !== me && !game.guessed.includes(me)
    ? game.word[language]
    : '';

/** Reports changes to the app: first the players, then the state of the game. */
function tellChanges(before, now) {
  tellSeats(before, now);
  tellGame(before, now);
  tellProgress(before, now);
}

function tellSeats(before, now) {
  const old = new Map(before.seats.map((seat) => [seat.id, seat]));
  const size = now.seats.length;
  now.seats.forEach(({ id, isReady }, seatIndex) => {
    const userId = String(id);
    if (!old.has(id)) tell('on_player_in', { size, userId, data: { isIn: true, seatIndex } });
    if (isReady !== (old.get(id)?.isReady ?? false)) tell('on_player_ready', { userId, isReady });
    old.delete(id);
  });
  for (const id of old.keys()) {
    tell('on_player_in', { size, userId: String(id), data: { isIn: false, seatIndex: -1 } });
  }
  if (now.captain !== before.captain) tell('on_player_captain', { userId: String(now.captain), isCaptain: true });
}

function tellGame(before, now) {
  const [wasOn, isOn] = [before, now].map(({ game, winners }) => !!game && !winners);
  if (wasOn !== isOn)
    for (const { id, isReady } of now.seats) {
      const userId = String(id);
      tell('on_player_playing', { userId, isPlaying: isOn });
      if (!isOn) tell('on_player_ready', { userId, isReady });
    }
  // Players who were away at the end still get the result.
  if (now.winners && (wasOn || (!before.game && !isSeen(now)))) tell('on_game_settle', { winners: now.winners });
  // The game was cancelled, so there is no result to close.
  if (wasOn && !now.game && isAtTable(now)) tell('on_player_click_settle_close');
  const realWord = wordOf(now);
  if (realWord !== wordOf(before)) tell('on_game_key_word_to_hit', { realWord, wordType: 0, wordList: [] });
  // The same player may begin the next game.
  const [oldDrawer, drawer] = [before, now].map(({ game, winners }) => (winners ? undefined : game?.drawer));
  if (drawer && drawer !== oldDrawer) {
    if (oldDrawer) tell('on_player_painting', { userId: String(oldDrawer), isPainting: false });
    tell('on_player_painting', { userId: String(drawer), isPainting: true });
  }
}

/** The app has its own words for this text. */
const HAS_LEFT = '逃跑了！';
/** Reports what players do, which the app adds to the party's chat. */
function tellProgress(before, now) {
  if (!before.game || before.winners) return;
  const note = (id, text) => {
    const name = id === HOUSE_ROBOT ? words.houseRobot : now.names[id];
    // The app reads texts in all languages from this field.
    const msg = [
      { phrase: 2, user: { name } },
      { phrase: 1, text: { 'zh-CN': text } },
    ];
    tell('on_game_public_message', { type: 0, msg });
  };
  for (const { id } of before.seats) if (!now.seats.some((seat) => seat.id === id)) note(id, HAS_LEFT);
  const guessed = now.game && now.game.round === before.game.round ? (now.game.guessed ?? []) : [];
  for (const id of guessed) if (!before.game.guessed.includes(id)) note(id, words.hasGuessed);
  for (const id of now.winners ?? []) note(id, words.hasWon);
}

// Communication with the server

const isAtTable = ({ seats, me }) => seats.some(({ id }) => id === me);
const isSeen = (now) => now.isInformed || !isAtTable(now);
function putAway() {
  seen = state.winners?.join();
  if (isAtTable(state)) act('informed');
  draw();
}

let source;
function connect() {
  source?.close();
  source = new EventSource(`room/live?${new URLSearchParams({ code: query.code, roomId: query.roomId })}`);
  source.onmessage = ({ data }) => {
    const now = JSON.parse(data);
    if (now.stroke) {
      state.game.strokes.push(now.stroke);
      return GAMES.drawAndGuess.add(now.stroke);
    }
    const isFirst = state.me === undefined;
    const before = state;
    state = now;
    runsOutAt = performance.now() + (now.game?.leftMs ?? 0);
    if (isFirst) tell('on_game_started');
    tellChanges(before, now);
    if (!now.winners) seen = undefined;
    else if (isFirst) seen = isSeen(now) ? now.winners.join() : undefined;
    else if (!isAtTable(now) && (!before.winners || isAtTable(before))) setTimeout(putAway, RESULT_MS);
    draw();
  };
  source.onerror = () => say(words.connecting);
}

// The page itself

/** The remaining seconds for guessing. */
const clock = document.createElement('span');
let runsOutAt = 0;
function tick() {
  clock.textContent = `${Math.max(0, Math.ceil((runsOutAt - performance.now()) / 1000))} s`;
}
setInterval(tick, 250);

const say = (text) => {
  said.textContent = text;
};
/** The robot of the house has no account, unlike the other simulated players. */
const HOUSE_ROBOT = -1;
function nameOf(id) {
  if (id === state.me) return words.you;
  if (id === HOUSE_ROBOT) return words.houseRobot;
  return state.seats.find((seat) => seat.id === id)?.name ?? state.names?.[id] ?? words.somebody;
}
function button(text, run, look = '') {
  const view = document.createElement('button');
  view.textContent = text;
  view.className = look;
  view.onclick = run;
  return view;
}

/** Whether the page waits for the next game and no longer shows the last. */
const isWaiting = () => !state.game || (!!state.winners && seen === state.winners.join());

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
  chip.append(`${nameOf(id)}${note}`);
  if (game && !winners && rules.isOn(id)) chip.className = 'on';
  return chip;
}

function draw() {
  const { seats, game, winners, names, me } = state;
  const waits = isWaiting();
  players.replaceChildren(...seats.map(chipOf));
  if (game?.leftMs && !game.isPause && !winners) {
    tick();
    players.append(clock);
  }
  const hasPlayed = !waits && !!winners && isAtTable(state) && !!names[me];
  // The app's own buttons cover the bottom of the table until a game begins. Spectators can already join the next game
  // while they still see the result of the last.
  below.className = waits || (winners && !hasPlayed) ? 'waiting' : '';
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
  say(winners.length ? words.won(winners.map(nameOf), isOther) : words.nobodyWins);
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

const SVG = 'http://www.w3.org/2000/svg';
function shape(kind, attributes) {
  const view = document.createElementNS(SVG, kind);
  for (const [name, value] of Object.entries(attributes)) view.setAttribute(name, value);
  return view;
}
const STONES = ['', '#262238', '#ffffff'];

const fiveInARow = {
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
      if (turn === state.me && !state.winners) act('move', { at: y * size + x });
    };
    table.replaceChildren(board);
    if (turn) say(turn === state.me ? words.yourTurn : words.thinks(nameOf(turn)));
  },
};

const COLOURS = ['#262238', '#e4456b', '#f59f2c', '#37b26c', '#3d7bf0', '#ffffff'];
const [WIDTH, HEIGHT] = [800, 600];
const canvas = Object.assign(document.createElement('canvas'), { width: WIDTH, height: HEIGHT });
const pen = canvas.getContext('2d');
Object.assign(pen, { lineCap: 'round', lineJoin: 'round' });
let colour;
let line;

/** What was drawn or guessed counts until the round is over. */
const move = (data, { round } = state.game) => act('move', data, () => state.game?.round === round);
function endLine() {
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
  line = [x, y, x + 1, y];
  drawAndGuess.add([colour, ...line]);
};
canvas.onpointermove = (event) => {
  if (!line) return;
  const point = pointOf(event);
  drawAndGuess.add([colour, ...line.slice(-2), ...point]);
  line.push(...point);
  // Sent in parts, so that others see the line grow.
  if (line.length < 24) return;
  endLine();
  line = point;
};
canvas.onpointerup = () => {
  endLine();
  line = undefined;
};

const paints = COLOURS.map((ink) => {
  const paint = button('', () => choose(ink), 'colour');
  // Browsers suppress a click that soon follows a quick stroke.
  paint.onpointerdown = paint.onclick;
  paint.ariaLabel = ink === '#ffffff' ? words.rubber : ink;
  paint.style.background = ink;
  return paint;
});
function choose(ink) {
  colour = ink;
  for (const [index, paint] of paints.entries()) paint.classList.toggle('on', COLOURS[index] === ink);
}
const drawersTools = [...paints, button(words.clear, () => move({ wipe: true }))];

const drawAndGuess = {
  isOn: (id) => id === state.game.drawer,
  noteOf: (id) => ` ${state.game.points[id] ?? 0}${state.game.guessed.includes(id) ? ' ✓' : ''}`,
  add([ink, ...points]) {
    Object.assign(pen, { strokeStyle: ink, lineWidth: ink === '#ffffff' ? 40 : 8 });
    pen.beginPath();
    for (let at = 0; at < points.length; at += 2) pen.lineTo(points[at], points[at + 1]);
    pen.stroke();
  },
  draw({ drawer, word: { [language]: word }, isPause, strokes, guessed }) {
    table.replaceChildren(canvas);
    if (!line) {
      pen.clearRect(0, 0, WIDTH, HEIGHT);
      strokes.forEach(this.add);
    }
    if (!drawer || state.winners) return undefined;
    if (isPause) {
      guessField.placeholder = words.guess;
      say(words.itWas(word));
      return undefined;
    }
    if (drawer === state.me) {
      say(words.draw(word));
      if (!drawersTools[0].isConnected) choose(COLOURS[0]);
      return drawersTools;
    }
    if (guessed.includes(state.me)) say(words.right(word));
    else {
      say(words.draws(nameOf(drawer), [...word].join(' ')));
      if (state.seats.some(({ id }) => id === state.me)) return [guessField];
    }
    return undefined;
  },
};
const guessField = Object.assign(document.createElement('input'), { placeholder: words.guess, enterKeyHint: 'send' });
guessField.onkeydown = async ({ key }) => {
  if (key !== 'Enter') return;
  const guess = guessField.value;
  guessField.value = '';
  await move({ guess });
  // The field disappears after a correct guess.
  if (guessField.isConnected) guessField.placeholder = words.wrong(guess);
};

const GAMES = { fiveInARow, drawAndGuess };

// Keeps the areas free that the app's own views cover.
Object.assign(document.body.style, {
  paddingTop: `${Number(query.top) || 0}px`,
  paddingBottom: `${Number(query.bottom) || 0}px`,
});
connect();
