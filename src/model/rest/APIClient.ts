import { ACCOUNT_PAGES } from '../../data/requests/accounts';
import type { NewsOfGame, Peer } from '../../data/requests/chats';
import type { PartyOfUser } from '../../data/requests/parties';
import { G, ke } from '../../framework';
import type { Id } from '../ids';
import { get, post, sendPostRequest } from './client';
import { Api, getGameApi } from './endpoints';
import { published } from './published';
import { gettingFrom, gettingList, listing, listingFrom, posting, postingTo } from './requests';
import { joinCircle, quitCircle } from './services/circles';
import { chatplayDto, pushMsg, shieldUserMsg, updatePushUnread } from './services/messages';
import { requestSign } from './sign';
import { uploads } from './uploads';

// The older requests, which code outside this repository knows under `G.APIClient`. New ones don't belong here, but into
// `services`, or into the controller whose records they change.

const posts = {
  ...postingTo('postCheckStatus', 'translate', 'postShareCreate', 'postSharePushMsg'),
  ...listingFrom('activityList', 'topList', 'postOwnComment', 'voiceList'),
  collectList: posting(Api.postCollectedList),
  forwardPostShareCreate: posting(Api.postForwardShareCreate),
  commentList: posting(Api.postCommentList),
  report: posting(Api.postReport, true),
  postCreate: <Data>(record: object, loading = true) => post<Data>(Api.postCreate, record, loading),
  voiceRecord: <Data>(postId: Id) => post<Data>(Api.voiceRecord, { postId }),
};

const circles = {
  ...listingFrom('categoryList', 'columnList', 'getGuardList'),
  ...postingTo('customList'),
  getChildCategories: gettingList(Api.getChildCategories),
  joinCircle,
  quitCircle,
  getCircleFollowStatus: <Data>(circleId: Id) => post<Data>(Api.circleFollowStatus, { circleId }),
  getCategoryList: <Data>(circleId: Id) => listing(Api.getCategoryList)<Data>({ circleId }),
};

const users = {
  ...listingFrom('myFollow', 'myFans', 'mutualFollow'),
  getUserInfo: posting(ACCOUNT_PAGES.getUserInfo),
  ...postingTo('userInfoExt', 'getUserDefaultNickName', 'getUserLocation'),
  ...postingTo('configPrivacy', 'updateConfigPrivacy'),
  getFastShareFriends: gettingList(Api.getFastShareFriends),
  checkNickName: posting(ACCOUNT_PAGES.checkNickName, true),
  updateUserGameBehavior: posting(Api.userGameBehavior),
  getVostaUserInfo: posting(ACCOUNT_PAGES.vostaIdUserInfo),
  getUsersInfoByVostaIds: <Data>(vostaIdList: readonly Id[]) =>
    listing(Api.getUsersInfoByVostaIds)<Data>({ vostaIdList }),
  getUsersInfo: (accountIds: readonly Id[], loading = true, extra?: object) =>
    listing<object, readonly Peer[]>(Api.getChatUserInfo, loading)({ accountIds, ...extra }),
  getUsersInfoWithType: <Data>(accountIds: readonly Id[], extra?: object) =>
    listing(Api.getChatUserInfo)<Data>({ accountIds, ...extra }),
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
  ...postingTo('pushImInfos', 'openGift', 'setChatTop', 'updateImInfoBallShow'),
  getQgHelperMsg: posting(Api.qgHelperMsg),
  getGameHelperMsg: posting(Api.qgGameHelperMsg),
  getGameHelperGameList: listing(Api.gameHelperGameList),
  getGameHelperGameDetail: posting<object, NewsOfGame>(Api.gameHelperGameListDetail),
  gameNoticeSwitch: posting(Api.gameNoticeConfig),
  getGameSubList: listing(Api.gameSubList),
  msgAudit: posting(Api.chatMsg),
  postAddChatRecord: posting(Api.addChatPlayDto),
  chatplayDto,
  pushMsg,
  shieldUserMsg,
  updatePushUnread,
  getShieldInfo: <Data>(anotherId: Id, isHide = 0) => post<Data>(Api.shieldUserInfo, { anotherId, isHide }),
};

const rooms = {
  ...listingFrom('gameSearch', 'recommendList', 'gamePayList'),
  getUserRoomInfo: listing<object, readonly PartyOfUser[]>(Api.getUserRoomInfo),
  ...postingTo('getChatBanStatus'),
};

const shop = {
  ...postingTo('openGiftBag'),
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

export const APIClient = {
  ...posts,
  ...circles,
  ...users,
  ...messages,
  ...rooms,
  ...shop,
  ...system,
  ...uploads,
  ...published,
};
