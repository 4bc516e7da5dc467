import { G, ke } from '../../framework';
import type { Id } from '../ids';
import { get, post, sendPostRequest } from './client';
import { Api, getGameApi } from './endpoints';
import { gettingFrom, posting, postingTo } from './requests';
import { requestSign } from './sign';
import { uploads } from './uploads';

const CIRCLE_PAGE = 20;
const TIPS_PAGE = 20;

const posts = {
  ...postingTo('postListV2', 'userCirclePostListV2', 'historyList', 'postDetail', 'postCheckStatus', 'translate'),
  ...postingTo('postShareCreate', 'postSharePushMsg', 'activityList', 'topList', 'recommendPostList'),
  ...postingTo('talentPostList', 'postOwnComment', 'voiceList'),
  collectList: posting(Api.postCollectedList),
  forwardPostCreate: posting(Api.postForwardCreate),
  forwardPostShareCreate: posting(Api.postForwardShareCreate),
  commentList: posting(Api.postCommentList),
  commentDelete: posting(Api.postCommentDelete),
  like: posting(Api.postLike),
  likeCommont: posting(Api.postLikeCommon),
  comment: posting(Api.postCommentCreate, true),
  report: posting(Api.postReport, true),
  hiddenUser: posting(Api.hiddenUser, true),
  getRewardsInfo: posting(Api.getRewardInfo),
  reward: posting(Api.rewardPost),
  postCreate: <Data>(record: object, loading = true) => post<Data>(Api.postCreate, record, loading),
  voiceRecord: <Data>(postId: Id) => post<Data>(Api.voiceRecord, { postId }),
  rewardPostList: <Data>(postId: Id) => post<Data>(Api.rewardPostList, { postId, pageSize: TIPS_PAGE, currentPage: 1 }),
};

const circles = {
  ...postingTo('categoryList', 'columnList', 'customList', 'getGuardList', 'getGuardDetail'),
  ...gettingFrom('getChildCategories'),
  getMyCircleList: posting(Api.mineCircleList),
  circleList: <Data>(record: object, loading = true) => post<Data>(Api.circleList, record, loading),
  circlePostRecommendList: <Data>(record: object) =>
    post<Data>(Api.circlePostRecommendList, { ...record, pageSize: CIRCLE_PAGE }),
  joinCircle: <Data>(circleId: Id) => post<Data>(Api.joinCircle, { circleId }),
  quitCircle: <Data>(circleId: Id) => post<Data>(Api.quitCircle, { circleId }),
  getCircleFollowStatus: <Data>(circleId: Id) => post<Data>(Api.circleFollowStatus, { circleId }),
  getCategoryList: <Data>(circleId: Id) => post<Data>(Api.getCategoryList, { circleId }),
};

const users = {
  ...postingTo('myFollow', 'myFans', 'follow', 'followStatus', 'mutualFollow', 'getUserInfo', 'getUserInfoByAppId'),
  ...postingTo('userInfoExt', 'upDateUserInfo', 'updateUserBackground', 'getUserDefaultNickName', 'getUserLocation'),
  ...postingTo('configPrivacy', 'updateConfigPrivacy'),
  ...gettingFrom('getFastShareFriends'),
  checkNickName: posting(Api.checkNickName, true),
  updateUserGameBehavior: posting(Api.userGameBehavior),
  getVostaUserInfo: posting(Api.vostaIdUserInfo),
  addUserDevice: <Data>(record: object) => post<Data>(Api.addUserDevice(), record),
  unFollow<Data>(record: object): Promise<Data> {
    G.biCommunity.event('un_follow');
    return post(Api.unFollow, record);
  },
  getUsersInfoByVostaIds: <Data>(vostaIdList: readonly Id[]) => post<Data>(Api.getUsersInfoByVostaIds, { vostaIdList }),
  getUsersInfo: <Data>(accountIds: readonly Id[], loading = true, extra?: object) =>
    post<Data>(Api.getChatUserInfo, { accountIds, ...extra }, loading),
  getUsersInfoWithType: <Data>(accountIds: readonly Id[], extra?: object) =>
    post<Data>(Api.getChatUserInfo, { accountIds, ...extra }),
  /** Tells the server that the user has logged out. */
  exit(): Promise<unknown> {
    const { packVersion, clid } = G.appInfo;
    const platform = ke.SYS.isIOS ? 'iOS' : 'Android';
    return post(Api.exit, { appid: G.sdkCfg.appId, version: packVersion, clid, platform });
  },
  getCheckBindStatu<Reply>(record: object): Promise<Reply> {
    const { deviceId, packName: packageName } = G.appInfo;
    return sendPostRequest(getGameApi(Api.BindStatu), record, { deviceId, packageName });
  },
};

const messages = {
  ...postingTo(
    'pushMsg',
    'pushImInfos',
    'openGift',
    'createImRoom',
    'chatplayDto',
    'setChatTop',
    'updateImInfoBallShow',
  ),
  getQgActiveMsg: posting(Api.qgActiveMsg),
  getQgHelperMsg: posting(Api.qgHelperMsg),
  getGameHelperMsg: posting(Api.qgGameHelperMsg),
  getGameHelperGameList: posting(Api.gameHelperGameList),
  getGameHelperGameDetail: posting(Api.gameHelperGameListDetail),
  gameNoticeSwitch: posting(Api.gameNoticeConfig),
  getGameSubList: posting(Api.gameSubList),
  msgAudit: posting(Api.chatMsg),
  postAddChatRecord: posting(Api.addChatPlayDto),
  postSearchUserChatOrNot: posting(Api.searchChatOrNot),
  updatePushUnread: <Data>(messageUnreadNumber: number) => post<Data>(Api.updatePushUnread, { messageUnreadNumber }),
  getShieldInfo: <Data>(anotherId: Id, isHide = 0) => post<Data>(Api.shieldUserInfo, { anotherId, isHide }),
  shieldUserMsg: <Data>(status: number, anotherId: Id, isHide = 0) =>
    post<Data>(Api.shieldUserMsg, { status, anotherId, isHide }, true),
};

const rooms = {
  ...postingTo('voiceChatroomCreate', 'voiceChatroomDetail', 'addChatRoomGroup', 'partyGameTypeList', 'partyList'),
  ...postingTo('attentionList', 'gameSearch', 'recommendList', 'getUserRoomInfo', 'getGameRoomInfo', 'postToVoiceRoom'),
  ...postingTo('getVoiceRoomFirstRecharge', 'setChatBan', 'getChatBanStatus', 'gamePay', 'gamePayList'),
};

const shop = {
  ...postingTo('walllist', 'giftDetail', 'openGiftBag', 'giftStarDayList', 'giftStarCelebrityList', 'orderCreate'),
  ...postingTo('updateUserBuyInfo'),
  checkOrderStatus: <Data>(orderId: Id) => post<Data>(Api.checkOrderStatus, { orderId }),
  deliverGoods: <Data>(orderId: Id) => post<Data>(Api.deliverGoods, { orderId }),
  getRechargeAgreement: (type: Id) => get<{ content?: string }>(Api.getRechargeAgreement, { type }),
};

const system = {
  ...postingTo('biInfoUpload'),
  ...gettingFrom('checkRNVersion', 'getSystemTime', 'getSignatureUrl'),
  queryConfig: posting(Api.queryCommonConfig),
  errorLog(record: object): Promise<unknown> {
    const otherMsg = JSON.stringify({ RnV: ke.PROJ.rnVersion, Id: G.accCtrl?.data.accountId });
    return post(Api.errorLog, { ...record, sign: requestSign(), otherMsg });
  },
  partyIMLog: (logList: readonly unknown[]) => post(Api.partyIMLog, { logList, sign: requestSign() }),
};

/** The requests of screens to the community server. */
export const APIClient = {
  ...posts,
  ...circles,
  ...users,
  ...messages,
  ...rooms,
  ...shop,
  ...system,
  ...uploads,
};
