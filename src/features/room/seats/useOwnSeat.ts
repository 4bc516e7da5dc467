import { useEffect } from 'react';
import { G, ke } from '../../../framework';
import { useData, useEvents } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { VoiceManager } from '../audio/VoiceManager';
import { isOwner } from '../roles';
import { LOCKED } from './PartyRoomSeat_Util';

const LOUD = 100;

/** The microphone follows what its user wants and what the room's keepers allow. */
function hear(room: RoomDetailCtrl, isOff: boolean): void {
  VoiceManager.setAudioCaptureVolume(isOff ? 0 : LOUD);
  if (isOwner(room)) return;
  if (!isOff && !VoiceManager.isAnchor) VoiceManager.enterSeat();
  VoiceManager.muteLocalAudio(isOff);
}

/** The user is heard from their seat and nowhere else, whichever screen they look at. */
export function useOwnSeat(room: RoomDetailCtrl): void {
  useEvents(room, ['ON_ADD_OR_DEL_seatInfoMap']);
  useData(room, ['seats']);
  const seat = room.getSeatInfoCtr(G.accCtrl.id);
  useData(seat, ['micDisabled', 'micDisabledByOwner']);
  const isSeated = !!seat;
  const isOff = !!seat?.micDisabled || !!seat?.micDisabledByOwner;
  useEffect(() => {
    if (isSeated) hear(room, isOff);
  }, [room, isSeated, isOff]);
  useEffect(() => {
    if (!isSeated) return;
    return () => {
      VoiceManager.leaveSeat();
      room.clearContributeTimeout();
    };
  }, [room, isSeated]);

  const at = room.seats?.findIndex((id) => isSame(id, G.accCtrl.id)) ?? -1;
  useEffect(
    () => () => {
      if (isSame(room.seats?.[at], LOCKED)) ke.MSG.show(G.LANG.thie_mic_closed);
    },
    [room, at],
  );
}
