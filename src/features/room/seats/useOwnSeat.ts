import { useEffect, useRef, useState } from 'react';
import { LOCKED } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { useData, useEvents } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { VoiceManager } from '../audio/VoiceManager';
import { showInFront } from '../entry/visit';
import { isSilenced } from '../members/silence';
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
  useSeatNotices(room, !!seat?.micDisabledByOwner);
}

/** By then a visit that has ended with the seat is over, which has a notice of its own. */
const LOST_SEAT_MS = 1500;

/** Tells the user why nobody hears them any more, if they haven't pressed anything for that. */
function useSeatNotices(room: RoomDetailCtrl, isLocked: boolean): void {
  const at = room.seats?.findIndex(isOwnId) ?? -1;
  const last = useRef({ at, isLocked });
  useEffect(() => {
    const { at: lost } = last.current;
    last.current.at = at;
    if (at >= 0 || lost < 0) return;
    const timer = ke.setInterval(() => {
      // The user may be leaving, or coming back after a lost connection.
      if (!G.roomDetailMgr.isStayingIn(room)) return;
      ke.clearInterval(timer);
      // Whoever is silenced is told that.
      if (room.hasStoodUp || isSilenced()) return;
      const isClosed = isSame(room.seats?.[lost], LOCKED);
      showInFront({ text: isClosed ? G.LANG.thie_mic_closed : G.LANG.seat_lost });
    }, LOST_SEAT_MS);
    return () => ke.clearInterval(timer);
  }, [room, at]);
  useEffect(() => {
    if (isLocked && !last.current.isLocked) showInFront({ text: G.LANG.microphone_locked });
    last.current.isLocked = isLocked;
  }, [isLocked]);
}
