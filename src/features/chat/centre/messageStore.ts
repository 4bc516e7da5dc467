import { G, ke } from '../../../framework';
import { getMessageCount, getUsersInfo } from '../../../model/rest/services';
import { type ArchivedTalk, type PeerFields, sqLite } from '../archive/ChatArchive';
import { KINDS, type NoticeKind } from '../notices/kinds';
import type { Notice } from '../notices/records';
import { type MessageCounts, systemMsgFormat } from '../notices/rows';
import { decodeLegacy } from '../vocabulary/summary';

/** A conversation, or the newest notice of a kind. */
export interface CentreRow {
  /** Uid of the other side, or the kind of the notices. */
  key: string;
  newsTime: number;
  newsContent: string;
  count: number;
}
export interface Centre {
  msgList: readonly CentreRow[];
  unread: number;
  uid?: string;
}

/** The helper of the games is not counted here. */
const COUNTED = ['fan', 'interaction', 'sys', 'sysQgActive', 'sysQgHelper'] as const satisfies NoticeKind[];
const EMPTY: Centre = { msgList: [], unread: 0 };

const state = new ke.Emitter<{ message: Centre }>() as ke.Emitter<{ message: Centre }> & { data: { message: Centre } };
state.data.message = EMPTY;

const noticeRow = (kind: NoticeKind, notice?: Notice | null): CentreRow => {
  const { msgTime: newsTime, newsContent, redCount: count } = systemMsgFormat(kind, notice);
  return { key: kind, newsTime, newsContent, count };
};
const talkRow = ({ messageSender: key, timestamp, lastMessage, finalRead: count }: ArchivedTalk): CentreRow => ({
  ...{ key, count, newsTime: Number(timestamp) },
  newsContent: decodeLegacy(lastMessage),
});

/** The unread total is what the rows say, so the two never differ. */
function show(rows: readonly CentreRow[], uid = state.data.message.uid): void {
  const unread = rows.reduce((sum, { count }) => sum + count, 0);
  state.setData({ message: { msgList: rows, unread, uid } });
}
const others = (key: string): CentreRow[] => state.data.message.msgList.filter((row) => row.key !== key);
function clearCount(key: string): void {
  const { msgList } = state.data.message;
  if (!msgList.some((row) => row.key === key && row.count)) return;
  show(msgList.map((row) => (row.key === key ? { ...row, count: 0 } : row)));
}

/** Conversations of older versions know only the uid of the other side. */
async function nameStrangers(talks: readonly ArchivedTalk[], own: string): Promise<void> {
  const unknown = talks.filter(({ accountId }) => !accountId).map(({ messageSender }) => messageSender);
  if (!unknown.length) return;
  for (const { uid, ...profile } of await getUsersInfo<(PeerFields & { uid: string })[]>(unknown, false)) {
    const talk = talks.find(({ messageSender }) => messageSender === uid);
    if (talk) await sqLite.updateUserbyMap(uid, Object.assign(talk, profile), own);
  }
}

async function load(uid: string): Promise<void> {
  const counts = (await getMessageCount<MessageCounts | undefined>()) ?? {};
  const talks = await sqLite.getMsgList(uid);
  await nameStrangers(talks, uid);
  const notices = COUNTED.map((kind) => noticeRow(kind, counts[KINDS[kind].counts]));
  show(
    [...talks.map(talkRow), ...notices].sort((a, b) => b.newsTime - a.newsTime),
    uid,
  );
}

/** What waits for the user in all, for those who show one number. */
export const messageStore = {
  state,
  actions: {
    getMessage(uid: string): void {
      load(uid).catch((error: unknown) => G.log.info('The messages are counted as before', error));
    },
    updateSystemMsg(notice: object | undefined, kind: string): void {
      const isKnown = state.data.message.msgList.some(({ key }) => key === kind);
      if (notice && isKnown) show([noticeRow(kind as NoticeKind, notice), ...others(kind)]);
    },
    updateChatMsg(talk: object, _own?: string): void {
      const row = talkRow(talk as ArchivedTalk);
      show([row, ...others(row.key)]);
    },
    updateChatRedDot: clearCount,
    updateSysRedDot: clearCount,
    clearAllMsg(): void {
      state.setData({ message: EMPTY });
    },
  },
};
