import { useCallback, useEffect, useRef } from 'react';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { useData, useHear, useListener } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import { type Id, isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { partyMgr } from '../entry/PartyMgr';
import { rightsIn } from '../roles';

interface Silence {
  /** 1 if silenced. */
  isForbid?: number;
  forbidTime?: number;
  isSelfQuery: boolean;
}
interface Target {
  roomId?: Id;
  forbidAccountId?: Id;
}

/** Whether the user is silenced, which is to say muted by the party's host, in their current room. */
export const ownSilence = new ke.Emitter<{ isbaned: boolean; roomId: Id | null; accountId?: Id }>();
ownSilence.setData({ isbaned: false, roomId: null });
/** The last user of this phone may have been silenced in the same room. */
function isSilencedIn(room?: Id): boolean {
  const { isbaned, roomId, accountId } = ownSilence.data;
  return !!isbaned && isSame(roomId, room) && isOwnId(accountId);
}
export const isSilenced = (): boolean => isSilencedIn(G.roomDetailMgr.getCurRoomCtrl()?.id);

const NOTICES = {
  Room_baned: CFG_ID.c_msgCode.MUTED_POINT,
  Room_unban: CFG_ID.c_msgCode.UNMUTED_POINT,
  Room_banSuccess: CFG_ID.c_msgCode.MUTE_SUCCESS,
  Room_banFail: CFG_ID.c_msgCode.MUTE_FAILED,
  Room_chatBan: CFG_ID.c_msgCode.MUTED_POINT_1,
  Room_micBan: CFG_ID.c_msgCode.MUTED_POINT_2,
  Room_superAdminBan: CFG_ID.c_msgCode.MUTED_LIMIT,
  Room_noPermission: CFG_ID.c_msgCode.CONCURRENT_PROCESSING,
  Room_unbanFail: CFG_ID.c_msgCode.UNMUTE_FAILED,
  Room_unbanSuccess: CFG_ID.c_msgCode.UNMUTE_SUCCESS,
} as const;
const NOTICE_PAUSE_MS = 500;
let pending: ke.Timer | undefined;

/** Several messages may arrive together; the last one counts. */
export const silenceNotice = {
  show(name: string): void {
    const code = NOTICES[name as keyof typeof NOTICES];
    if (code) this.msg(code);
  },
  msg(code: number): void {
    ke.clearTimeout(pending);
    pending = ke.setTimeout(() => ke.MSG.show(code), NOTICE_PAUSE_MS);
  },
};

/** The same; if so, a message tells them that they can't speak. */
export function warnIfSilenced(): boolean {
  if (isSilenced()) silenceNotice.show('Room_micBan');
  return isSilenced();
}

export const countSilence = (event: string, fields: Readonly<Record<string, unknown>>): void =>
  G.biCommunity.event(event, fields);

/** Asks whether somebody is silenced, and until when. */
export async function askForSilence({
  roomId,
  forbidAccountId,
  cb,
}: Target & { cb?: (silence: Silence) => void }): Promise<void> {
  const isSelfQuery = isOwnId(forbidAccountId);
  // The answer may be about the previous room.
  const isLate = () => !isSame(roomId, G.roomDetailMgr?.getCurRoomCtrl()?.id);
  await G.APIClient.getChatBanStatus({ roomId, forbidAccountId }).then(
    (silence) => isLate() || cb?.({ ...silence, isSelfQuery }),
    // The app checks the user's own status automatically, but another user's after a press.
    (error) => isSelfQuery && ke.quietly(error),
  );
}
/** Continues only if the action still makes sense, as the member may already be silenced, or free to speak. */
function checkAction({ action, cb, ...target }: Target & { action: 'ban' | 'unban'; cb: () => void }): void {
  const check = ({ isForbid }: Silence): void => {
    if ((Number(isForbid) === 1) !== (action === 'ban')) return cb();
    silenceNotice.show(action === 'ban' ? 'Room_banFail' : 'Room_unbanFail');
  };
  void askForSilence({ ...target, cb: check });
}
type Term = Target & { forbidTime: number; index?: number | null; cb?: () => void };
function silence({ forbidTime, index, cb, ...target }: Term): void {
  const done = () => {
    silenceNotice.show('Room_banSuccess');
    cb?.();
  };
  const term = { ...target, forbidTime, ...(index && { index }) };
  const send = () => ke.waitFor((...answered) => G.roomDetailMgr.forbidSpeak(term, ...answered), done);
  checkAction({ ...target, action: 'ban', cb: send });
}
function endSilence(target: Target): void {
  const done = () => silenceNotice.show('Room_unbanSuccess');
  const send = () => ke.waitFor((...answered) => G.roomDetailMgr.relieveForbidSpeak(target, ...answered), done);
  checkAction({ ...target, action: 'unban', cb: send });
}

const ASK = { silence: CFG_ID.c_msgCode.MUTE_CONFIRMATION, end: CFG_ID.c_msgCode.UNMUTE_CONFIRMATION };
const NO_MINUTES = '0';

/** Forbids somebody to speak and write in the room for a number of minutes; "0" lets them again. */
export function silenceMember(
  minutes: string,
  { accountId }: { accountId?: Id },
  room: RoomDetailCtrl,
  { isSupserAdmin, seat }: { isSupserAdmin?: boolean; seat?: number | null } = {},
): void {
  const role = rightsIn(room);
  if (!role.is_admin && !role.is_creator) return silenceNotice.show('Room_noPermission');
  const target = { roomId: room.id, forbidAccountId: accountId };
  if (minutes === NO_MINUTES) {
    countSilence('lift_speak_forbidden', { account_id: accountId, ...role, lift_type: '手动解除' });
    return void ke.MSG.show(ASK.end, () => endSilence(target));
  }
  if (isSupserAdmin) return silenceNotice.show('Room_superAdminBan');
  const forbidden_type = `禁言${minutes}分钟`;
  countSilence('speak_forbidden', { forbidden_type, account_id: accountId, ...role });
  const tell = () => partyMgr.Im.send_ban_msg(room, { accountId });
  ke.MSG.show(ASK.silence, () => silence({ ...target, forbidTime: Number(minutes), index: seat, cb: tell }));
}

/** For code outside this repository */
export const roomBanUtils = { getBanStatus: askForSilence, checkAction, Ban: silence, UnBan: endSilence };

const RETURN_PAUSE_MS = 1000;
/** The server's clock may be slightly behind. */
const LATE_MS = 1000;
const UNKNOWN_END_MS = 15_000;
/** When to ask whether a silence is over: at its end, or regularly while that is unknown. */
export function nextCheckMs(end: number): number {
  const left = end - ke.DATE.now();
  return left > 0 ? left + LATE_MS : UNKNOWN_END_MS;
}

/** Keeps track of whether the user is silenced: the server announces the start, and the app asks at the end. */
export function useSilence({ roomId }: { roomId?: Id }): { isBanedChat: boolean } {
  useData(ownSilence);
  const timer = useRef<ke.Timer>(undefined);

  const apply = useCallback(function take({ isForbid, isSelfQuery, forbidTime }: Silence): void {
    const current = G.roomDetailMgr.getCurRoomCtrl()?.id;
    if (current === undefined || !isSelfQuery) return;
    const isbaned = Number(isForbid) === 1;
    const isNews = isbaned !== isSilencedIn(current);
    ownSilence.setData({ isbaned, roomId: current, accountId: G.accCtrl.id });
    if (isNews) silenceNotice.show(isbaned ? 'Room_baned' : 'Room_unban');
    ke.clearTimeout(timer.current);
    if (!isbaned) return;
    // Servers needn't say when a silence ends, but have announced it, though perhaps in another room.
    const known = G.dataInfoCtrl.data;
    const end = Number(forbidTime ?? (isSame(known.roomId, current) ? known.forbidTime : 0));
    const askAgain = () =>
      askForSilence({
        roomId: current,
        forbidAccountId: G.accCtrl.id,
        cb: (status) => {
          if (!status.isForbid) reportLift();
          take(status);
        },
      });
    timer.current = ke.setTimeout(askAgain, nextCheckMs(end));
  }, []);

  const ask = useCallback(() => askForSilence({ roomId, forbidAccountId: G.accCtrl.id, cb: apply }), [roomId, apply]);
  useEffect(() => {
    ask();
    return () => ke.clearTimeout(timer.current);
  }, [ask]);
  const askLater = useRef(G.debounce(() => ask(), RETURN_PAUSE_MS, false)).current;
  useEffect(() => () => askLater.cancel(), [askLater]);
  G.usePageFocus(askLater);
  G.useAppFront(askLater);
  // It may have ended without a connection.
  useHear({ WS_RECOONTED: askLater });
  useListener(G.dataInfoCtrl, [ke.Emitter.ON_DATA], (changes: object) => {
    if (!('forbidTime' in changes) && !('forbidAccountId' in changes)) return;
    const { forbidAccountId, forbidTime, roomId: where } = G.dataInfoCtrl.data;
    if (!isOwnId(forbidAccountId) || !isSame(where, roomId)) return;
    apply({ isForbid: Number(Number(forbidTime) > 0), forbidTime: Number(forbidTime), isSelfQuery: true });
  });
  return { isBanedChat: isSilencedIn(roomId) };
}
const reportLift = (): void =>
  countSilence('lift_speak_forbidden', {
    account_id: G.accCtrl.id,
    is_admin: false,
    is_creator: false,
    lift_type: '自动解除',
  });
