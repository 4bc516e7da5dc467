import { G, ke } from '../../framework';
import type { Id } from '../ids';
import { get, post, sendPostRequest } from './client';
import { Api, getGameApi } from './endpoints';
import { forOutsiders } from './forOutsiders';
import { gettingFrom, posting, postingTo } from './requests';
import { joinCircle, quitCircle } from './services/circles';
import { chatplayDto, pushMsg, shieldUserMsg, updatePushUnread } from './services/messages';
import { requestSign } from './sign';
import { uploads } from './uploads';

// The older requests, which code outside this repository knows under `G.APIClient`. New ones don't belong here, but into
// `services`, or into the controller whose records they change.

const posts = {
  ...postingTo('postCheckStatus', 'translate', 'postShareCreate', 'postSharePushMsg'),
  ...postingTo('activityList', 'topList', 'postOwnComment', 'voiceList'),
  collectList: posting(Api.postCollectedList),
  forwardPostShareCreate: posting(Api.postForwardShareCreate),
  commentList: posting(Api.postCommentList),
  report: posting(Api.postReport, true),
  postCreate: <Data>(record: object, loading = true) => post<Data>(Api.postCreate, record, loading),
  voiceRecord: <Data>(postId: Id) => post<Data>(Api.voiceRecord, { postId }),
};

const circles = {
  ...postingTo('categoryList', 'columnList', 'customList', 'getGuardList'),
  ...gettingFrom('getChildCategories'),
  joinCircle,
  quitCircle,
  getCircleFollowStatus: <Data>(circleId: Id) => post<Data>(Api.circleFollowStatus, { circleId }),
  getCategoryList: <Data>(circleId: Id) => post<Data>(Api.getCategoryList, { circleId }),
};

const users = {
  ...postingTo('myFollow', 'myFans', 'mutualFollow', 'getUserInfo'),
  ...postingTo('userInfoExt', 'getUserDefaultNickName', 'getUserLocation'),
  ...postingTo('configPrivacy', 'updateConfigPrivacy'),
  ...gettingFrom('getFastShareFriends'),
  checkNickName: posting(Api.checkNickName, true),
  updateUserGameBehavior: posting(Api.userGameBehavior),
  getVostaUserInfo: posting(Api.vostaIdUserInfo),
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
  ...postingTo('pushImInfos', 'openGift', 'setChatTop', 'updateImInfoBallShow'),
  getQgHelperMsg: posting(Api.qgHelperMsg),
  getGameHelperMsg: posting(Api.qgGameHelperMsg),
  getGameHelperGameList: posting(Api.gameHelperGameList),
  getGameHelperGameDetail: posting(Api.gameHelperGameListDetail),
  gameNoticeSwitch: posting(Api.gameNoticeConfig),
  getGameSubList: posting(Api.gameSubList),
  msgAudit: posting(Api.chatMsg),
  postAddChatRecord: posting(Api.addChatPlayDto),
  chatplayDto,
  pushMsg,
  shieldUserMsg,
  updatePushUnread,
  getShieldInfo: <Data>(anotherId: Id, isHide = 0) => post<Data>(Api.shieldUserInfo, { anotherId, isHide }),
};

const rooms = {
  ...postingTo('gameSearch', 'recommendList', 'getUserRoomInfo', 'getChatBanStatus', 'gamePayList'),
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
  ...forOutsiders,
};
