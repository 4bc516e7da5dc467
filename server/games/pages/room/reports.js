// Reports the changes at the table to the app.
import { tell } from './actions.js';
import { HOUSE_ROBOT, isAtTable, isSeen, state, words } from './table.js';

/** Reports changes to the app: first the players, then the state of the game, with what only this one has. */
export function tellChanges(before, now, tellMore) {
  tellSeats(before, now);
  tellGame(before, now);
  tellMore?.(before, now);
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
}

/** The app has its own words for this text. */
const HAS_LEFT = '逃跑了！';
/** Reports what a player has done, which the app adds to the party's chat. */
export function note(id, text) {
  const name = id === HOUSE_ROBOT ? words.houseRobot : state.names[id];
  // The app reads texts in all languages from this field.
  const msg = [
    { phrase: 2, user: { name } },
    { phrase: 1, text: { 'zh-CN': text } },
  ];
  tell('on_game_public_message', { type: 0, msg });
}
function tellProgress(before, now) {
  if (!before.game || before.winners) return;
  const isHere = (id) => now.seats.some((seat) => seat.id === id);
  for (const { id } of before.seats) if (!isHere(id) && !now.removed.includes(id)) note(id, HAS_LEFT);
  for (const id of now.winners ?? []) note(id, words.hasWon);
}
