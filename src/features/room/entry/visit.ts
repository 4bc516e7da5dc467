import { EXIT } from '../../../data/config/rooms';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import type { Remover } from '../../../host/contract';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { isOwner } from '../../../model/rooms/roles';
import type { Visit } from '../../../model/rooms/Visit';
import { CommCacheKey } from '../../../model/storage/keys';
import { shortenText } from '../../../ui/texts/shorten';
import { VoiceManager } from '../audio/VoiceManager';
import type { Content } from '../messages/content';

/** How a visit to a party has ended. */
export interface End extends Remover {
  /** One of `EXIT`. */
  reason: number;
}

/** The owner has removed the user, not an administrator. */
export const BY_OWNER = 1;
const KICKED = {
  byOwner: CFG_ID.c_msgCode.KICKED_OUT_PARTY_BYHOST,
  byAdmin: CFG_ID.c_msgCode.KICKED_OUT_PARTY_BYADMIN,
};
const LONGEST_NAME = 9;
const AFTER_RETURN_MS = 2000;
const IN_FRONT = '1';

export const shortName = (name = ''): string => shortenText(name, LONGEST_NAME);
export const isInFront = (): boolean => String(G.bizInfoCtrl.data.appState ?? IN_FRONT) === IN_FRONT;

function show({ reason, isOwner: byOwner, nickname }: End): void {
  if (reason === EXIT.closed) ke.MSG.show(G.LANG.party_finish);
  else if (reason === EXIT.left) ke.MSG.show(G.LANG.party_left);
  else if (nickname === undefined) ke.MSG.show(G.LANG.move_out_room);
  else ke.MSG.show(byOwner ? KICKED.byOwner : KICKED.byAdmin, { nickname: shortName(nickname) });
}
/** Nobody would see a notice in the background: it appears when the user returns. */
export function showInFront(notice: End): void {
  if (isInFront()) show(notice);
  else void G.LocalStorage.setItem(CommCacheKey.KICKED_OUT, JSON.stringify(notice));
}
/** Shows the notice that came while the app was in the background. */
export async function showMissedPartyNotice(): Promise<void> {
  const stored = await G.LocalStorage.getItem(CommCacheKey.KICKED_OUT);
  if (!stored) return;
  await G.LocalStorage.setItem(CommCacheKey.KICKED_OUT, '');
  const notice = JSON.parse(stored) as End | { text: string };
  // Earlier versions of the app also stored texts, which may no longer be true.
  if ('reason' in notice) ke.setTimeout(() => show(notice), AFTER_RETURN_MS);
}

/** Why the user would wonder about the end: they haven't left by themselves, and nothing else explains it. */
function needsNotice({ reason, nickname }: End, visit: Visit | undefined): boolean {
  // A ban has its own message.
  if (reason === EXIT.removed) return nickname !== undefined || Number(G.dataInfoCtrl.data.partyUserBan) !== 1;
  // Otherwise this phone has left the party itself, on its way to another.
  if (reason === EXIT.left) return !!visit;
  // The party's screen shows a summary.
  return reason === EXIT.closed && !!visit && !isOwner(visit.room) && visit.page !== 'front';
}
function end(how: End): void {
  const { visit } = G.roomDetailMgr;
  const isUnexpected = needsNotice(how, visit);
  G.isPlayWayCardGone = true;
  ke.send('VISIT_ENDED', how.reason);
  if (visit) {
    const { id: roomId, chatId } = visit.room;
    G.roomDetailMgr.leaveDestroy({ roomId, chatId, isOver: how.reason === EXIT.closed });
  }
  if (isUnexpected) showInFront(how);
}
VoiceManager.registerListener((event, { reason = EXIT.own, ...by }) => {
  if (event === 'onExitRoom') end({ reason, ...by });
});

/** Ends the visit to this party on this phone: its screen, the floating button, the voices and the chat follow. */
export function endVisit(room: RoomDetailCtrl | undefined, how: End): void {
  ke.setTimeout(() => {
    const isHere = () => !!room && G.roomDetailMgr.getCurRoomCtrl() === room;
    if (isHere()) VoiceManager.exitRoom(how.reason, how);
    // The voices may not have been entered yet.
    if (isHere()) end(how);
  }, 0);
}

/**
 * The user leaves their party. The server is asked first; if it refuses, they stay, muted: nobody hears them from the press
 * on, except in a game that turns the microphones on and off itself. An owner who leaves closes the party for everybody.
 * Nobody can return until the answer has arrived: it would remove them again, while the server still counts them as present.
 */
export function leaveParty(onLeft?: () => void, onError?: ke.OnError, room = G.roomDetailMgr.getCurRoomCtrl()): void {
  if (!room) return onLeft?.();
  const { visit } = G.roomDetailMgr;
  const reason = isOwner(room) ? EXIT.closed : EXIT.own;
  const where = { roomId: room.id, accountId: G.accCtrl.id, chatId: room.chatId };
  const done = () => {
    onLeft?.();
    // The user may already be entering the next party.
    if (isSame(room.code, VoiceManager.roomCode)) VoiceManager.exitRoom(reason);
  };
  // The server isn't told unless they have to stay: it might keep them muted when they come back.
  if (visit) visit.said = undefined;
  const stay: ke.OnError = (error) => {
    visit?.onlyListen();
    onError?.(error);
  };
  ke.waitFor<void>((...answered) => G.roomDetailMgr.leave(where, ...answered), done, stay);
}

/** What the party's message about a removal says. */
export const removalIn = (room: RoomDetailCtrl, { accountId, accountIdStatus }: Content): End => ({
  reason: EXIT.removed,
  nickname: room.getAccountInfoCtrl(accountId)?.nickname,
  isOwner: accountIdStatus === BY_OWNER,
});
