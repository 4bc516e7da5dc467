import { G, ke } from '../../framework';

/** Whoever has a party already goes back to it; for anybody else `open` begins one. */
export function toOwnParty(open: () => void): void {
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
