import { G, ke } from '../../framework';

/** Whoever has a party already goes back to it; for anybody else `open` begins one. */
export function toOwnParty(open: () => void): void {
  const arrived = ke.underWay();
  G.roomDetailMgr.createRoomCheck(
    () => {
      arrived();
      open();
    },
    (own) => {
      arrived();
      G.handleToVoiceRoomActivity(own);
    },
    arrived,
  );
}
