import { G, ke } from '../../../framework';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { OVERTAKEN } from '../../../model/rooms/RoomDetailMgr';
import { enterSoundOf, VoiceManager } from '../audio/VoiceManager';
import { isOwner } from '../roles';

/** Continues the party for a user who was disconnected; if its screen isn't in front, the floating button appears. */
export function resumeParty(room: RoomDetailCtrl, onError?: ke.OnError): void {
  const entered = () => {
    enterSoundOf(room);
    if (isOwner(room)) VoiceManager.playOn();
    if (G.moduleMgr.activeScreenName !== 'VoiceRoom') G.floatingRoomSwitch.show();
  };
  G.roomDetailMgr.enter({ roomId: room.id, accountId: G.accCtrl.id }, entered, (error) => {
    const next = G.roomDetailMgr.getCurRoomCtrl();
    const hasMoved = error.code === OVERTAKEN && next && next !== room && G.roomDetailMgr.isStayingIn(next);
    // On a slow line the server may have got this request after that for the next party, and moved the user back.
    if (hasMoved) resumeParty(next);
    else onError?.(error);
  });
}

/** The logins for which the server was already asked. */
const asked = new WeakSet<object>();

/** After a restart of the app, returns the user to their party, minimised; not in the teenager mode. */
export function rejoin(): void {
  const { roomDetailMgr, accCtrl } = G;
  if (!roomDetailMgr || !accCtrl?.id || accCtrl.teenagerModeOpen || asked.has(roomDetailMgr)) return;
  asked.add(roomDetailMgr);
  if (roomDetailMgr.getCurRoomCtrl()) return;
  const goOn = (): void => {
    const room = roomDetailMgr.getCurRoomCtrl();
    if (room) resumeParty(room);
  };
  roomDetailMgr.getUserRoomStatus({}, goOn, ke.quietly);
}
