import { G, ke } from '../../framework';

/** Leaves the voice room, if there is one, without waiting for it. */
export function leaveRoom(): void {
  const room = G.roomDetailMgr?.getCurRoomCtrl()?.data;
  if (!room) return;
  const chatId = `${room.ownerUid}-3-${room.chatRoomId}`;
  const where = { roomId: room.id, accountId: G.accCtrl.data.id, chatId };
  G.roomDetailMgr?.leave?.(where, () => G.VoiceManager?.exitRoom(), ke.quietly);
}

/** Restarts the app if the host supports it; returns whether it does. */
export function restartApp(): boolean {
  if (!G.sdk?.has('restartApp')) return false;
  G.NativeUtil?.callNative('restartApp');
  return true;
}
