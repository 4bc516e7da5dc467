import { inFigures } from '../../../data/locale/times';
import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import type { Content } from './content';
import { parseContent } from './content';
import { saveOperation } from './operationLog';

/** A message of a room's conversation. */
export interface RoomPack {
  id?: string;
  contents?: readonly { type?: string; value?: unknown }[];
  timestamp?: number;
  sid?: string | null;
  /** Its place in the history. */
  idx?: number;
}

/** From when on messages are taken out of the history: earlier ones were seen live. */
const SEEN_UNTIL = 'GET_MSGLIST_TIME';
/** Stands until the server has told its time. */
const AHEAD_MS = 1_000_000;
const STEP_MS = 260;
const PAGE = 50;
const REENTRY = { pause: 100, wait: 500, retry: 1000 };
/** What each of these makes old: it says all that there is to say about it. */
const REPLACES: Readonly<Record<string, readonly string[]>> = {
  ROOM_INFO_UPDATE: ['ROOM_INFO_UPDATE', 'CHANGE_ROOM_TYPE', 'START_ROOM_GAME'],
  ROOM_MUSIC_UPDATE: ['ROOM_MUSIC_UPDATE'],
  MANAGE_UPDATE_ROOM_MUSIC: ['MANAGE_UPDATE_ROOM_MUSIC'],
};
const LOGGED = ['VOICECHATROOM_GIFT', 'VOICE_ROOM_BLIND_BOX_GIFT'];

/** What has been taken in already; the same message comes live, from history and once for each listener. */
export const seenMessages = new Set<string>();
/** More than any conversation of a room has at hand, so that nothing old comes again. */
const MOST_SEEN = 1000;
/** News that wait for the band across the room, the oldest first. */
export const waitingNews: object[] = [];

export function handlePartyMessage(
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
  if (kind !== 'ROOM_INFO_UPDATE' && (messageSender === String(uid) || LOGGED.includes(kind) || isWatched)) {
    const shown = { type: '公屏消息展示', content: JSON.stringify(record), uid, chatRoomId, imId: id };
    saveOperation({
      ...shown,
      messageId: `${uid}_${time}`,
      timestamp: String(time),
      time: inFigures(time),
    });
  }
  G.imInfoCtrl.handleImGroupChatMessage(record, kind, sid, uid);
}

interface Stored extends RoomPack {
  sms?: number;
  cms?: number;
}
const kindOf = ({ contents }: RoomPack): string => contents?.[0]?.type ?? '';
const talkOf = (chatRoomId: Id): ke.IM.RoomCtrl | undefined => G.CImMgr?.gocCtrl(ke.IM.TALK.party, chatRoomId);

/** Goes through what the history has that nobody saw live, one message after the other. */
export async function handlePartyMessageChange(ids: readonly string[], chatId: string, chatRoomId: Id): Promise<void> {
  const stored = await G.LocalStorage.getItem(SEEN_UNTIL);
  if (!stored || !G.roomDetailMgr.getCurRoomCtrl()) return;
  const { timestamp: from = 0 } = ke.recordFromJson<{ timestamp: number }>(stored);
  const talk = talkOf(chatRoomId);
  const messages = ids.flatMap((id) => (talk?.getMsgCtrl(id)?.data ?? []) as Stored[]);
  // Nobody sees the room go through its past once more.
  const isOld = (message: Stored, at: number): boolean =>
    messages.slice(at + 1).some((later) => REPLACES[kindOf(later)]?.includes(kindOf(message)));
  const missed = messages.filter((message, at) => {
    const { id = '', idx, sms, cms } = message;
    // Without a place in it this is an own message that did not get through.
    return !!idx && !seenMessages.has(id) && Number(sms || cms || 0) > from && !isOld(message, at);
  });
  const packs = ke.ARR.sort(missed, ['idx']);
  const feed = (): void => {
    const next = packs.shift();
    if (!next || !G.roomDetailMgr.getCurRoomCtrl()) return;
    const { id, contents, sms: timestamp, sid, idx } = next;
    handlePartyMessage({ id, contents, timestamp, sid, idx }, chatId, chatRoomId);
    ke.setTimeout(feed, STEP_MS);
  };
  feed();
}

let reentry: ke.Timer | undefined;
/** After a reconnect: into the conversation again, with what was said meanwhile. */
export function handlePartyMessageStateChange(_chatId: string, chatRoomId: Id): void {
  const talk = talkOf(chatRoomId);
  if (!talk) return;
  talk.exit();
  talk.waitWhenEnter = true;
  talk.waitWhenFetch = true;
  talk._pageSize = PAGE;
  talk._sections = [];
  ke.clearTimeout(reentry);
  const enter = (): void => {
    if (String(G.roomDetailMgr.getCurRoomCtrl()?.chatRoomId) !== String(chatRoomId)) return;
    talk.enter((error) => {
      if (!ke.isError(error)) return talk.fetchHist();
      // Without a connection the next one leads in again.
      if (G.CImMgr?.ws.connected) reentry = ke.setTimeout(enter, REENTRY.retry);
    });
  };
  reentry = ke.setTimeout(enter, REENTRY.pause + REENTRY.wait);
}

/** Notes that everything up to now has been seen. */
export function getSystemTime(): void {
  const keep = (timestamp: number) => G.LocalStorage.setItem(SEEN_UNTIL, JSON.stringify({ timestamp }));
  void keep(Date.now() + AHEAD_MS);
  G.APIClient.getSystemTime({}).then((time) => void keep(Number(time)), ke.quietly);
}
