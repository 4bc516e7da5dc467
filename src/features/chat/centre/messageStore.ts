import type { Notice } from '../../../data/requests/notices';
import { G, ke } from '../../../framework';
import { getUsersInfo } from '../../../model/rest/services';
import { reportNewChat } from '../../../ui/community/reportNewChat';
import { type ArchivedTalk, chatArchive } from '../archive/ChatArchive';
import { CATEGORIES, type NoticeCategory } from '../notices/categories';
import { type MessageCounts, type NoticeRow, noticeRow } from '../notices/rows';
import { decodeLegacy } from '../vocabulary/summary';

interface Row {
  newsTime: number;
  newsContent: string;
  count: number;
  /** The name of the other user, or of the category of notices. */
  contacts: string;
}
interface TalkRow extends Row, Pick<ArchivedTalk, 'accountId' | 'headFrame' | 'giftOpen' | 'messageType'> {
  type: 1;
  /** The other user's uid. */
  uid: string;
  imageUrl: string;
}
interface NoticesRow extends Row, Pick<NoticeRow, 'routeName' | 'icon' | 'rightIcon' | 'showStatus'> {
  type: 0;
}
type CentreRow = TalkRow | NoticesRow;
export interface Centre {
  msgList: readonly CentreRow[];
  unread: number;
  uid?: string;
  /** The result of the last load. */
  chatList?: readonly ArchivedTalk[];
  sysMessage?: MessageCounts;
}

/** Messages from games are not counted here. */
const COUNTED = ['fan', 'interaction', 'sys', 'sysQgActive', 'sysQgHelper'] as const satisfies NoticeCategory[];
const EMPTY: Centre = { msgList: [], unread: 0 };

const state = new ke.Emitter<{ message: Centre }>() as ke.Emitter<{ message: Centre }> & { data: { message: Centre } };
state.data.message = EMPTY;

function noticesRow(category: NoticeCategory, notice?: Notice | null): NoticesRow {
  // The list of conversations shows the names that the user has given; here everybody has their own.
  const told = category === 'fan' && notice ? { ...notice, remarkName: undefined } : notice;
  const { msgTime: newsTime, newsContent, redCount: count, name: contacts, ...look } = noticeRow(category, told);
  const { routeName, icon, rightIcon, showStatus } = look;
  return { type: 0, newsTime, newsContent, count, contacts, routeName, icon, rightIcon, showStatus };
}
const talkRow = (talk: ArchivedTalk): TalkRow => ({
  type: 1,
  uid: talk.messageSender,
  accountId: talk.accountId,
  contacts: talk.nickname,
  imageUrl: talk.headImage,
  headFrame: talk.headFrame,
  giftOpen: talk.giftOpen,
  messageType: talk.messageType,
  count: talk.finalRead,
  newsTime: Number(talk.timestamp),
  newsContent: decodeLegacy(talk.lastMessage),
});

/** The unread total is calculated from the rows, so that the two always match. */
function show(msgList: readonly CentreRow[], loaded: Partial<Centre> = {}): void {
  const unread = msgList.reduce((sum, { count }) => sum + count, 0);
  state.setData({ message: { ...state.data.message, ...loaded, msgList, unread } });
}
type Test = (row: CentreRow) => boolean;
const ofPeer =
  (uid: string): Test =>
  (row) =>
    row.type === 1 && row.uid === uid;
const ofCategory =
  (category: string): Test =>
  (row) =>
    row.type === 0 && row.routeName === CATEGORIES[category as NoticeCategory]?.routeName;
const others = (isMeant: Test): CentreRow[] => state.data.message.msgList.filter((row) => !isMeant(row));
function clearCount(isMeant: Test): void {
  const { msgList } = state.data.message;
  if (!msgList.some((row) => isMeant(row) && row.count)) return;
  show(msgList.map((row) => (isMeant(row) ? { ...row, count: 0 } : row)));
}

/** Conversations of older versions contain only the other user's uid. */
async function nameStrangers(talks: readonly ArchivedTalk[], own: string): Promise<void> {
  const strangers = talks.filter(({ accountId }) => !accountId);
  if (!strangers.length) return;
  const uids = strangers.map(({ messageSender }) => messageSender);
  const people = await getUsersInfo(uids, false);
  for (const { uid, accountId = '', headImage = '', headFrame = '', nickname = '' } of people) {
    const talk = strangers.find(({ messageSender }) => messageSender === uid);
    if (!talk) continue;
    const profile = { accountId, headImage, headFrame, nickname };
    Object.assign(talk, profile);
    await chatArchive.updateUserbyMap(talk.messageSender, profile, own);
  }
}

async function load(uid: string): Promise<void> {
  const sysMessage = (await G.chatListMgr?.askNotices()) ?? {};
  const chatList = await chatArchive.getMsgList(uid);
  await nameStrangers(chatList, uid);
  // Another user may have logged in meanwhile.
  if (uid !== String(G.accCtrl.data.uid ?? '')) return;
  const notices = COUNTED.map((category) => noticesRow(category, sysMessage[CATEGORIES[category].counts]));
  const rows = [...chatList.map(talkRow), ...notices].sort((a, b) => b.newsTime - a.newsTime);
  show(rows, { uid, chatList, sysMessage });
}

async function updateTalk(talk: ArchivedTalk, own: string): Promise<void> {
  const { messageSender: peer } = talk;
  if (!talk.accountId) {
    await nameStrangers([talk], own);
    if (!talk.accountId) return;
    if (talk.lastMessage === G.LANG.new_friend_chat_hello) {
      reportNewChat('newFriend', talk.accountId, peer);
    }
  }
  show([talkRow(talk), ...others(ofPeer(peer))]);
}

const note = (error: unknown): void => G.log.info('The unread messages were not counted', error);

/** The total of unread messages and notifications, for badges. */
export const messageStore = {
  state,
  actions: {
    getMessage: (uid: string): void => void load(uid).catch(note),
    updateSystemMsg(notice: object | undefined, category: string): void {
      const isKnown = state.data.message.msgList.some(ofCategory(category));
      if (notice && isKnown) show([noticesRow(category as NoticeCategory, notice), ...others(ofCategory(category))]);
    },
    updateChatMsg: (talk: object, own = ''): void => void updateTalk(talk as ArchivedTalk, own).catch(note),
    updateChatRedDot: (uid: string): void => clearCount(ofPeer(uid)),
    updateSysRedDot: (category: string): void => clearCount(ofCategory(category)),
    clearAllMsg(): void {
      state.setData({ message: { ...state.data.message, ...EMPTY, uid: undefined } });
    },
  },
};
