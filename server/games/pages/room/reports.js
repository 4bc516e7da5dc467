// Reports the changes at the table to the app.
import { tell } from './actions.js';
import { HOUSE_ROBOT, isAtTable, isSeen, language, words } from './table.js';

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

/** Reports changes to the app: first the players, then the state of the game. */
export function tellChanges(before, now) {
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
  if (now.game && !now.winners && drawer !== oldDrawer) {
    if (oldDrawer) tell('on_player_painting', { userId: String(oldDrawer), isPainting: false });
    if (drawer) tell('on_player_painting', { userId: String(drawer), isPainting: true });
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
