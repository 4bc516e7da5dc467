import { G, ke } from '../../../framework';
import { preloadPictures } from '../../../ui/media/preloadPictures';

const LEVELS = 12;
const DIGITS = 5;
const FROM_SHOP = 1;
const ANIMATED = 1;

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
  for (const { webGameUiLocation: folder } of G.runningGame.gameList) {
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
  const fetch = (path: string) => path && ke.whenIdle(() => ke.R.fetch(path, null));
  G.roomBgInfoMgr.receiveList(() => {
    for (const { id, type } of G.roomBgInfoMgr.getSortList()) {
      const look = id === undefined ? null : G.roomBgInfoMgr.getBgInfo(id);
      if (!look) continue;
      fetch(G.RES_PATH.getPartyBg(look.itemId, false, type === FROM_SHOP));
      if (look.formatType === ANIMATED) fetch(G.RES_PATH.getPartyBg(look.itemId, true, type === FROM_SHOP));
    }
  }, ke.quietly);
  for (let level = 1; level <= LEVELS; level++) {
    fetch(`dy/wealth_lv/n_wealth/${String(level).padStart(DIGITS, '0')}.png`);
  }
}
