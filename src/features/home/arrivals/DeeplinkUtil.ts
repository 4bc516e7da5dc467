import type { ParamsOf, ScreenName } from '../../../app/screens';
import { SYSTEM_NOTICE } from '../../../data/config/notices';
import { G, ke } from '../../../framework';
import { type Id, isSame } from '../../../model/ids';
import { CommCacheKey, STORAGE_KEY } from '../../../model/storage/keys';
import { lastHome } from '../../../model/storage/lastHome';

const CHAT_DELAY_MS = 500;
/** The type of gift star that leads to the hall of fame. */
const HALL_OF_FAME = 24;
const BY_WEEK = 2;
const CHAT = { private: '1', anonymous: '7' } as const;

/** The content of a notification or link. */
export interface Arrival {
  toPageType?: string;
  /** JSON text of `Place`. */
  customData?: string;
}
interface Place {
  shiftCode?: string;
  roomId?: Id;
  gameType?: Id;
  createAccountId?: Id;
  type?: number;
  postId?: Id;
  circleId?: Id;
  dateType?: number;
  uid?: string;
  withdrawId?: Id;
}

type Open = (place: Place) => void;
const screen =
  <Name extends ScreenName>(name: Name, param?: (place: Place) => ParamsOf<Name> & object): Open =>
  (place) =>
    G.moduleMgr.open('push', name, { param: { ...param?.(place) } });
const openMessages: Open = () => G.moduleMgr.navigate('message');

function openRoom({ roomId, createAccountId, gameType }: Place): void {
  if (!roomId) return;
  G.biCommunity.event('chatroom_access', { chatroom_id: roomId, party_type: gameType, entrance: '推送' });
  G.enterParty?.(roomId, createAccountId);
}

/** A plain uid means the private conversation; the anonymous one with the same user has its own id. */
function anonymousRoom(uid: string): string {
  const { exist, roomId } = G.findListed(uid, CHAT.anonymous);
  return exist ? roomId : `${CHAT.anonymous}:${G.accCtrl.data.uid},${uid}`;
}

/** The id may also name only the other user. */
function isOwnConversation(roomId: Id): boolean {
  const [, people] = String(roomId).split(':');
  return !people || people.split(',').includes(String(G.accCtrl.data.uid));
}

const openChat =
  (chatType: string): Open =>
  ({ roomId, uid }) => {
    // A notice for the last user of this phone.
    if (roomId && !isOwnConversation(roomId)) return openMessages({});
    const id = roomId ?? (uid && chatType === CHAT.anonymous ? anonymousRoom(uid) : uid);
    // Above all pages: the user may be writing on one of them, such as a report of the same person.
    const cb = (param: object) => G.moduleMgr.push('Chat', { param });
    if (id) ke.setTimeout(() => G.openChat?.(String(id), { from: 'chatList', chatType, cb }), CHAT_DELAY_MS);
  };

function openGiftStars(place: Place): void {
  if (place.type !== HALL_OF_FAME) return openMessages(place);
  const params = { listType: 1, listDateType: 1, page_from: 2 };
  DeeplinkUtil.pushToList('SHIFT_GIFT_START', { routeName: 'GiftStarList', params });
}

function openCircleStars({ circleId, dateType: listDateType, type: listType }: Place): void {
  const params = { circleId, listDateType, listType };
  DeeplinkUtil.pushToList('SHIFT_CIRCLE_STAR', { routeName: 'TalentPostList', params });
}

interface ListPage {
  routeName: string;
  params: { circleId?: Id; listDateType?: number; listType?: number };
}
type Load = (params: ListPage['params'], onOk: ke.OnOk, onError: ke.OnError) => void;

/** Rankings that must be loaded before their page opens. */
const LISTS: Readonly<Record<string, Load>> = {
  SHIFT_GIFT_START: (_params, ...answered) => G.hofInfoCtrl.initInfo({ type: 1, moreType: 0 }, ...answered),
  SHIFT_CIRCLE_STAR({ circleId, listDateType, listType: type }, ...answered) {
    const dateType = listDateType === BY_WEEK ? '2' : '1';
    G.rankListInfoCtrl.initInfo({ dateType, type, circleId }, ...answered);
  },
};

const circle = ({ circleId = '' }: Place) => ({ circleId });
const withdrawal = screen('CPagCWithdrawDetails', ({ withdrawId }) => ({ withdrawId }));
const organisation = screen('Chat_Offical_Helper');
const game: Open = () => G.enter139Game?.({ from: '主入口' });

const PLACES: Readonly<Record<string, Open>> = {
  SHIFT_VOICE_ROOM: openRoom,
  SHIFT_POST_DETAIL: screen('PostDetail', ({ postId: id }) => ({ data: { id } })),
  SHIFT_CIRCLE_INTRODUCE: screen('CircleInfo', circle),
  SHIFT_CIRCLE_HOME_PAGE: screen('CircleDetail', circle),
  SHIFT_CIRCLE_APPLY_RECORD: screen('CircleAuditRecords'),
  SHIFT_CIRCLE_STAR: openCircleStars,
  SHIFT_CHAT_BOX: openChat(CHAT.private),
  SHIFT_CHAT_HIDE_BOX: openChat(CHAT.anonymous),
  SHIFT_MSG_LIST: openMessages,
  SHIFT_GIFT_START: openGiftStars,
  WITHDRAW_FAIL: withdrawal,
  WITHDRAW_SUCCESS: withdrawal,
  PERFORMERS_JOIN_ORGANIZATION: organisation,
  PERFORMERS_CHANGE_ORGANIZATION: organisation,
  PERFORMERS_EXIT_ORGANIZATION: organisation,
  ORGANIZATION_CANCLE: organisation,
  SHIFT_EXPAND_WALL: screen('CExpandedCardWall'),
  YYWZ_GAME_VERSION_UPDATE: game,
  YYWZ_GAME_MEAL_RECEIVE_POWER: game,
  YYWZ_GAME_SEND_GOLD: game,
  YYWZ_GAME_SIGN_IN: game,
  YYWZ_GAME_POWER_RESUME: game,
  YYWZ_GAME_FRIEND_MESSAGE: game,
  YYWZ_GAME_FRIEND_INVITATION_GAME: game,
};

/** The system notice that tells the same as a notification about a ranking of the parties. */
const RANKINGS: Readonly<Record<string, number>> = {
  RANKING_ROOM_HEROISM_YESTERDAY: SYSTEM_NOTICE.partyRichYesterday,
  RANKING_ROOM_HEROISM_CURRENT: SYSTEM_NOTICE.partyRichToday,
  RANKING_ROOM_HEROISM_WEEK: SYSTEM_NOTICE.partyRichThisWeek,
  RANKING_ROOM_HEROISM_LAST_WEEK: SYSTEM_NOTICE.partyRichLastWeek,
  RANKING_ROOM_POPULAR_YESTERDAY: SYSTEM_NOTICE.partyPopularYesterday,
  RANKING_ROOM_POPULAR_CURRENT: SYSTEM_NOTICE.partyPopularToday,
  RANKING_ROOM_POPULAR_WEEK: SYSTEM_NOTICE.partyPopularThisWeek,
  RANKING_ROOM_POPULAR_LAST_WEEK: SYSTEM_NOTICE.partyPopularLastWeek,
  RANKING_ROOM_PARTY_YESTERDAY: SYSTEM_NOTICE.partyYesterday,
  RANKING_ROOM_PARTY_CURRENT: SYSTEM_NOTICE.partyToday,
  RANKING_ROOM_PARTY_WEEK: SYSTEM_NOTICE.partyThisWeek,
  RANKING_ROOM_PARTY_LAST_WEEK: SYSTEM_NOTICE.partyLastWeek,
  RANKING_ROOM_HEROISM_STICK_CURRENT: SYSTEM_NOTICE.likedInRanking,
  RANKING_ROOM_HEROISM_STICK_YESTERDAY: SYSTEM_NOTICE.likedInRankingYesterday,
  RANKING_ROOM_POPULAR_BOTH: SYSTEM_NOTICE.partyPopularTodayAndWeek,
  RANKING_ROOM_PARTY_BOTH: SYSTEM_NOTICE.partyTodayAndWeek,
  RANKING_ROOM_HEROISM_BOTH: SYSTEM_NOTICE.partyRichTodayAndWeek,
};

function openPlace(place: Place): void {
  const { shiftCode = '' } = place;
  const notice = Object.hasOwn(RANKINGS, shiftCode) ? RANKINGS[shiftCode] : undefined;
  if (notice !== undefined) G.ChatMsgType?.onPress_rankingList(notice, {}, true);
  else if (Object.hasOwn(PLACES, shiftCode)) PLACES[shiftCode]?.(place);
}

/** A minimised game doesn't cover the app. */
export const isPlaying = (): boolean => !!G.isMiniAppOpen && !G.isMiniAppFloating;
const mayLeave = (): boolean => !isPlaying() && G.accCtrl.teenagerModeOpen !== 1;

/** Whom a notification is for: the user, or the last one until somebody has logged in. */
async function addressee(): Promise<Id | undefined> {
  const last = ke.recordFromJson<{ uid?: Id }>(await G.LocalStorage.getItem(STORAGE_KEY.USERINFO));
  return G.accCtrl.data.uid ?? last.uid;
}

/** Opens the destination of a notification or link. */
export const DeeplinkUtil = {
  async deeplink(arrival: unknown): Promise<void> {
    if (!mayLeave()) return;
    if (G.ChatListMgr) G.chatListMgr?.emit(G.ChatListMgr.ON_NEWMESSAGE);
    if (!(await G.LocalStorage.getItem(CommCacheKey.TOKEN))) return;
    const { toPageType, customData } = (arrival ?? {}) as Arrival;
    const uid = await addressee();
    lastHome.follow(() => {
      if (uid !== undefined && !isSame(uid, G.accCtrl.data.uid)) return;
      ke.allowAnywhere();
      ke.send('UNCOVER_PAGE');
      if (toPageType === 'default') openMessages({});
      else if (toPageType === 'customData') openPlace(ke.recordFromJson<Place>(customData));
    });
  },
  pushToList(shiftCode: string, { routeName, params }: ListPage): void {
    if (isPlaying()) return;
    const open = (): void => G.moduleMgr.open('push', routeName, { param: params });
    const load = Object.hasOwn(LISTS, shiftCode) ? LISTS[shiftCode] : undefined;
    if (load) ke.waitToSee((...answered) => load(params, ...answered), open);
    else open();
  },
  updatePushUnread(count: number): void {
    G.APIClient.updatePushUnread(count).catch(ke.quietly);
  },
};
