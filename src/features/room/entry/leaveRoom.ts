import { GAME_STATUS } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { VoiceManager } from '../audio/VoiceManager';
import { getSystemTime } from '../messages/intake';

/** For good: off the server's list, out of the conversation and the sound. Should the server refuse, all stays. */
export function leaveRoom(): void {
  const room = G.roomDetailMgr.getCurRoomCtrl();
  if (room?.gameTypeStatus === GAME_STATUS.running) G.CWG_mgr.notify('selfEnd');
  VoiceManager.leaveRoom(room, () => {
    getSystemTime();
    G.biCommunity.event('chatroom_quit', { quit_entrance: '更多退出按钮' });
  });
}

/** The room stays reachable from every other screen. */
export function showFloat(roomDetailCtrl: RoomDetailCtrl | undefined): void {
  if (!roomDetailCtrl) return;
  G.CPartyFloatBtn_Mgr.show();
  if (G.bizInfoCtrl.data.isFloatVoiceTag) ke.send('SHOW_LISTENER', { show: true });
}

/** The screen goes, the room stays: a floating button leads back. A second press finds another screen in front. */
export function minimiseRoom(): void {
  if (G.moduleMgr.activeScreenName !== 'VoiceRoom') return;
  G.moduleMgr.goBack();
  showFloat(G.roomDetailMgr.getCurRoomCtrl());
}
