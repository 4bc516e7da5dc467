// What the modules of this page share: the state of the table, as the server has last sent it, and the page's elements.
import { WORDS } from './words.js';

export const query = Object.fromEntries(new URLSearchParams(location.search));
export const language = query.lang?.startsWith('zh') ? 'zh' : 'en';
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
export function nameOf(id) {
  if (id === state.me) return words.you;
  if (id === HOUSE_ROBOT) return words.houseRobot;
  return state.seats.find((seat) => seat.id === id)?.name ?? state.names?.[id] ?? words.somebody;
}

export const say = (text) => {
  said.textContent = text;
};
export function button(text, run, look = '') {
  const view = document.createElement('button');
  view.textContent = text;
  view.className = look;
  view.onclick = run;
  return view;
}
