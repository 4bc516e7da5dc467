import { G, ke } from '../../../framework';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { RoomMusic } from '../music/RoomMusic';
import { TXMEDIA_ACTION_TYPE, TXMediaUtil } from '../music/TXMediaUtil';

type Id = number | string;
type Listener = (event: string, params: { reason?: number }) => void;

/** Why a stay in a room's audio has ended. */
export const EXIT = { own: 0, removed: 1, closed: 2 } as const;
const FULL_VOLUME = 100;

/**
 * The sound of rooms. No audio service is within reach of this app yet, so nothing is heard: the object keeps who is
 * where, with which rights and how loud, and tells when a stay ends, as a service would.
 */
class Voice extends RoomMusic {
  isAnchor = false;
  isMuted = false;
  captureVolume = FULL_VOLUME;
  playoutVolume = FULL_VOLUME;
  private readonly listeners = new Set<Listener>();

  get roomCode(): Id | undefined {
    return this.player.data.roomCode;
  }

  createRoom(code: Id | undefined, _accountId?: Id): void {
    this.player.setData({ roomCode: code });
    this.isAnchor = true;
    TXMediaUtil.callTxMediaAction(TXMEDIA_ACTION_TYPE.INITIAL);
  }
  enterRoom(code: Id | undefined, _accountId?: Id): void {
    this.player.setData({ roomCode: code });
    this.isAnchor = false;
  }
  enterSeat(): void {
    this.isAnchor = true;
  }
  leaveSeat(): void {
    this.isAnchor = false;
  }
  muteLocalAudio(isMuted: boolean): void {
    this.isMuted = isMuted;
  }
  setAudioCaptureVolume(volume: number): void {
    this.captureVolume = volume;
  }
  setAudioPlayoutVolume(volume: number): void {
    this.playoutVolume = volume;
  }

  registerListener(listener: Listener): { remove(): void } {
    this.listeners.add(listener);
    return { remove: () => this.listeners.delete(listener) };
  }

  exitRoom(reason: number = EXIT.own): void {
    if (this.roomCode === undefined) return;
    this.stopBackgroundMusic();
    TXMediaUtil.callTxMediaAction(TXMEDIA_ACTION_TYPE.DESTROY);
    this.player.setData({ roomCode: undefined });
    this.isAnchor = false;
    for (const listener of [...this.listeners]) listener('onExitRoom', { reason });
  }

  /** The server hears first; should it refuse, the user stays. Without a room there is nothing to leave. */
  leaveRoom(room: RoomDetailCtrl | undefined, onLeft?: () => void): void {
    const left = room ?? G.roomDetailMgr.getCurRoomCtrl();
    if (!left) return onLeft?.();
    const where = { roomId: left.id, accountId: G.accCtrl.id, chatId: left.chatId };
    G.roomDetailMgr.leave(where, () => {
      onLeft?.();
      this.exitRoom();
    });
  }
}

export const VoiceManager = new Voice();

/** Whoever was put out of the room leaves its sound as well. */
export const leaveSoundOf = (room: RoomDetailCtrl | undefined, reason: number): void => {
  if (room && String(room.code) === String(VoiceManager.roomCode))
    ke.setTimeout(() => VoiceManager.exitRoom(reason), 0);
};
