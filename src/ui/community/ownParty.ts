import { G, ke } from '../../framework';

/** Whoever has a party already goes back to it; for anybody else `open` begins one. */
export function toOwnParty(open: () => void): void {
  const hideLoading = ke.showLoading();
  G.roomDetailMgr.createRoomCheck(
    () => {
      hideLoading();
      open();
    },
    (own) => {
      hideLoading();
      G.handleToVoiceRoomActivity(own);
    },
    hideLoading,
  );
}
