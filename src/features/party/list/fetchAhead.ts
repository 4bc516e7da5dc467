import { G, ke } from '../../../framework';
import { runningGame } from '../../../model/rooms/RunningGame';
import { fetchBackgrounds } from '../../../ui/media/fetchBackgrounds';
import { preloadPictures } from '../../../ui/media/preloadPictures';

const LEVELS = 12;
const DIGITS = 5;

/** Of seats, buttons and signs. */
const PICTURES = [
  'party_add_new',
  'party_seat',
  'party_lock',
  'party_cardiac_ic',
  'party_state_off',
  'party_new_game_on',
  'party_contribution',
  'party_leaderboard',
  'party_horn',
  'party_more_focus',
  'party_mike_on',
  'party_mike_off',
  'party_type_entrance',
  'party_game_entrance',
  'party_gift_ic',
];
/** In the folder of each game. */
const GAME_PICTURES = ['bg.jpg', 'join.png', 'quit.png', 'prepare.png', 'prepare_cancle.png', 'start.png'];
function* pictures(): Iterable<string> {
  yield* PICTURES;
  for (const { webGameUiLocation: folder } of runningGame.gameList) {
    if (folder) yield* GAME_PICTURES.map((name) => `dy/web_game/${folder}/${name}`);
  }
}

/**
 * Preloads what every room needs, so that it appears complete: its screen and the one at its end, the voice chat,
 * backgrounds, pictures and level icons.
 */
export function fetchAhead(): void {
  for (const screen of ['VoiceRoom', 'PartyClose']) ke.whenIdle(() => G.moduleMgr.fetchAhead(screen));
  ke.whenIdle(() => void G.VoiceManager.prepare());
  preloadPictures(pictures);
  fetchBackgrounds();
  for (let level = 1; level <= LEVELS; level++) {
    const icon = `dy/wealth_lv/n_wealth/${String(level).padStart(DIGITS, '0')}.png`;
    ke.whenIdle(() => ke.R.fetch(icon, null));
  }
}
