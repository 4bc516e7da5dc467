import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { IMChatType } from '../../../model/social/chatKinds';
import type { Entry } from './records';

export interface RoomInfo {
  /** The other user's uid. */
  rid: string;
  type: Id;
  /** Whether the conversation is in the server's list. */
  exist: boolean;
  roomId: string;
}

/** The rows for notices and anonymous conversations have short numbers instead. */
const SHORTEST_CONVERSATION_ID = 5;
export const isConversation = (id: Id): boolean => String(id).length >= SHORTEST_CONVERSATION_ID;

const ownUid = (): string => String(G.accCtrl.data.uid ?? '');
/** The id of a row; for a conversation, the server may name only the other user. */
export const idOfEntry = ({ roomId, rid = '', chatType }: Entry): string =>
  String(roomId ?? (isConversation(rid) ? ke.IM.genRoomId(chatType ?? IMChatType.Private, ownUid(), rid) : rid));
function isListed(roomId: string): boolean {
  const row = G.chatListMgr?.getCtrl(roomId);
  return !!row && !row.data.isWaiting;
}

export function findListed(uid: Id, type: Id = IMChatType.Private): { exist: boolean; roomId: string } {
  const own = ownUid();
  const peer = String(uid);
  if (peer === own) return { exist: true, roomId: peer };
  const listed = [`${type}:${own},${peer}`, `${type}:${peer},${own}`].find(isListed);
  return { exist: listed !== undefined, roomId: listed ?? peer };
}

/** Accepts the id of a conversation, or the uid of the other user in a private one. */
export function roomInfoOf(id: Id): RoomInfo | undefined {
  const text = String(id ?? '');
  if (!text) return undefined;
  if (!text.includes(':')) return { rid: text, type: IMChatType.Private, ...findListed(text) };
  const [type = '', people = ''] = text.split(':');
  const [one, other] = people.split(',');
  const rid = one === ownUid() ? other : one;
  return type && rid ? { rid, type, exist: isListed(text), roomId: text } : undefined;
}

/** The conversation with that user, created if necessary. */
export function conversationWith(id: Id, type?: Id): ke.IM.RoomCtrl | undefined {
  const info = roomInfoOf(id);
  if (!info) return undefined;
  const ctrl = G.imMgr?.gocCtrl(String(type ?? info.type), info.rid);
  // The server knows the conversations in the list; a first message to anybody else needs a passport.
  if (ctrl) ctrl.passport = info.exist ? null : `MOCK${info.rid}`;
  return ctrl;
}

export const isAnonymousRoom = (room?: Pick<ke.IM.RoomCtrl, 'roomType'>): boolean =>
  Number(room?.roomType) === IMChatType.Hide;
