import { useEffect, useRef, useState } from 'react';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { useData, useHear, useListener } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import { debounce } from '../../../model/debounce';
import { type Id, isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { rightsIn } from '../../../model/rooms/roles';
import { partyMgr } from '../entry/PartyMgr';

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

/** Asks whether somebody is silenced, and until when. `onLost` is called if no answer comes. */
export async function askForSilence({
  roomId,
  forbidAccountId,
  cb,
  onLost,
}: Target & { cb?: (silence: Silence) => void; onLost?: () => void }): Promise<void> {
  const isSelfQuery = isOwnId(forbidAccountId);
  // The answer may be about the previous room.
  const isLate = () => !isSame(roomId, G.roomDetailMgr?.getCurRoomCtrl()?.id);
  await G.APIClient.getChatBanStatus({ roomId, forbidAccountId }).then(
    (silence) => isLate() || cb?.({ ...silence, isSelfQuery }),
    (error: { mayPass?: boolean }) => {
      // The app checks the user's own status automatically, but another user's after a press.
      if (isSelfQuery) ke.quietly(error);
      if (error.mayPass && !isLate()) onLost?.();
    },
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

const RETRY_MS = 3000;

/** Keeps track of whether the user is silenced in a party: the server announces the start, and the app asks at the end. */
export class SilenceWatch {
  private timer?: ke.Timer;
  /** The question whose answer counts. The host's next notice is newer than any answer to it. */
  private question?: object;
  constructor(private readonly roomId: Id | undefined) {}

  readonly ask = (): void => {
    const question = {};
    this.question = question;
    const ifOpen = (run: () => void) => this.question === question && run();
    void askForSilence({
      roomId: this.roomId,
      forbidAccountId: G.accCtrl.id,
      cb: (silence) => ifOpen(() => this.take(silence)),
      onLost: () => ifOpen(() => this.askIn(RETRY_MS)),
    });
  };
  /** The host has silenced the user until then, or lets them speak again if that is 0. */
  hear(forbidTime: number): void {
    this.question = undefined;
    this.apply(forbidTime > 0, forbidTime);
  }
  end(): void {
    this.question = undefined;
    ke.clearTimeout(this.timer);
  }

  private take({ isForbid, forbidTime }: Silence): void {
    const isbaned = Number(isForbid) === 1;
    if (!isbaned && isSilencedIn(this.roomId)) reportLift();
    // Servers needn't say when a silence ends, but have announced it, though perhaps in another room.
    const known = G.dataInfoCtrl.data;
    this.apply(isbaned, Number(forbidTime ?? (isSame(known.roomId, this.roomId) ? known.forbidTime : 0)));
  }
  private apply(isbaned: boolean, end: number): void {
    const isNews = isbaned !== isSilencedIn(this.roomId);
    ownSilence.setData({ isbaned, roomId: this.roomId, accountId: G.accCtrl.id });
    if (isNews) silenceNotice.show(isbaned ? 'Room_baned' : 'Room_unban');
    ke.clearTimeout(this.timer);
    if (isbaned) this.askIn(nextCheckMs(end));
  }
  private askIn(ms: number): void {
    ke.clearTimeout(this.timer);
    this.timer = ke.setTimeout(this.ask, ms);
  }
}

export function useSilence({ roomId }: { roomId?: Id }): { isBanedChat: boolean } {
  useData(ownSilence);
  const [watch] = useState(() => new SilenceWatch(roomId));
  useEffect(() => {
    watch.ask();
    return () => watch.end();
  }, [watch]);
  const askLater = useRef(debounce(watch.ask, RETURN_PAUSE_MS, false)).current;
  useEffect(() => () => askLater.cancel(), [askLater]);
  G.usePageFocus(askLater);
  G.useAppFront(askLater);
  // It may have ended without a connection.
  useHear({ WS_RECOONTED: askLater });
  useListener(G.dataInfoCtrl, [ke.Emitter.ON_DATA], (changes: object) => {
    if (!('forbidTime' in changes) && !('forbidAccountId' in changes)) return;
    const { forbidAccountId, forbidTime, roomId: where } = G.dataInfoCtrl.data;
    if (isOwnId(forbidAccountId) && isSame(where, roomId)) watch.hear(Number(forbidTime));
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
