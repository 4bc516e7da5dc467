import { G, ke } from '../../framework';

/** Returns to the user's own party if there is one; otherwise calls `open` to start one. */
export function returnToOwnParty(open: () => void): void {
  ke.waitToSee<() => void>(
    (found, onError) =>
      G.roomDetailMgr.createRoomCheck(
        () => found(open),
        (own) => found(() => G.handleToVoiceRoomActivity(own)),
        onError,
      ),
    (goOn) => goOn(),
  );
}
