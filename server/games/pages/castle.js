// Twelve guests, one secret: every night somebody takes the crown, and the butler answers a few questions.
const QUESTIONS = [
  'Do they wear a hat?',
  'Do they wear glasses?',
  'Do they have a beard?',
  'Is their hair grey?',
  'Is their coat red?',
  'Are they smiling?',
];
const OFFERED = 3;
/** How many questions the butler answers: fewer as the nights pass. */
const patience = (night) => (night < 3 ? 5 : night < 6 ? 4 : 3);
const ONE_MORE = 1;

const story = document.getElementById('story');
const hall = document.getElementById('guests');
const said = document.getElementById('said');
const choices = document.getElementById('choices');
const shuffle = (list) =>
  list
    .map((item) => [Math.random(), item])
    .sort(([a], [b]) => a - b)
    .map(([, item]) => item);

let guests = [];
let ticket = '';
let best = 0;
let night = 1;
let thief;
let left;
let asked;
let chosen;

function say(text) {
  said.textContent = text;
}
function offer(...buttons) {
  choices.replaceChildren(
    ...buttons.filter(Boolean).map(([text, run, look = '']) => {
      const button = document.createElement('button');
      button.textContent = text;
      button.className = look;
      button.onclick = run;
      return button;
    }),
  );
}

function begin() {
  thief = guests[Math.floor(Math.random() * guests.length)];
  left = patience(night);
  asked = new Set();
  chosen = undefined;
  for (const guest of guests) guest.view.className = 'guest';
  kema.request('updateGameStatus', { level: night }).catch(() => {});
  say('Somebody in this hall has the crown. Who is it?');
  turn();
}

function turn() {
  story.textContent = `Night ${night}${best > 1 ? ` · best ${best}` : ''} · ${left} question${left === 1 ? '' : 's'} left`;
  if (chosen) return offer([`It was ${chosen.name}!`, accuse, 'strong']);
  if (guests.filter(({ view }) => !view.classList.contains('out')).length === 1) {
    say('Only one of them can have it. Point at the thief.');
    return offer();
  }
  const open = QUESTIONS.map((text, trait) => ({ text, trait })).filter(({ trait }) => !asked.has(trait));
  if (left && open.length)
    return offer(
      ...shuffle(open)
        .slice(0, OFFERED)
        .map(({ text, trait }) => [text, () => ask(trait)]),
    );
  say('The butler has said enough. Point at the thief.');
  offer(open.length && ['Ask once more for 10 diamonds', buyQuestion, 'quiet']);
}

function ask(trait) {
  asked.add(trait);
  left--;
  const answer = thief.marks[trait];
  say(`${QUESTIONS[trait]} ${answer === '1' ? 'Yes.' : 'No.'}`);
  for (const guest of guests) if (guest.marks[trait] !== answer) guest.view.classList.add('out');
  turn();
}

async function buyQuestion() {
  try {
    await kema.request('pay', { id: ONE_MORE, orderNo: `${Date.now()}` });
    left++;
    say('“For you, one more.”');
  } catch {
    say('The butler shrugs.');
  }
  turn();
}

function point(guest) {
  if (guest.view.classList.contains('thief')) return;
  chosen = chosen === guest ? undefined : guest;
  for (const other of guests) other.view.classList.toggle('chosen', other === chosen);
  turn();
}

function accuse() {
  thief.view.className = 'guest thief';
  const isRight = chosen === thief;
  chosen = undefined;
  if (isRight) {
    say(`Yes! The crown was under ${thief.name}’s pillow.`);
    night++;
    if (night > best) remember();
    return offer([`On to night ${night}`, begin, 'strong'], ['Tell a friend', tellFriend, 'quiet']);
  }
  say(`No, it was ${thief.name}. You made it to night ${night}.`);
  night = 1;
  offer(['Try again', begin, 'strong'], ['Tell a friend', tellFriend, 'quiet']);
}

function tellFriend() {
  kema
    .request('share', { title: `I am in night ${Math.max(night, best)} of the Castle of Riddles`, ext: '{}' })
    .catch(() => {});
}

async function post(path, body) {
  const reply = await fetch(`castle/${path}`, { method: 'POST', body: JSON.stringify(body) });
  if (!reply.ok) throw new Error(reply.statusText);
  return reply.json();
}
function remember() {
  best = night;
  post('best', { ticket, night }).catch(() => {});
}

/** The app says who plays, under a seal that only the castle's own server can open. */
async function enter() {
  await kema.request('doJsReady');
  const proof = await kema.request('login');
  const { nick, ...visit } = await post('enter', proof);
  ({ ticket, best } = visit);
  return nick;
}

async function start() {
  guests = await (await fetch('castle/guests')).json();
  guests.forEach((guest, index) => {
    const view = document.createElement('button');
    const face = new Image();
    const name = document.createElement('span');
    face.src = `castle/guests/${index}`;
    face.alt = '';
    name.textContent = guest.name;
    view.append(face, name);
    view.onclick = () => point(guest);
    guest.view = view;
    hall.append(view);
  });
  begin();
  const nick = await enter();
  say(`Good evening, ${nick}. Somebody in this hall has the crown.`);
  turn();
}
start().catch(() => say('The butler has not found your name on the list. You can play all the same.'));
