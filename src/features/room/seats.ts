import { G, ke } from '../../framework';
import { isSame } from '../../model/ids';
import type { RoomDetailCtrl } from '../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../model/rooms/RoomSeatCtrl';
import { VoiceManager } from './audio/VoiceManager';
import { isOwner, isPartyManager } from './roles';

const TAKE_SEAT = 4;
const LOCKED = -1;
const MAY_NOT_SIT = 4213;
const SOUND = { on: 100, off: 0 };

export const isLocked = (seat: RoomSeatCtrl): boolean => isSame(seat.accountId, LOCKED);
export const isTaken = (seat: RoomSeatCtrl): boolean => !!seat.accountId && !isLocked(seat);
export const isSilenced = (room: RoomDetailCtrl): boolean => {
  const { forbidAccountId, forbidTime = 0, roomId } = G.dataInfoCtrl.data as { [name: string]: number | undefined };
  return isSame(roomId, room.id) && isSame(forbidAccountId, G.accCtrl.id) && forbidTime > ke.DATE.now();
};

let isTaking = false;
/** Asks for the microphone once; who refuses it keeps listening. */
function takeSeat(room: RoomDetailCtrl, index: number): void {
  if (isTaking) return;
  isTaking = true;
  ke.SYS.native.request('requestAudioReject', {}, (_error, reply) => {
    isTaking = false;
    if (String((reply as { audioState?: unknown } | undefined)?.audioState) !== '1') {
      return void ke.MSG.show(G.LANG.audio_permission_request_title);
    }
    room.updateSeat({ accountId: G.accCtrl.id, index, type: 1 }, () => VoiceManager.enterSeat());
  });
}
export function leaveSeat(room: RoomDetailCtrl, accountId = G.accCtrl.id): void {
  room.updateSeat({ accountId, type: 0 }, () => isSame(accountId, G.accCtrl.id) && VoiceManager.leaveSeat());
}

/** What those who keep the room can do with a seat where nobody sits. */
function manageSeat(room: RoomDetailCtrl, seat: RoomSeatCtrl, index: number): void {
  const isClosed = isLocked(seat);
  const { close_mic, open_mic, change_seat, on_mic } = G.LANG;
  const isSeated = !!room.getSeatInfoCtr(G.accCtrl.id);
  const actions = [
    ...(isClosed || isOwner(room)
      ? []
      : [{ title: isSeated ? change_seat : on_mic, onPress: () => takeSeat(room, index) }]),
    {
      title: isClosed ? open_mic : close_mic,
      onPress: () => room.updateSeatEnable({ targetAccountId: null, index, status: isClosed ? null : LOCKED }),
    },
  ];
  G.CPopup.show({ actions });
}

/** A press on a seat where nobody sits. */
export function pressFreeSeat(room: RoomDetailCtrl, seat: RoomSeatCtrl, index: number): void {
  if (isSilenced(room)) return void ke.MSG.show(MAY_NOT_SIT);
  if (isOwner(room) || isPartyManager(room)) return manageSeat(room, seat, index);
  if (isLocked(seat)) return void ke.MSG.show(G.LANG.thie_mic_closed);
  if (G.CheckRealNameAuthentication(TAKE_SEAT, '上麦')) takeSeat(room, index);
}

/** The own microphone follows what its user wants and what the room's keepers allow. */
export function hearOwnSeat(seat: RoomSeatCtrl | undefined): void {
  if (!seat) return;
  const isOff = !!seat.micDisabled || !!seat.micDisabledByOwner;
  VoiceManager.setAudioCaptureVolume(isOff ? SOUND.off : SOUND.on);
  VoiceManager.muteLocalAudio(isOff);
}
export function switchMicrophone(room: RoomDetailCtrl, seat: RoomSeatCtrl): void {
  const micDisabled = seat.micDisabled ? 0 : 1;
  seat.setData({ micDisabled });
  hearOwnSeat(seat);
  room.updateMicDisable({ accountId: seat.accountId, status: micDisabled });
}
