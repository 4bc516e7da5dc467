import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { CommCacheKey } from '../../../model/storage/keys';
import type { Content } from '../messages/content';
import type { RoomOper } from '../roomOper';

/** Who has removed the user, for the message that tells them. */
export interface KickNotice {
  isKickOutRoom?: boolean;
  kickUserInfo?: { kickNickname?: string; accountIdStatus?: number };
}

const WHILE_AWAY = 'kICK_OUTROOM_TIP';
/** The owner has removed the user, not an administrator. */
export const BY_OWNER = 1;
const KICKED = {
  byOwner: CFG_ID.c_msgCode.KICKED_OUT_PARTY_BYHOST,
  byAdmin: CFG_ID.c_msgCode.KICKED_OUT_PARTY_BYADMIN,
};
const LONGEST_NAME = 9;
const AFTER_RETURN_MS = 2000;
const IN_FRONT = '1';

export const shortName = (name = ''): string =>
  name.length > LONGEST_NAME ? `${name.slice(0, LONGEST_NAME)}...` : name;
export const isInFront = (): boolean => String(G.bizInfoCtrl.data.appState ?? IN_FRONT) === IN_FRONT;

/** Why a guest is no longer in a party. */
interface End {
  /** The party has ended for everybody. */
  isOver?: boolean;
  /** Whether the owner has removed the user, and the name of who did, if that is known. */
  isOwner?: boolean;
  nickname?: string;
}
function show({ isOver, isOwner, nickname }: End): void {
  if (isOver) ke.MSG.show(G.LANG.party_finish);
  else if (nickname === undefined) ke.MSG.show(G.LANG.move_out_room);
  else ke.MSG.show(isOwner ? KICKED.byOwner : KICKED.byAdmin, { nickname });
}
/** Nobody would see a notice in the background: it appears when the user returns. */
function showInFront(end: End): void {
  if (isInFront()) show(end);
  else void G.LocalStorage.setItem(CommCacheKey.KICKED_OUT, JSON.stringify(end));
}
/** Shows the notice that came while the app was in the background. */
export async function showMissedPartyNotice(): Promise<void> {
  const stored = await G.LocalStorage.getItem(CommCacheKey.KICKED_OUT);
  if (!stored) return;
  await G.LocalStorage.setItem(CommCacheKey.KICKED_OUT, '');
  const end = JSON.parse(stored) as End;
  ke.setTimeout(() => show(end), AFTER_RETURN_MS);
}

/** Tells a guest on another page that their party has ended; they would otherwise only notice that the voices stop. */
export const showEndNotice = (): void => showInFront({ isOver: true });

/** Keeps the notice on the room's screen until that closes; without a screen it is stored. */
export function keepKickNotice(room: RoomDetailCtrl, oper: RoomOper | undefined, content: Content): void {
  const kickNickname = room.getAccountInfoCtrl(content.accountId)?.nickname ?? '';
  const notice = { isKickOutRoom: true, kickUserInfo: { kickNickname, accountIdStatus: content.accountIdStatus } };
  if (oper) oper.setData(notice);
  else void G.LocalStorage.setItem(WHILE_AWAY, JSON.stringify(notice));
}

/** Tells the user who has removed them, if that is known. */
export function showKickNotice({ isKickOutRoom, kickUserInfo = {} }: KickNotice): void {
  if (!isKickOutRoom && Number(G.dataInfoCtrl.data.partyUserBan) === 1) return;
  const nickname = isKickOutRoom ? shortName(kickUserInfo.kickNickname) : undefined;
  const isOwner = kickUserInfo.accountIdStatus === BY_OWNER;
  showInFront({ isOwner, nickname });
}

export const forgetKick = (): void => void G.LocalStorage.setItem(WHILE_AWAY, '{}');
/** Shows the stored notice of a removal that happened while the room was minimised. */
export async function showStoredKickNotice(): Promise<void> {
  const notice = ke.recordFromJson<KickNotice>(await G.LocalStorage.getItem(WHILE_AWAY));
  forgetKick();
  showKickNotice(notice);
}
