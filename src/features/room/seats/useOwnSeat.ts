import { useEffect, useRef, useState } from 'react';
import { LOCKED } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { useData, useEvents } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';
import { VoiceManager } from '../audio/VoiceManager';
import { isSilenced } from '../members/silence';
import {
  forgetMute,
  isMutedHere,
  isMutedUnasked,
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
  useSeatNotices(room, seat);
}

/** By then a visit that has ended with the seat is over, and whoever has just returned to the app looks at it. */
const SETTLED_MS = 1500;
/** So many more while they read something else, such as why they couldn't leave: only one toast is visible at a time. */
const READING_PAUSES = 2;

interface Standing {
  /** The seat, or -1. */
  at: number;
  isLocked: boolean;
  /** Though they haven't pressed anything for that. */
  isMuted: boolean;
}
/** Tells the user who hears them, if that has changed without a press of theirs, and only while it is so. */
function useSeatNotices(room: RoomDetailCtrl, seat: RoomSeatCtrl | undefined): void {
  const isFront = G.useAppFront();
  const at = room.seats?.findIndex(isOwnId) ?? -1;
  const isLocked = !!seat?.micDisabledByOwner;
  const isMuted = !!seat && !isLocked && isMutedUnasked(seat);
  const known = useRef<Standing>({ at, isLocked, isMuted: false });
  useEffect(() => {
    if (!isFront) return;
    // A seat may be lost before the pause is over.
    if (at >= 0) known.current.at = at;
    let pauses = 0;
    const stopHearing = ke.hear({
      MESSAGE_SHOWN() {
        pauses = READING_PAUSES;
      },
    });
    const timer = ke.setInterval(() => {
      // The user may be leaving, or coming back after a lost connection.
      if (!G.roomDetailMgr.isStayingIn(room) || pauses-- > 0) return;
      ke.clearInterval(timer);
      const before = known.current;
      known.current = { at, isLocked, isMuted };
      const news = newsOf(room, before, known.current);
      if (news) ke.MSG.show(news);
    }, SETTLED_MS);
    return () => {
      stopHearing();
      ke.clearInterval(timer);
    };
  }, [isFront, room, at, isLocked, isMuted]);
}
function newsOf(room: RoomDetailCtrl, before: Standing, { at, isLocked, isMuted }: Standing): string | undefined {
  if (isLocked && !before.isLocked) return G.LANG.microphone_locked;
  // The user speaks, and leaves seats, with another device.
  if (VoiceManager.absence === 'elsewhere') return undefined;
  if (at < 0 && before.at >= 0) {
    // Whoever is silenced is told that.
    if (room.hasStoodUp || isSilenced()) return undefined;
    return isSame(room.seats?.[before.at], LOCKED) ? G.LANG.thie_mic_closed : G.LANG.seat_lost;
  }
  if (isMuted && !before.isMuted) return G.LANG.microphone_off;
  const isHeardAgain = before.isLocked && microphoneAt(room.getSeatInfoCtr(G.accCtrl.id)) === 'open';
  return isHeardAgain ? G.LANG.microphone_unlocked : undefined;
}
