import { useEffect, useRef } from 'react';
import { LOCKED } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { useData, useEvents } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import { isSame } from '../../../model/ids';
import { isOwner } from '../../../model/rooms/roles';
import type { Visit } from '../../../model/rooms/Visit';
import { VoiceManager } from '../audio/VoiceManager';
import { isSilenced } from '../members/silence';
import { missMicrophone } from './microphone';

/** By then this phone knows whether another one of the user has taken the voices to speak, or that they have left. */
const HEARSAY_MS = 15_000;
/** Older news that arrives late is followed by newer before that. */
const BACK_MS = 500;

/** Allows the user to speak only while they have a seat, on any screen. */
export function useOwnSeat(visit: Visit): void {
  const { room } = visit;
  useEvents(room, ['ON_ADD_OR_DEL_seatInfoMap']);
  useData(room, ['seats', 'gameType', 'gameTypeStatus']);
  const { seat, microphone, isMisheard } = visit;
  useData(seat, ['micDisabled', 'micDisabledByOwner']);
  useData(visit, ['said', 'absence']);
  const isSeated = !!seat;
  useEffect(() => {
    if (microphone === 'closed') return;
    VoiceManager.muteLocalAudio(microphone === 'muted');
    if (microphone === 'open') VoiceManager.enterSeat();
  }, [microphone]);
  useEffect(() => {
    if (!isMisheard) return;
    const tell = () => G.roomDetailMgr.isStayingIn(room) && visit.mute(visit.said ?? 'nothing');
    const timer = ke.setInterval(tell, HEARSAY_MS);
    return () => ke.clearInterval(timer);
  }, [visit, room, isMisheard]);
  // A missing microphone is shown to everybody as muted. Pressing the button again retries.
  useEffect(() => {
    const listener = VoiceManager.registerListener((event, { code }) => {
      if (event !== 'onMicrophoneFailed' || microphone !== 'open') return;
      if (code === 'refused') return missMicrophone(visit);
      visit.mute();
      if (code === 'missing') ke.MSG.show(G.LANG.microphone_missing);
    });
    return () => listener.remove();
  }, [visit, microphone]);
  useEffect(() => {
    if (!isSeated) return;
    return () => {
      VoiceManager.leaveSeat();
      room.clearContributeTimeout();
      // Hosts who only lost their connection speak on, and so do those whom older news took off their seat.
      if (isOwner(room)) return;
      const { said } = visit;
      visit.said = undefined;
      ke.setTimeout(() => {
        if (visit.seat) visit.said ??= said;
      }, BACK_MS);
    };
  }, [visit, room, isSeated]);
  useSeatNotices(visit);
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
function useSeatNotices(visit: Visit): void {
  const { room, seat } = visit;
  const isFront = G.useAppFront();
  const at = room.seats?.findIndex(isOwnId) ?? -1;
  const isLocked = !!seat?.micDisabledByOwner;
  const isMuted = !!seat?.micDisabled && !isLocked && (visit.said === 'nothing' || visit.said === 'speak');
  const known = useRef<Standing>({ at, isLocked, isMuted: false });
  useEffect(() => {
    if (!isFront) return;
    // A seat may be lost before the pause is over.
    if (at >= 0) known.current.at = at;
    // They may press another one meanwhile.
    const { hasStoodUp } = visit;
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
      const news = newsOf(visit, before, known.current, hasStoodUp);
      if (news) ke.MSG.show(news);
    }, SETTLED_MS);
    return () => {
      stopHearing();
      ke.clearInterval(timer);
    };
  }, [isFront, visit, room, at, isLocked, isMuted]);
}
function newsOf(
  visit: Visit,
  before: Standing,
  { at, isLocked, isMuted }: Standing,
  hasStoodUp?: boolean,
): string | undefined {
  if (isLocked && !before.isLocked) return G.LANG.microphone_locked;
  // The user speaks, and leaves seats, with another device.
  if (visit.absence === 'elsewhere') return undefined;
  if (at < 0 && before.at >= 0) {
    // Whoever is silenced is told that.
    if (hasStoodUp || isSilenced()) return undefined;
    return isSame(visit.room.seats?.[before.at], LOCKED) ? G.LANG.thie_mic_closed : G.LANG.seat_lost;
  }
  if (isMuted && !before.isMuted) return G.LANG.microphone_off;
  const isHeardAgain = before.isLocked && visit.microphone === 'open';
  return isHeardAgain ? G.LANG.microphone_unlocked : undefined;
}
