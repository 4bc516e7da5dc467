import { G, ke } from '../../../framework';
import { type Id, isSame } from '../../../model/ids';
import { CommCacheKey } from '../../../model/storage/keys';
import { type Content, GIFT_KINDS, parseContent } from './content';
import { logOperation } from './operationLog';

/** A message of a room's chat. */
export interface RoomPack {
  id?: string;
  contents?: readonly { type?: string; value?: unknown }[];
  timestamp?: number;
  sid?: string | null;
  /** Its index in the history. */
  idx?: number;
}

/** Used until the server's time is known. */
const AHEAD_MS = 1_000_000;
const STEP_MS = 260;
/** Older messages that each kind makes obsolete. */
const REPLACES = new Map([
  ['ROOM_INFO_UPDATE', ['ROOM_INFO_UPDATE', 'CHANGE_ROOM_TYPE', 'START_ROOM_GAME']],
  ['ROOM_MUSIC_UPDATE', ['ROOM_MUSIC_UPDATE']],
  ['MANAGE_UPDATE_ROOM_MUSIC', ['MANAGE_UPDATE_ROOM_MUSIC']],
]);

/**
 * Ids of messages that were already handled, as the same message may arrive live, from the history, and once per
 * listener.
 */
export const seenMessages = new Set<string>();
/** More than a room's chat keeps in memory, so that no old message appears again. */
const MOST_SEEN = 1000;
/** Announcements that wait to be shown across the room, the oldest first. */
export const waitingNews: object[] = [];

export function applyPartyMessage(
  { id = '', contents = [], timestamp, sid = null }: RoomPack,
  chatId: string,
  chatRoomId: Id,
): void {
  if (seenMessages.has(id)) return;
  seenMessages.add(id);
  const [oldest = ''] = seenMessages;
  if (seenMessages.size > MOST_SEEN) seenMessages.delete(oldest);
  const [{ type: kind = '', value } = {}] = contents;
  const text = (value as { messageContent?: unknown } | undefined)?.messageContent ?? value;
  const content: Content | undefined = parseContent(text);
  if (!content) return;
  const messageSender = String(content.userInfo?.uid ?? content.data?.id ?? '');
  const time = timestamp ?? ke.DATE.now();
  const record = {
    messageType: kind,
    messageContent: text,
    messageSender,
    messageRecipient: chatRoomId,
    chatId: content.chatId ?? chatId,
    messageId: id || `${messageSender}_${time}`,
    timestamp: time,
  };
  const { uid } = G.accCtrl.data;
  const isWatched = !!(G.dataInfoCtrl.data.moduleWhite as { roomUpload?: boolean } | undefined)?.roomUpload;
  if (kind !== 'ROOM_INFO_UPDATE' && (messageSender === String(uid) || GIFT_KINDS.includes(kind) || isWatched)) {
    const shown = { type: '公屏消息展示', content: JSON.stringify(record), uid, chatRoomId, imId: id };
    logOperation({ ...shown, messageId: `${uid}_${time}` }, time);
  }
  G.imInfoCtrl.handleImGroupChatMessage(record, kind, sid, uid);
}

interface Stored extends RoomPack {
  sms?: number;
  cms?: number;
}
const kindOf = ({ contents }: RoomPack): string => contents?.[0]?.type ?? '';
const talkOf = (chatRoomId: Id): ke.IM.RoomCtrl | undefined => G.imMgr?.gocCtrl(ke.IM.TALK.party, chatRoomId);

/** Handles the messages in the history that were missed, one after the other. */
export async function replayMissedMessages(ids: readonly string[], chatId: string, chatRoomId: Id): Promise<void> {
  // Messages change the current party: after a move, "the party has ended" would remove the user from the next one.
  const isHere = (): boolean => isSame(G.roomDetailMgr.getCurRoomCtrl()?.chatRoomId, chatRoomId);
  const stored = await G.LocalStorage.getItem(CommCacheKey.PARTY_SEEN_UNTIL);
  if (!stored || !isHere()) return;
  const { timestamp: from = 0 } = ke.recordFromJson<{ timestamp: number }>(stored);
  const talk = talkOf(chatRoomId);
  const messages = ids.flatMap((id) => (talk?.getMsgCtrl(id)?.data ?? []) as Stored[]);
  // Obsolete messages are skipped, so that the room doesn't replay its past.
  const isOld = (message: Stored, at: number): boolean =>
    messages.slice(at + 1).some((later) => REPLACES.get(kindOf(later))?.includes(kindOf(message)));
  const missed = messages.filter((message, at) => {
    const { id = '', idx, sms, cms } = message;
    // A message without an index is the user's own and was not delivered.
    return !!idx && !seenMessages.has(id) && Number(sms || cms || 0) > from && !isOld(message, at);
  });
  const packs = ke.ARR.sort(missed, ['idx']);
  const feed = (): void => {
    const next = packs.shift();
    if (!next || !isHere()) return;
    const { id, contents, sms: timestamp, sid, idx } = next;
    applyPartyMessage({ id, contents, timestamp, sid, idx }, chatId, chatRoomId);
    ke.setTimeout(feed, STEP_MS);
  };
  feed();
}

/** Marks all messages up to now as seen. */
export function markAllSeen(): void {
  const keep = (timestamp: number) =>
    G.LocalStorage.setItem(CommCacheKey.PARTY_SEEN_UNTIL, JSON.stringify({ timestamp }));
  const askedAt = ke.DATE.now();
  void keep(askedAt + AHEAD_MS);
  // Without an answer the phone's idea of that time has to do: from the time ahead on, missed messages would be lost.
  void G.APIClient.getSystemTime({})
    .catch(ke.regardless(() => askedAt))
    .then((time) => keep(Number(time)));
}
