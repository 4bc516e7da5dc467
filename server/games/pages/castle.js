// Twelve guests, one thief: every night somebody steals the crown, and the butler answers a few questions.
const PICTURE = 'http://www.w3.org/2000/svg';
const ONE_MORE = 1;
const NEWS = [1, 2];
/** The range of voices; neighbouring players in the row are one step apart. */
const REACH = 20;
const AGAIN_MS = 3000;

const byId = (id) => document.getElementById(id);
const [story, players, tools, hall, said, choices] = ['story', 'players', 'tools', 'guests', 'said', 'choices'].map(
  byId,
);

let words = window.castleWords.en;
let guests = [];
let ticket = '';
let stream;
let state;
let chosen;
/** State that the server doesn't have: who is speaking now, whether the player hears them and can be heard. */
let speakers = new Set();
let isInChat = false;
let isTalking = false;
/** Whether the hall is not visible at the moment. */
let isLost = false;
/** Whether the app closes the game when asked. New users whom an advertisement has led here see no cross to do so. */
let canQuit = false;

function element(tag, look = '', ...children) {
  const made = document.createElement(tag);
  made.className = look;
  made.append(...children);
  return made;
}
function button(text, run, look) {
  const made = element('button', look, text);
  made.onclick = run;
  return made;
}
function icon(name) {
  const drawn = document.createElementNS(PICTURE, 'svg');
  const use = document.createElementNS(PICTURE, 'use');
  use.setAttribute('href', `#${name}`);
  drawn.append(use);
  return drawn;
}
function tool(name, text, run) {
  const made = button(icon(name), run);
  made.setAttribute('aria-label', text);
  return made;
}

async function post(path, body) {
  const reply = await fetch(`castle/${path}`, { method: 'POST', body: JSON.stringify({ ticket, ...body }) });
  if (!reply.ok) throw new Error(reply.statusText);
  return reply.json();
}
/** Goes on trying until there is a connection; a refusal is final. */
async function insist(run) {
  try {
    return await run();
  } catch (error) {
    if (!(error instanceof TypeError)) throw error;
    say(words.lost);
    await new Promise((done) => setTimeout(done, AGAIN_MS));
    return insist(run);
  }
}
const act = (name, data) => {
  kema.log(`${name} ${JSON.stringify(data ?? {})}`);
  // Otherwise players who see nothing happen on a slow line would press again, and waste their questions.
  choices.inert = true;
  return post('act', { act: name, ...data })
    .catch((error) => {
      kema.log(`${name}: ${error.message}`, 'ERROR');
      say(words.unheard);
    })
    .finally(() => {
      choices.inert = false;
    });
};
const ask = (event, data) => kema.request(event, data);

function say(text) {
  said.textContent = text;
}
function sentence({ what, by, trait, isTrue }) {
  const name = by?.id === state.me ? words.you : by?.name;
  const thief = guests[state.thief]?.name;
  if (what === 'asked') return words.asked(name, words.questions[trait], isTrue ? words.yes : words.no);
  if (what === 'found') return words.found(name, thief);
  if (what === 'missed') return words.missed(name, thief, state.night);
  return what === 'one more' ? words.oneMore : words.begun;
}

/** Restores the hall's last message after one that was only for this player. */
const repeat = () => say(sentence(state.said));
addEventListener('online', () => state && !isLost && repeat());

function draw() {
  const { night, best, left, out, thief, offered, isEveryTraitKnown } = state;
  const isOver = thief !== undefined;
  if (isOver || out.includes(chosen)) chosen = undefined;
  const isWon = state.said.what === 'found';
  hall.className = isWon ? 'open won' : 'open';
  said.classList.toggle('won', isWon);
  story.textContent = [words.night(night, best), ...(isOver ? [] : [words.left(left)])].join(' · ');
  guests.forEach(({ view }, index) => {
    view.className = 'guest';
    view.classList.toggle('out', out.includes(index) || (isWon && index !== thief));
    view.classList.toggle('chosen', index === chosen);
    view.classList.toggle('accused', isOver && index === state.said.accused && index !== thief);
    view.classList.toggle('thief', index === thief);
  });
  drawPlayers();
  const isClear = out.length === guests.length - 1;
  const mayBuy = !isOver && !isClear && !left && !isEveryTraitKnown;
  const mustPoint = !isOver && chosen === undefined && (isClear || !offered.length);
  const questions = isClear ? [] : offered;
  const offers = [
    ...(chosen === undefined
      ? questions.map((trait) => button(words.questions[trait] ?? '', () => act('ask', { trait })))
      : [button(words.accuse(guests[chosen].name), () => act('accuse', { guest: chosen }), 'strong')]),
    ...(chosen !== undefined && questions.length ? [button(words.back, () => choose(undefined), 'quiet')] : []),
    ...(mayBuy && chosen === undefined ? [button(words.buy, buyQuestion, 'quiet')] : []),
    ...(mustPoint ? [element('p', '', isClear ? words.pointLast : words.silent)] : []),
    ...(isOver ? [button(isWon ? words.next(night + 1) : words.again, () => act('next'), 'strong')] : []),
    ...(isOver
      ? [button(words.tell, () => share('share', { title: words.boast(Math.max(night, best)) }), 'quiet')]
      : []),
    ...(isOver ? wayOut() : []),
  ];
  // New ones ignore presses at first (see the styles), so they aren't replaced by the same again.
  const isNew =
    offers.length !== choices.children.length ||
    offers.some(({ textContent }, at) => textContent !== choices.children[at].textContent);
  if (isNew) choices.replaceChildren(...offers);
}
const leave = () => ask('quit').catch(() => {});
const wayOut = () => (canQuit ? [button(words.leave, leave, 'quiet')] : []);
/** Whom the player suspects. */
function choose(guest) {
  chosen = guest;
  draw();
}
/** Draws the players, with a ring around those who speak; a press opens their card. */
function drawPlayers() {
  const faces = state.players.map(({ id, name, face }) => {
    const view = element('button', speakers.has(String(id)) ? 'speaks' : '');
    const picture = new Image();
    picture.src = `/files/${face.replace(/^\//, '')}`;
    picture.alt = name;
    view.append(picture);
    view.onclick = () => id !== state.me && ask('openProfileCard', { userId: String(id) }).catch(() => {});
    return view;
  });
  placeVoices();
  players.replaceChildren(
    ...faces,
    tool('invite', words.tools.invite, () => share('invite', {})),
  );
}
function drawTools() {
  tools.replaceChildren(
    tool(isTalking ? 'microphone' : 'muted', words.tools.voice, talk),
    tool('circle', words.tools.circle, () => ask('openCircle')),
    tool('news', words.tools.news, () => ask('subscribeMsg', { tmpIds: NEWS }).catch(() => {})),
    tool('report', words.tools.report, () => ask('tipOff')),
  );
}

/** Invitations lead to this hall. */
const share = (event, data) =>
  ask(event, { image: '', ...data, ext: JSON.stringify({ roomId: state.id }) }).catch(() => {});

/** The castle learns of the payment by itself. */
const buyQuestion = () => ask('pay', { id: ONE_MORE, orderNo: `${Date.now()}` }).catch(() => {});

/** Places each voice at the position of the player's face. */
function placeVoices() {
  if (!isInChat) return;
  const middle = (state.players.length - 1) / 2;
  state.players.forEach(({ id }, index) => {
    ask('volChat_updateRemote3DSpatialPosition', { userId: String(id), position: [1, index - middle, 0] }).catch(
      () => {},
    );
  });
}
/** The first press joins the voice chat; the next ones turn only the player's own microphone off and on. */
async function talk() {
  if (!state.hasVoice) return say(words.noVoice);
  try {
    if (isInChat) await mute(isTalking);
    else await join();
    // The last attempt may have failed.
    if (!isLost) repeat();
  } catch {
    say(words.voiceFailed);
  }
  drawTools();
}
async function join() {
  await ask('volChat_join', { groupId: String(state.id) });
  isInChat = isTalking = true;
  await ask('volChat_enable3DSpatialAudioEffect', { enabled: true, range: REACH });
  placeVoices();
}
async function mute(muteMicrophone) {
  try {
    await ask('volChat_setCfg', { muteMicrophone });
    isTalking = !muteMicrophone;
  } catch (error) {
    // Otherwise the player would still be heard.
    if (muteMicrophone) hangUp();
    throw error;
  }
}
const hangUp = () => ask('volChat_exit').then(fallSilent, fallSilent);
function fallSilent() {
  isInChat = isTalking = false;
  speakers = new Set();
  drawTools();
  if (state) drawPlayers();
}

/** Enters a hall and leaves the previous one. */
function come({ hall: id, missed }) {
  if (state && state.id !== id && isInChat) hangUp();
  stream?.close();
  stream = new EventSource(`castle/live?ticket=${ticket}`);
  let isFirst = true;
  stream.onmessage = ({ data }) => {
    const before = state;
    state = JSON.parse(data);
    if (before?.night !== state.night) ask('updateGameStatus', { level: state.night }).catch(() => {});
    if (isFirst && missed) say(words[missed]);
    else if (JSON.stringify(before?.said) !== JSON.stringify(state.said) || isFirst || isLost) repeat();
    isFirst = isLost = false;
    draw();
  };
  stream.onerror = () => {
    isLost = true;
    say(words.lost);
    if (stream.readyState === EventSource.CLOSED) setTimeout(comeBack, AGAIN_MS, stream, id);
  };
}
/** After a long absence the place in the hall is lost, so the player joins again. */
async function comeBack(lost, id) {
  // The player has followed an invitation meanwhile.
  if (stream !== lost) return;
  try {
    const { hall } = await knock({ joinType: '2', joinValue: String(id) });
    // Whoever was alone there has followed nobody who could have left.
    come({ hall });
  } catch {
    setTimeout(comeBack, AGAIN_MS, lost, id);
  }
}
/** Requests the player's identity from the app, encrypted for the castle's server. */
async function knock(wish) {
  const visit = await post('enter', { ...(await ask('login')), wish });
  ticket = visit.ticket;
  return visit;
}

/** Older web views of Android don't tell what the phone's own bars cover, but the app does. */
function keepClear({ screenHeight = 0, safeAreaY = 0, safeAreaHeight = screenHeight - safeAreaY } = {}) {
  const { style } = document.documentElement;
  style.setProperty('--above', `${safeAreaY}px`);
  style.setProperty('--below', `${screenHeight - safeAreaY - safeAreaHeight}px`);
}

async function start() {
  const { infoMap, apiHasMap } = (await ask('doJsReady')) ?? {};
  canQuit = !!apiHasMap?.quit;
  keepClear(infoMap?.deviceInfo);
  if (infoMap?.deviceInfo?.appLang?.startsWith('zh')) {
    words = window.castleWords.zh;
    document.documentElement.lang = 'zh';
  }
  document.querySelector('h1').textContent = words.title;
  drawTools();
  guests = await insist(async () => (await fetch('castle/guests')).json());
  guests.forEach((guest, index) => {
    const face = new Image();
    face.src = `castle/guests/${index}`;
    face.alt = '';
    guest.view = element('button', 'guest', face, element('span', '', guest.name));
    guest.view.onclick = () => {
      if (!state || state.thief !== undefined) return;
      if (state.out.includes(index)) say(words.ruledOut(guest.name));
      else choose(chosen === index ? undefined : index);
    };
    hall.append(guest.view);
  });
  come(await insist(() => knock(infoMap?.options)));
  ask('setChatBtnVisible', { visible: true }).catch(() => {});
}
kema.on('show', (wish) => {
  const isMeant = wish?.joinType || wish?.jumpType || wish?.shareArg;
  if (ticket && isMeant) insist(() => post('move', { wish })).then(come, () => say(words.stranger));
});
// The back key takes back a choice, or leaves; everybody plays at least one night.
kema.on('btnBack', () => {
  if (chosen !== undefined) return choose(undefined);
  if (!canQuit) return say(words.cross);
  if (state?.night === 1 && state.thief === undefined) return say(words.stay);
  leave();
});
kema.on('volChat_onSpeakersChanged', ({ members }) => {
  speakers = new Set(members.map(({ userId }) => String(userId)));
  // New buttons would lose a press that has begun.
  for (const [at, { id }] of state?.players.entries() ?? [])
    players.children[at]?.classList.toggle('speaks', speakers.has(String(id)));
});
kema.on('volChat_onInterrupted', fallSilent);
start().catch(() => {
  say(words.stranger);
  choices.replaceChildren(...wayOut());
});
