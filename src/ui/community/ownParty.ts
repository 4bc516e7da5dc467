import { SCENE } from '../../data/config/scenes';
import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import { partiesAreClosed } from '../../model/rooms/partiesClosed';
import { offerUpdate } from './offerUpdate';

/** Whether the user may open a party; tells them if not. */
export function mayOpenParty(): boolean {
  if (partiesAreClosed() || !G.CheckRealNameAuthentication(SCENE.openParty, '开启派对')) return false;
  const isPossible = G.VerCompatibilityUtil.checkTxMediaEnable();
  if (!isPossible) offerUpdate('openParty');
  return isPossible;
}

/**
 * Returns to the user's own party if there is one, and then calls `onReturned`; otherwise calls `open` to start one, which
 * nobody can while a mini-app is running. Whoever only looks for a game may be too young to host one.
 */
export function returnToOwnParty(open: () => void, onReturned?: () => void, isForGame = false): void {
  const start = () => (G.isMiniAppOpen ? ke.MSG.show(CFG_ID.c_msgCode.GAME_CHAT_PROHIBIT) : open());
  ke.waitToSee<() => void>(
    (found, onError) =>
      G.roomDetailMgr.createRoomCheck(
        () => found(start),
        (own) => found(() => G.enterParty(own, { onEntered: onReturned })),
        (error) => {
          if (!isForGame || Number(error.code) !== CFG_ID.c_msgCode.NO_ADULT) return onError(error);
          ke.quietly(error);
          found(start);
        },
      ),
    (goOn) => goOn(),
  );
}
