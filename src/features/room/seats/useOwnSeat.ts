import { useEffect } from 'react';
import { LOCKED } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { useData, useEvents } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { VoiceManager } from '../audio/VoiceManager';
import { setMicrophone } from './microphone';

/** The app's texts have no words for these. */
const NO_MICROPHONE: Readonly<Record<string, string>> = {
  missing: 'No microphone was found: you hear the others, but they can’t hear you',
  refused: 'The microphone is not allowed: you hear the others, but they can’t hear you',
};

/** The user is heard from their seat and nowhere else, whichever screen they look at. */
export function useOwnSeat(room: RoomDetailCtrl): void {
  useEvents(room, ['ON_ADD_OR_DEL_seatInfoMap']);
  useData(room, ['seats']);
  const seat = room.getSeatInfoCtr(G.accCtrl.id);
  useData(seat, ['micDisabled', 'micDisabledByOwner']);
  const isSeated = !!seat;
  const isOff = !!seat?.micDisabled || !!seat?.micDisabledByOwner;
  // The microphone follows what its user wants and what the room's keepers allow.
  useEffect(() => {
    if (!isSeated) return;
    VoiceManager.muteLocalAudio(isOff);
    if (!isOff) VoiceManager.enterSeat();
  }, [isSeated, isOff]);
  // Everybody sees who can't be heard. Another press tries the microphone anew.
  useEffect(() => {
    const listener = VoiceManager.registerListener((event, { code = '' }) => {
      if (event !== 'onMicrophoneFailed' || !seat || isOff) return;
      setMicrophone(room, seat, 1);
      if (NO_MICROPHONE[code]) ke.MSG.show(NO_MICROPHONE[code]);
    });
    return () => listener.remove();
  }, [room, seat, isOff]);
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
