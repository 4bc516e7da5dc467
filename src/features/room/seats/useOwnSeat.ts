import { useEffect, useRef, useState } from 'react';
import { LOCKED } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { useData, useEvents } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { VoiceManager } from '../audio/VoiceManager';
import {
  forgetMute,
  isMutedHere,
  microphone,
  microphoneAt,
  missMicrophone,
  muteAgain,
  SeatMicrophone,
  switchMicrophone,
} from './microphone';

/** Allows the user to speak only while they have a seat, on any screen. */
export function useOwnSeat(room: RoomDetailCtrl): void {
  useEvents(room, ['ON_ADD_OR_DEL_seatInfoMap']);
  useData(room, ['seats']);
  const seat = room.getSeatInfoCtr(G.accCtrl.id);
  useData(seat, ['micDisabled', 'micDisabledByOwner']);
  useData(microphone, ['isHeld']);
  const isSeated = !!seat;
  const isUntold = !!seat && !seat.micDisabled && isMutedHere(seat);
  const state = microphoneAt(seat);
  const [own] = useState(() => new SeatMicrophone(VoiceManager));
  useEffect(() => own.follow(state), [own, state]);
  useEffect(() => () => own.follow('closed'), [own]);
  useEffect(() => {
    if (seat && isUntold) muteAgain(room, seat);
  }, [room, seat, isUntold]);
  // A missing microphone is shown to everybody as muted. Pressing the button again retries.
  useEffect(() => {
    const listener = VoiceManager.registerListener((event, { code }) => {
      if (event !== 'onMicrophoneFailed' || !seat || state === 'muted') return;
      if (code === 'refused') return missMicrophone(room, seat);
      switchMicrophone(room, seat, false);
      if (code === 'missing') ke.MSG.show(G.LANG.microphone_missing);
    });
    return () => listener.remove();
  }, [room, seat, state]);
  useEffect(() => {
    if (!seat) return;
    return () => forgetMute(seat);
  }, [seat]);
  useEffect(() => {
    if (!isSeated) return;
    return () => room.clearContributeTimeout();
  }, [room, isSeated]);

  const at = room.seats?.findIndex(isOwnId) ?? -1;
  const last = useRef(at);
  useEffect(() => {
    if (last.current !== at) tellIfClosed(room, last.current);
    last.current = at;
  }, [room, at]);
}

/** The user has lost a seat: the owner may have closed it. */
function tellIfClosed({ seats }: RoomDetailCtrl, lost: number): void {
  if (isSame(seats?.[lost], LOCKED)) ke.MSG.show(G.LANG.thie_mic_closed);
}
