import { G, ke } from '../../../framework';

const LEVELS = 12;
const DIGITS = 5;
const FROM_SHOP = 1;
const ANIMATED = 1;

/** Preloads what every room needs: its screen and the one at its end, the voice chat, backgrounds and level icons. */
export function fetchAhead(): void {
  for (const screen of ['VoiceRoom', 'PartyClose']) ke.whenIdle(() => G.moduleMgr.fetchAhead(screen));
  ke.whenIdle(() => void G.VoiceManager.prepare());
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
