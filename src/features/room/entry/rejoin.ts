import { EXIT } from '../../../data/config/rooms';
import { MINUTE_MS } from '../../../data/durations';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { isOwnId } from '../../../model/account/own';
import { type Id, isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { OVERTAKEN } from '../../../model/rooms/RoomDetailMgr';
import { isOwner } from '../../../model/rooms/roles';
import { partyHere } from '../audio/partyHere';
import { tabWithParty } from '../audio/tabWithParty';
import { enterSoundOf, VoiceManager } from '../audio/VoiceManager';
import { markAllSeen } from '../messages/intake';
import { joinTalk } from '../messages/roomChat';
import { endVisit } from './visit';

const { ROOM_NOT_OPEN } = CFG_ID.c_msgCode;
const AGAIN_MS = 3000;
const AFTER_START_MS = 10_000;
/** Nobody waits for it, and a new connection leads to the next look at once. */
const NEXT_TRY_MS = 30_000;
const LOOK_AGAIN_MS = 5 * MINUTE_MS;

function hearAgain(): void {
  const { visit } = G.roomDetailMgr;
  if (!visit) return;
  enterSoundOf(visit);
  if (isOwner(visit.room)) VoiceManager.playOn();
}

/** With the place in the party the server has taken away the one in its chat, of which the connection knows nothing. */
function joinTalkAgain(room: RoomDetailCtrl): void {
  const talk = G.imMgr?.gocCtrl(ke.IM.TALK.party, room.chatRoomId ?? '');
  if (!talk?.isLetIn) return;
  talk.forgetEntry();
  joinTalk(room);
}

/** Continues the party for a user who was disconnected. */
function resumeParty(room: RoomDetailCtrl, onError?: ke.OnError): void {
  const goOn = (): void => {
    hearAgain();
    joinTalkAgain(room);
  };
  G.roomDetailMgr.enter({ roomId: room.id, accountId: G.accCtrl.id }, goOn, (error) => {
    const next = G.roomDetailMgr.getCurRoomCtrl();
    const hasMoved = error.code === OVERTAKEN && next && next !== room && G.roomDetailMgr.isStayingIn(next);
    // On a slow line the server may have got this request after that for the next party, and moved the user back.
    if (hasMoved) resumeParty(next);
    else onError?.(error);
  });
}

/** Enters the party again, unless it has ended or the user is banned. */
export function comeBack(room: RoomDetailCtrl, onNoAnswer?: () => void): void {
  resumeParty(room, (refusal) => {
    ke.quietly(refusal);
    const code = Number(refusal.code);
    if (code >= ke.NO_ANSWER) return onNoAnswer?.();
    if (!(code < ke.NO_ANSWER)) return;
    // Otherwise a missed notice of the removal would end the next visit.
    markAllSeen();
    // Doesn't tell the server, as an owner who leaves ends the party for everybody.
    endVisit(room, { reason: code === ROOM_NOT_OPEN ? EXIT.closed : EXIT.removed });
  });
}

/** The logins that have already returned to their party, or are about to. */
const returned = new WeakSet<object>();

/**
 * After a restart of the app, returns the user to the party in which this device was, minimised; not in the teenager mode.
 * They hear it, and are heard once they press the microphone. Hosts who have lost their seat meanwhile were away for long:
 * they may only want to read a message, and nobody hears them before they open their party.
 */
export async function rejoin(): Promise<void> {
  const { roomDetailMgr: login, accCtrl } = G;
  if (!login || !accCtrl?.id || returned.has(login)) return;
  returned.add(login);
  // Nobody waits for it, and the first screen has enough to load.
  ke.setTimeout(findOwnParty, AFTER_START_MS);
  const code = await partyHere.codeFor(accCtrl.id);
  if (!code) return;
  // A phone that has just started may not have its connection yet.
  const later = (): void => void ke.setTimeout(goOn, AGAIN_MS);
  function goOn(): void {
    if (G.roomDetailMgr !== login || VoiceManager.roomCode !== undefined || accCtrl.teenagerModeOpen) return;
    const room = login.getCurRoomCtrl();
    if (!room) return ask();
    const isAway = isOwner(room) && !room.seats?.some(isOwnId);
    if (isSame(room.code, code) && !isAway) return comeBack(room, later);
    // Otherwise the user has gone on to another party with another device.
    partyHere.lastRun = undefined;
    login.leaveDestroy({ roomId: room.id, chatId: room.chatId });
    if (isAway) void findOwnParty();
  }
  const ask = (): void =>
    login.getUserRoomStatus(
      {},
      () => login.getCurRoomCtrl() && goOn(),
      (error) => {
        ke.quietly(error);
        if (Number(error.code) >= ke.NO_ANSWER) later();
      },
    );
  goOn();
}

/** Enters a party without opening its screen: the floating button leads there. */
export function enterMinimised(
  roomId: Id,
  onEntered?: (room: RoomDetailCtrl) => void,
  onError: ke.OnError = ke.quietly,
): void {
  const entered = (): void => {
    const room = G.roomDetailMgr.getCurRoomCtrl();
    if (!room) return;
    hearAgain();
    G.roomDetailMgr.visit?.come();
    onEntered?.(room);
  };
  G.roomDetailMgr.enter({ roomId, accountId: G.accCtrl.id }, entered, onError);
}

/** From when on the last look is too old. */
let nextLookMs = Number.POSITIVE_INFINITY;
/** The user may come back to the app often before there is an answer. */
let nextTry: ke.Timer | undefined;

/**
 * Looks whether the user's own party is open without them, as after a look into somebody else's, a game, or the end of the
 * device with which they were there. Then the floating button leads to it. Until they press that, they are neither seen
 * nor heard there, and hear nothing.
 */
export async function findOwnParty(): Promise<void> {
  const login = G.roomDetailMgr;
  const isFree = (): boolean => G.roomDetailMgr === login && login.isStayingIn(undefined) && !G.isMiniAppOpen;
  if (!login || !G.accCtrl.id || !isFree() || G.accCtrl.teenagerModeOpen || (await tabWithParty.isOther())) return;
  nextLookMs = 0;
  login.findParty(
    (room) => {
      nextLookMs = performance.now() + LOOK_AGAIN_MS;
      if (!isFree()) return;
      login.noteOwnParty(room && isOwner(room) ? room : undefined);
    },
    (error) => {
      ke.quietly(error);
      ke.clearTimeout(nextTry);
      if (error.code === ke.NO_ANSWER) nextTry = ke.setTimeout(findOwnPartyAgain, NEXT_TRY_MS);
    },
  );
}
/** When the user or the connection is back. */
export function findOwnPartyAgain(): void {
  if (performance.now() > nextLookMs) void findOwnParty();
}
