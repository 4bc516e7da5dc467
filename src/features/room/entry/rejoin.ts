import { G, ke } from '../../../framework';
import { VoiceManager } from '../audio/VoiceManager';
import { playOnAfterStart } from '../music/controls';
import { isOwner } from '../roles';

/** The logins that have asked already. */
const asked = new WeakSet<object>();

/** The app was started anew while its user was in a party: it goes on, put away. */
export function rejoin(): void {
  const { roomDetailMgr, accCtrl } = G;
  if (!roomDetailMgr || !accCtrl?.id || asked.has(roomDetailMgr)) return;
  asked.add(roomDetailMgr);
  if (roomDetailMgr.getCurRoomCtrl()) return;
  const goOn = (): void => {
    const room = roomDetailMgr.getCurRoomCtrl();
    if (!room) return;
    const { id: accountId } = accCtrl;
    roomDetailMgr.enter({ roomId: room.id, accountId }, () => {
      if (isOwner(room)) {
        VoiceManager.createRoom(room.code, accountId);
        playOnAfterStart();
      } else VoiceManager.enterRoom(room.code, accountId);
      if (G.moduleMgr.activeScreenName !== 'VoiceRoom') G.CPartyFloatBtn_Mgr.show();
    });
  };
  roomDetailMgr.getUserRoomStatus({}, goOn, ke.quietly);
}
