import { G, ke } from '../../framework';

const FROM_SHOP = 1;
const ANIMATED = 1;

/** Preloads the backgrounds of parties, so that none appears without its own. */
export function fetchBackgrounds(): void {
  const { roomBgInfoMgr, RES_PATH } = G;
  const fetch = (path: string) => path && ke.whenIdle(() => ke.R.fetch(path, null));
  roomBgInfoMgr.receiveList(() => {
    for (const { id, type } of roomBgInfoMgr.getSortList()) {
      const look = id === undefined ? null : roomBgInfoMgr.getBgInfo(id);
      if (!look) continue;
      fetch(RES_PATH.getPartyBg(look.itemId, false, type === FROM_SHOP));
      if (look.formatType === ANIMATED) fetch(RES_PATH.getPartyBg(look.itemId, true, type === FROM_SHOP));
    }
  }, ke.quietly);
}
