import { GAME_STATUS } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { VoiceManager } from '../audio/VoiceManager';
import { markAllSeen } from '../messages/intake';

/**
 * Leaves the room completely: its chat, its voice chat and the server's list. If the server refuses, nothing changes.
 */
export function leaveRoom(): void {
  const room = G.roomDetailMgr.getCurRoomCtrl();
  if (room?.gameTypeStatus === GAME_STATUS.running) G.runningGame.notify('selfEnd');
  VoiceManager.leaveRoom(room, () => {
    markAllSeen();
    G.biCommunity.event('chatroom_quit', { quit_entrance: '更多退出按钮' });
  });
}

/** Shows the floating button that leads back to the room. */
export function showFloat(roomDetailCtrl: RoomDetailCtrl | undefined): void {
  if (!roomDetailCtrl) return;
  G.floatingRoomSwitch.show();
  if (G.bizInfoCtrl.data.isFloatVoiceTag) ke.send('SHOW_LISTENER', { show: true });
}

/**
 * Closes the screen but stays in the room: a floating button leads back. Ignored if another screen is already in front.
 */
export function minimiseRoom(): void {
  if (G.moduleMgr.activeScreenName !== 'VoiceRoom') return;
  G.moduleMgr.goBack();
  showFloat(G.roomDetailMgr.getCurRoomCtrl());
}
