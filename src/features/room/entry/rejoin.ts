import { EXIT } from '../../../data/config/rooms';
import { MINUTE_MS } from '../../../data/durations';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { isOwnId } from '../../../model/account/own';
import { type Id, isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { OVERTAKEN } from '../../../model/rooms/RoomDetailMgr';
import { partyHere } from '../audio/partyHere';
import { tabWithParty } from '../audio/tabWithParty';
import { enterSoundOf, VoiceManager } from '../audio/VoiceManager';
import { markAllSeen } from '../messages/intake';
import { isOwner } from '../roles';
import { holdMicrophone } from '../seats/microphone';
import { endVisit } from './visit';

const { ROOM_NOT_OPEN } = CFG_ID.c_msgCode;
const AGAIN_MS = 3000;
const AFTER_START_MS = 10_000;
const LOOK_AGAIN_MS = MINUTE_MS;
const MOST_LOOKS = 4;

function hearAgain(room: RoomDetailCtrl): void {
  enterSoundOf(room);
  if (isOwner(room)) VoiceManager.playOn();
}

/** Continues the party for a user who was disconnected; if its screen isn't in front, the floating button appears. */
function resumeParty(room: RoomDetailCtrl, onError?: ke.OnError): void {
  const entered = () => {
    hearAgain(room);
    if (G.moduleMgr.activeScreenName !== 'VoiceRoom') G.floatingRoomSwitch.show();
  };
  G.roomDetailMgr.enter({ roomId: room.id, accountId: G.accCtrl.id }, entered, (error) => {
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

/** After a restart of the app, returns the user to the party in which this device was, minimised; not in the teenager mode. */
export async function rejoin(): Promise<void> {
  const { roomDetailMgr: login, accCtrl } = G;
  if (!login || !accCtrl?.id || returned.has(login)) return;
  returned.add(login);
  const code = await partyHere.codeFor(accCtrl.id);
  // Nobody waits for it, and the first screen has enough to load.
  if (!code) return void ke.setTimeout(findOwnParty, AFTER_START_MS);
  // A phone that has just started may not have its connection yet.
  const later = (): void => void ke.setTimeout(goOn, AGAIN_MS);
  function goOn(): void {
    if (G.roomDetailMgr !== login || VoiceManager.roomCode !== undefined || accCtrl.teenagerModeOpen) return;
    const room = login.getCurRoomCtrl();
    if (!room) return ask();
    // Hosts who have lost their place in somebody else's party find their own.
    if (isSame(room.code, code)) comeBack(room, later);
    else if (isOwner(room) && !room.seats?.some(isOwnId)) listenAtHome(room.id ?? '', lost);
    // The user has gone on to another party with another device.
    else login.leaveDestroy({ roomId: room.id, chatId: room.chatId });
  }
  const lost: ke.OnError = (error) => {
    ke.quietly(error);
    if (Number(error.code) >= ke.NO_ANSWER) later();
  };
  const ask = (): void => login.getUserRoomStatus({}, () => login.getCurRoomCtrl() && goOn(), lost);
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
    holdMicrophone(false);
    hearAgain(room);
    G.floatingRoomSwitch.show();
    onEntered?.(room);
  };
  G.roomDetailMgr.enter({ roomId, accountId: G.accCtrl.id }, entered, onError);
}

/**
 * Hosts return to their own party, which has stayed open without them. Nobody hears them before they open its screen: they
 * may only want to read a message.
 */
function listenAtHome(roomId: Id, onError: ke.OnError): void {
  const entered = (): void => {
    holdMicrophone(true);
    VoiceManager.enterRoom(G.roomDetailMgr.getCurRoomCtrl()?.code, G.accCtrl.id);
    G.floatingRoomSwitch.show();
  };
  G.roomDetailMgr.enter({ roomId, accountId: G.accCtrl.id }, entered, onError);
}
/** Whether the user of that login can still be led to their own party. */
const isFree = (login: typeof G.roomDetailMgr): boolean =>
  G.roomDetailMgr === login && login.isStayingIn(undefined) && !G.isMiniAppOpen;

/** After a look into somebody else's party. */
export function returnHome(): void {
  const login = G.roomDetailMgr;
  const later = (error: ke.NetError): void => {
    ke.quietly(error);
    if (Number(error.code) >= ke.NO_ANSWER) ke.setTimeout(() => isFree(login) && returnHome(), AGAIN_MS);
  };
  login?.createRoomCheck(
    () => {},
    (own) => isFree(login) && listenAtHome(own, later),
    later,
  );
}

/** On any device: the one with which the host was there may have died, or they have played a game. */
export async function findOwnParty(looks = MOST_LOOKS): Promise<void> {
  const login = G.roomDetailMgr;
  if (!login || !isFree(login) || G.accCtrl.teenagerModeOpen || (await tabWithParty.isOther())) return;
  const lookAgain = (error?: ke.NetError): void => {
    if (error) ke.quietly(error);
    if (looks > 1) ke.setTimeout(() => findOwnParty(looks - 1), LOOK_AGAIN_MS);
  };
  login.findParty((room) => {
    if (room?.id === undefined || !isOwner(room) || !isFree(login)) return;
    // Another device may be there. If it is gone, the server soon frees the seat.
    if (room.seats?.some(isOwnId)) lookAgain();
    else listenAtHome(room.id, lookAgain);
  }, lookAgain);
}

/**
 * After the end of a visit that the user hasn't ended by themselves: otherwise they may be on their way to something else.
 * If another device has the voices, it returns instead of this one.
 */
export function returnAfter(reason: number): void {
  const isOver = reason === EXIT.closed || reason === EXIT.removed;
  if (isOver && VoiceManager.absence !== 'elsewhere') ke.setTimeout(returnHome, 0);
}
