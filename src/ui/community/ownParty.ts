import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';

/**
 * Returns to the user's own party if there is one; otherwise calls `open` to start one, which nobody can while a mini-app
 * is running.
 */
export function returnToOwnParty(open: () => void): void {
  const start = () => (G.CMiniApp_isOnline ? ke.MSG.show(CFG_ID.c_msgCode.GAME_CHAT_PROHIBIT) : open());
  ke.waitToSee<() => void>(
    (found, onError) =>
      G.roomDetailMgr.createRoomCheck(
        () => found(start),
        (own) => found(() => G.handleToVoiceRoomActivity(own)),
        onError,
      ),
    (goOn) => goOn(),
  );
}
