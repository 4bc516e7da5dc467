/*
 * Compares the names of the fields that requests send with those that replies read, and lists by
 * path what was sent but neither read nor excused. Reads and sent bodies are noted in two separate
 * maps, in any order, and only `list` brings them together. Both maps use the path as
 * `withoutPublisher` returns it, which is also how the paths in the tables of exceptions must be
 * written. Nothing is ever removed from the maps, so a list covers everything noted since the
 * object was created.
 */
import { ACCOUNT, ACCOUNT_PAGES, PEOPLE, SUPER_ADMIN } from '../src/data/requests/accounts';
import { CHAT_PAGES } from '../src/data/requests/chats';
import { CIRCLE_PAGES, GAME_CIRCLE_PAGES } from '../src/data/requests/circles';
import { CHECKS, COMMON, COMMUNITY_PAGES, DATA_INFO, FILE_PAGES, GUIDE_SEEN } from '../src/data/requests/community';
import { GAME_PAGES } from '../src/data/requests/games';
import { GIFT_WALL, GIFTS, GUARD } from '../src/data/requests/gifts';
import { INTIMACY_TASK, RELATIONS } from '../src/data/requests/intimacy';
import { MATCHES, PEOPLE_TO_MEET } from '../src/data/requests/matches';
import { SONG_ACTIONS, SONG_LISTS } from '../src/data/requests/music';
import { NOTICE_PAGES } from '../src/data/requests/notices';
import { ROOM, ROOM_ACTIONS, ROOM_LISTS, ROOMS, VISITS } from '../src/data/requests/parties';
import { AUTHORS, FEED_PAGES, FEEDS, POST_PAGES, POSTS } from '../src/data/requests/posts';
import { RANKINGS } from '../src/data/requests/rankings';
import { STARRY_SKY } from '../src/data/requests/stars';
import { READING, READING_LIST } from '../src/data/requests/teenagers';
import { EXPOSURE_FORECAST, EXPOSURES, WALL } from '../src/data/requests/wall';
import { BACKPACK_ITEM } from '../src/data/requests/wallet';
import { withoutPublisher } from './router';

/**
 * Names of fields by path. Sets, because the same request comes many times and a field counts
 * once.
 */
type Fields = Map<string, Set<string>>;

/**
 * Splits at any run of spaces or line breaks. Without a text the result is empty, which is what
 * paths without an entry in `NOT_NEEDED` rely on.
 */
const words = (text = ''): string[] => text.split(/\s+/).filter(Boolean);
/** Fields about the user, phone and build, which are known from the login or only used for statistics. */
const OF_EVERYBODY = words(
  `accountId appId appInfo appToken appVersion area chnId clid deviceId env hotCloudData kesuCusEnv lang loginType msAfterLogin msBeforeLogin networkCountryCode notifyUrl os packageChannelName packageName platform roleId sdkId sdkOpenId session1 sid sign simCountryCode sysLanguage token unionId userData version`,
);
/** Requests that are only for statistics. */
const COUNTED = [
  '/game/clientSendBI',
  '/game/clientLogReport',
  '/game/clientPayCall',
  '/game/resetSession1',
  COMMUNITY_PAGES.biInfoUpload.path,
  COMMUNITY_PAGES.errorLog.path,
  COMMUNITY_PAGES.partyIMLog.path,
];
/** Fields that can be ignored: for statistics, derived from others, or about features that this community lacks. */
const NOT_NEEDED: Readonly<Record<string, string>> = {
  '/account/login/phone': 'areaCode type',
  '/account/login/username/v2': 'isPhoneLogin',
  [COMMUNITY_PAGES.translate.path]: 'commonId translateType translate_position',
  [FILE_PAGES.aliyunFilePreUrl.path]: 'modelType',
  [RELATIONS.establishIntimacyRelation.path]: 'buildRelationPosition',
  [INTIMACY_TASK.sendMsgData.path]: 'isInIntimacy',
  '/game/faceVerificationInit': 'certName recognitionType',
  '/game/faceVerificationQuery': 'recognitionType',
  '/game/limitPay': 'accountid ext id rechargeTypeValue',
  [GAME_PAGES.userGameBehavior.path]: 'level',
  [ROOM_ACTIONS.reportVisit.path]: 'realId roomId type',
  '/game/showpaypage':
    'accountid ext id rechargeTypeValue roleid rolelevel rolename sdkExt serverid serverindex servername useBalance vip',
  [STARRY_SKY.replyOrThrowStarlight.path]: 'starlightId',
  [STARRY_SKY.takeStar.path]: 'starType',
  [ROOM.startGameNotSendIm.path]: 'gameType',
  [ROOM.switchGame.path]: 'oldGameType',
  [ROOM.sudLoginCode.path]: 'roomId',
  [SONG_ACTIONS.play.path]: 'id isAdded lyric musicImageUrl name path playStatus playToken roomId singerName volume',
  [SONG_ACTIONS.collect.path]: 'musicImageUrl name singerName type',
  [SONG_LISTS.recommended.path]: 'pageSize scrollToken',
  [VISITS.create.path]: 'countries type',
  [VISITS.summary.path]: 'isOwner',
  [VISITS.current.path]: 'syscRoomTime',
  [ROOM_LISTS.parties.path]: 'status type',
  [ROOMS.refreshRoomListInfo.path]: 'roomIds yywzRoomIds',
  [ROOM.syncRoomStatus.path]: 'roomChatId syscRoomTime',
  [VISITS.leave.path]: 'chatId',
  [CHAT_PAGES.chatplayDto.path]: 'chatAccountId playType',
  [PEOPLE_TO_MEET.players.path]: 'pageNum size',
  [GIFT_WALL.receive.path]: 'count',
  [BACKPACK_ITEM.use.path]: 'bype count',
  [RANKINGS.partyActiveRanking.path]: 'activeId',
  [DATA_INFO.blindBoxSwitchCheck.path]: 'grade wealthLvl',
  [GIFTS.tipSave3.path]: 'SendStatus chatSource chatType isBlindBox itemId pageGoodsId prohibit roomType type',
  [GIFTS.tipSave2.path]: 'itemId',
  [DATA_INFO.withdrawalsSwitchCheck.path]: 'grade',
  '/pay/ios/pay/init':
    'curPayType currency deviceType ip openId orderAmount orderId orderName osVersion packageVersion pkVersion productId timestamp',
  '/pay/ios/send/goods': 'clientSideSend packageVersion pollInt',
  [COMMUNITY_PAGES.appAdvertis.path]: 'plateParma',
  [GAME_CIRCLE_PAGES.categoryList.path]: 'type',
  [CIRCLE_PAGES.circleNameCheck.path]: 'language',
  [CIRCLE_PAGES.removeFan.path]: 'fanAccountIds',
  [CIRCLE_PAGES.specialCircleList.path]: 'plateParam',
  [AUTHORS.hide.path]: 'hiddenStatus',
  [POSTS.createPostComment.path]: 'circleId gambitIdList',
  [POST_PAGES.postCreate.path]: 'circleName createAccountId',
  [POST_PAGES.postDeleteRecover.path]: 'status',
  [FEEDS.single.path]: 'currentPage',
  [POSTS.createForwardPost.path]: 'forwardList isDelete type',
  [POSTS.createSharePost.path]: 'otherAccountId',
  [FEEDS.followed.path]: 'time',
  [GAME_CIRCLE_PAGES.getGameActivityList.path]: 'type',
  [GUARD.initInfo.path]: 'type',
  [GAME_CIRCLE_PAGES.getGuardList.path]: 'circleId',
  [FEEDS.profile.path]: 'time topPostId',
  [POSTS.postLike.path]: 'circleId gambitIdList likeType likedAccountId',
  [FEEDS.circle.path]: 'time',
  [FEEDS.circleRecommended.path]: 'isRecommend time',
  [FEEDS.recommended.path]: 'time',
  [FEED_PAGES.piazzaVideoPostList.path]: 'startTime',
  [FEEDS.topic.path]: 'time',
  [FEEDS.newest.path]: 'time',
  [POST_PAGES.voiceRecord.path]: 'postId',
  [POST_PAGES.postSharePushMsg.path]: 'content nickName postType recAccountId roomName type',
  [CHAT_PAGES.chatMsg.path]: 'callBackId isFriend isHide recAccountId registerDay',
  [MATCHES.chatPageDataCollection.path]: 'chatAccountId',
  [PEOPLE_TO_MEET.matchesLeft.path]: 'sex',
  '/user/code/verify': 'type',
  [EXPOSURE_FORECAST.predictCount.path]: 'cardId totalPrice',
  [EXPOSURES.addExpandCardLight.path]: 'cardId',
  [WALL.getExpandWallList.path]: 'sex',
  [PEOPLE.follow.path]: 'sceneType status',
  [ACCOUNT.setUserRealName.path]: 'credentialsType',
  [PEOPLE.update.path]: 'headFrame isEdited',
  [ACCOUNT.setLastVersion.path]: 'type',
  [ACCOUNT_PAGES.exit.path]: 'appid',
  [COMMON.messageSwitch.path]: 'isOpen',
  [CHECKS.partyWords.path]: 'realId source',
  '/user/password/update': 'username',
  [CHAT_PAGES.pushMsg.path]: 'isHide message messageType receiverAccountId rid title',
  [NOTICE_PAGES.updatePushUnread.path]: 'messageUnreadNumber',
  [COMMUNITY_PAGES.errorLog.path]: 'errorMsg otherMsg',
  [GUIDE_SEEN.path]: 'type',
  '/user/sms/send/v2': 'isBindValid templateId',
  '/user/sms/valid/code': 'templateId',
  [SUPER_ADMIN.getSuperAdminInfo.path]: 'type',
  [DATA_INFO.teenagerSwitch.path]: 'type',
  [READING.getDetail.path]: 'id',
  [READING_LIST.path]: 'pageSize',
  [PEOPLE.unfollow.path]: 'sceneType status',
  [CHAT_PAGES.addChatPlayDto.path]: 'chatUserId',
  [CHAT_PAGES.openGift.path]: 'roomId',
  [CHAT_PAGES.updateChatlist.path]: 'messageType rid sensitive sex',
  [ACCOUNT_PAGES.getUserInfo.path]: 'isShowCenter',
};
/**
 * Returns the set that is kept in the map, not a copy, so callers add to it directly. A path that
 * is new gets an empty set first.
 */
const noted = (fields: Fields, path: string): Set<string> => {
  // Sent and read fields must end up under the same name. If only one side were shortened, every
  // field of such a path would seem ignored.
  const name = withoutPublisher(path);
  const known = fields.get(name) ?? new Set();
  fields.set(name, known);
  return known;
};

/** Finds request fields that no reply reads: the app would report success although nothing has happened. */
export class IgnoredFields {
  /**
   * Has a path only once a body with at least one field has come for it; `list` starts from here,
   * so paths that were merely read don't appear.
   */
  private readonly sent: Fields = new Map();
  /**
   * Kept by path and not by request: a field that one reply has read counts as read for all
   * requests to that path, even if another branch of the reply passes over it.
   */
  private readonly read: Fields = new Map();

  /** Records that a reply has read a field. */
  noteRead(path: string, field: string): void {
    noted(this.read, path).add(field);
  }
  /** Called for successful requests only, as a refused one may not have been read completely. */
  noteSent(path: string, body: unknown): void {
    // Forms are left out because `for...in` would find the methods of a `FormData`, not its
    // fields. `null` passes this check, but the loop below then has nothing to go through.
    if (typeof body !== 'object' || body instanceof FormData) return;
    // Only names at the top level are noted: of `{ a: { b: 1 } }` just `a`, so an ignored `b` goes
    // unnoticed.
    for (const field in body) noted(this.sent, path).add(field);
  }
  /** The ignored fields by path. */
  list(): Record<string, string[]> {
    // Drops paths in `COUNTED` altogether, whatever they send. The comparison is exact, so a
    // longer path that begins the same is still checked.
    const asked = [...this.sent].filter(([path]) => !COUNTED.includes(path));
    const fields = asked.map(([path, sent]) => {
      // Three reasons make a field known: everybody sends it, it is excused for this very path, or
      // a reply has read it. Say `/user/password/update` sends `token`, `username`, `password` and
      // `color`, and its reply has read `password`. `token` is in `OF_EVERYBODY` and `username` is
      // excused, so only `color` is left. On a path without that exception, an unread `username`
      // would be listed too.
      const known = [...OF_EVERYBODY, ...words(NOT_NEEDED[path]), ...(this.read.get(path) ?? [])];
      const left = [...sent].filter((field) => !known.includes(field));
      // Sorted, so the result doesn't depend on the order in which the fields arrived and can be
      // compared with a fixed list.
      return [path, left.sort()] as const;
    });
    // Paths with nothing left are dropped, so an empty object means that every noted field is
    // accounted for. The maps stay as they are: a later call may list more, or less once a missing
    // read has been noted.
    return Object.fromEntries(fields.filter(([, left]) => left.length));
  }
}
