import { withoutPublisher } from './router';

type Fields = Map<string, Set<string>>;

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
  '/community/bi/commonBiInfoUpload',
];
/** Fields that can be ignored: for statistics, derived from others, or about features that this community lacks. */
const NOT_NEEDED: Readonly<Record<string, string>> = {
  '/account/login/phone': 'areaCode type',
  '/account/login/username/v2': 'isPhoneLogin',
  '/community/common/translate': 'commonId translateType translate_position',
  '/community/file/aliyun/oss/policy': 'modelType',
  '/encourage/intimacyRelation/establish': 'buildRelationPosition',
  '/encourage/intimacyTask/addChatRecord': 'isInIntimacy',
  '/game/faceVerificationInit': 'certName recognitionType',
  '/game/faceVerificationQuery': 'recognitionType',
  '/game/limitPay': 'accountid ext id rechargeTypeValue',
  '/game/ma/userGameBehavior': 'level',
  '/game/ranking/list/data/collect': 'realId roomId type',
  '/game/showpaypage':
    'accountid ext id rechargeTypeValue roleid rolelevel rolename sdkExt serverid serverindex servername useBalance vip',
  '/game/starrySky/replyOrThrow': 'starlightId',
  '/game/starrySky/takeStar': 'starType',
  '/game/sud/startGame/v2': 'gameType',
  '/game/sud/switchGame': 'oldGameType',
  '/game/sudInfo/login': 'roomId',
  '/game/trtc/music/add/play/history':
    'id isAdded lyric musicImageUrl name path playStatus playToken roomId singerName volume',
  '/game/trtc/music/collect/common': 'musicImageUrl name singerName type',
  '/game/trtc/music/recommend/list/common': 'pageSize scrollToken',
  '/game/trtc/room/create/common': 'countries type',
  '/game/trtc/room/getRoomReceivedGift/common': 'isOwner',
  '/game/trtc/room/getUserRoomStatus': 'syscRoomTime',
  '/game/trtc/room/list/pageRefresh/common': 'status type',
  '/game/trtc/room/list/refresh/common': 'roomIds yywzRoomIds',
  '/game/trtc/room/syncRoomStatus': 'roomChatId syscRoomTime',
  '/game/trtc/room/userLeaveRoom': 'chatId',
  '/game/user/chat': 'chatAccountId playType',
  '/game/user/playTogether': 'pageNum size',
  '/mall/gift/wall/list': 'count',
  '/mall/package/use': 'bype count',
  '/mall/ranking/activeParty': 'activeId',
  '/mall/sendGift/blindBoxSwitchCheck': 'grade wealthLvl',
  '/mall/sendGift/send': 'SendStatus chatSource chatType isBlindBox itemId pageGoodsId prohibit roomType type',
  '/mall/tip/save/v2': 'itemId',
  '/mall/withdrawals/withdrawalsSwitchCheck': 'grade',
  '/pay/ios/pay/init':
    'curPayType currency deviceType ip openId orderAmount orderId orderName osVersion packageVersion pkVersion productId timestamp',
  '/pay/ios/send/goods': 'clientSideSend packageVersion pollInt',
  '/post/appAdvertis/search': 'plateParma',
  '/post/circle/category/list': 'type',
  '/post/circle/check': 'language',
  '/post/circle/fan/remove': 'fanAccountIds',
  '/post/circle/special/list': 'plateParam',
  '/post/create/hiddenRel/common': 'hiddenStatus',
  '/post/create/post/comment/common/v2': 'circleId gambitIdList',
  '/post/create/v2': 'circleName createAccountId',
  '/post/delete/recover': 'status',
  '/post/detail/common': 'currentPage',
  '/post/forwardPost/create/common/v2': 'forwardList isDelete type',
  '/post/forwardPost/share/create/common': 'otherAccountId',
  '/post/friend/forwardPost/list/common': 'time',
  '/post/gameActivity/getGameActivityList': 'type',
  '/post/guard/detail/common': 'type',
  '/post/guard/list': 'circleId',
  '/post/history/list/commonNew': 'time topPostId',
  '/post/like/common': 'circleId gambitIdList likeType likedAccountId',
  '/post/list/v2/common': 'time',
  '/post/piazza/getCircleRecommend/common': 'isRecommend time',
  '/post/piazza/recommend/common': 'time',
  '/post/piazza/recommendVideoList': 'startTime',
  '/post/plaza/gambit/post/list/common': 'time',
  '/post/plaza/post/list/common2': 'time',
  '/post/postVoiceRecord': 'postId',
  '/post/sharePushMsg': 'content nickName postType recAccountId roomName type',
  '/user/chat/valid/sensitive/word': 'callBackId isFriend isHide recAccountId registerDay',
  '/user/chatData/Collection': 'chatAccountId',
  '/user/chatMatch/search/matchCount': 'sex',
  '/user/code/verify': 'type',
  '/user/expandCardLight/predictCount': 'cardId totalPrice',
  '/user/expandCardLight/save': 'cardId',
  '/user/expandWall/list': 'sex',
  '/user/follow': 'sceneType status',
  '/user/info/saveUserRealName': 'credentialsType',
  '/user/info/update/common/new': 'headFrame isEdited',
  '/user/login/checkLastVersion': 'type',
  '/user/login/exit': 'appid',
  '/user/message/switch/common': 'isOpen',
  '/user/party/valid/sensitive/word': 'realId source',
  '/user/password/update': 'username',
  '/user/push/directMessages/new-lang': 'isHide message messageType receiverAccountId rid title',
  '/user/push/updateUserMessageUnreadNumber': 'messageUnreadNumber',
  '/user/report/error/log': 'errorMsg otherMsg',
  '/user/saveFrontGuide': 'type',
  '/user/sms/send/v2': 'isBindValid templateId',
  '/user/sms/valid/code': 'templateId',
  '/user/superAdmin/getSuperAdminInfo': 'type',
  '/user/teenager/check/switch': 'type',
  '/user/teenager/selection/detail': 'id',
  '/user/teenager/selection/list': 'pageSize',
  '/user/unFollow': 'sceneType status',
  '/user/userChat/updateUserChat': 'chatUserId',
  '/user/userIm/changeImData': 'roomId',
  '/user/userIm/updataImInfo/new': 'messageType rid sensitive sex',
  '/user/userInfo/get': 'isShowCenter',
};
const noted = (fields: Fields, path: string): Set<string> => {
  const name = withoutPublisher(path);
  const known = fields.get(name) ?? new Set();
  fields.set(name, known);
  return known;
};

/** Finds request fields that no reply reads: the app would report success although nothing has happened. */
export class IgnoredFields {
  private readonly sent: Fields = new Map();
  private readonly read: Fields = new Map();

  /** Records that a reply has read a field. */
  noteRead(path: string, field: string): void {
    noted(this.read, path).add(field);
  }
  /** Called for successful requests only, as a refused one may not have been read completely. */
  noteSent(path: string, body: unknown): void {
    if (typeof body !== 'object' || body instanceof FormData) return;
    for (const field in body) noted(this.sent, path).add(field);
  }
  /** The ignored fields by path. */
  list(): Record<string, string[]> {
    const asked = [...this.sent].filter(([path]) => !COUNTED.includes(path));
    const fields = asked.map(([path, sent]) => {
      const known = [...OF_EVERYBODY, ...words(NOT_NEEDED[path]), ...(this.read.get(path) ?? [])];
      const left = [...sent].filter((field) => !known.includes(field));
      return [path, left.sort()] as const;
    });
    return Object.fromEntries(fields.filter(([, left]) => left.length));
  }
}
