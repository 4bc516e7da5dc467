// What the modules of this page share: the state of the table, as the server has last sent it, and the page's elements.
import { WORDS } from './words.js';

export const query = Object.fromEntries(new URLSearchParams(location.search));
export const language = document.documentElement.lang;
export const words = WORDS[language];
export const [players, said, table, below] = ['players', 'said', 'table', 'below'].map((id) =>
  document.getElementById(id),
);

export let state = { seats: [] };
export function setState(now) {
  state = now;
}

export const isAtTable = ({ seats, me }) => seats.some(({ id }) => id === me);
/** Whether the user no longer needs to see the result, for example because they have closed it. */
export const isSeen = (now) => now.isInformed || !isAtTable(now);

/** The robot of the house has no account, unlike the other simulated players. */
export const HOUSE_ROBOT = -1;
export function nameOf(id, isInSentence = false) {
  if (id === state.me) return words.you;
  if (id === HOUSE_ROBOT) return isInSentence ? words.theRobot : words.houseRobot;
  return state.seats.find((seat) => seat.id === id)?.name ?? state.names?.[id] ?? words.somebody;
}

/** The word to draw stands in quotes; lines stand for letters that are still to be guessed. */
const WORD_OR_LETTERS = /(“.+?”|_(?: _)*)/;
function partOf(text) {
  const view = document.createElement(text.startsWith('“') ? 'mark' : 'span');
  const letters = text.split(' ').map((letter) => `<b>${letter}</b>`);
  if (text.startsWith('_')) view.innerHTML = letters.join(' ');
  // The quotes are heard, not seen.
  else view.append(unseen('“'), text.slice(1, -1), unseen('”'));
  return view;
}
const unseen = (textContent) => Object.assign(document.createElement('s'), { textContent });
/** `look` says whose news this is: `yours` calls the player, `won` and `over` end the game. `heard` is only heard. */
export function say(text, look = '', heard = '') {
  const news = `${look} ${text} ${heard}`;
  if (said.dataset.news === news) return;
  said.dataset.news = news;
  said.className = look;
  const parts = text.split(WORD_OR_LETTERS).filter(Boolean);
  said.replaceChildren(
    ...parts.map((part) => (/^[“_]/.test(part) ? partOf(part) : part)),
    unseen(heard && `. ${heard}`),
  );
}
export function button(text, run, look = '') {
  const view = document.createElement('button');
  view.textContent = text;
  view.className = look;
  view.onclick = run;
  return view;
}
