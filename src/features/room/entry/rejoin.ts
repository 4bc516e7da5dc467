import { G, ke } from '../../../framework';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { enterSoundOf } from '../audio/VoiceManager';
import { playOnAfterStart } from '../music/controls';
import { isOwner } from '../roles';

/** The party goes on for a user who was away; where its screen is not in front, its ball leads there. */
export function comeBackTo(room: RoomDetailCtrl, onError?: ke.OnError): void {
  const entered = () => {
    enterSoundOf(room);
    if (isOwner(room)) playOnAfterStart();
    if (G.moduleMgr.activeScreenName !== 'VoiceRoom') G.CPartyFloatBtn_Mgr.show();
  };
  G.roomDetailMgr.enter({ roomId: room.id, accountId: G.accCtrl.id }, entered, onError);
}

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
    if (room) comeBackTo(room);
  };
  roomDetailMgr.getUserRoomStatus({}, goOn, ke.quietly);
}
