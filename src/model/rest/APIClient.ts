import { ACCOUNT_PAGES } from '../../data/requests/accounts';
import { CHAT_PAGES } from '../../data/requests/chats';
import { CIRCLE_PAGES, GAME_CIRCLE_PAGES } from '../../data/requests/circles';
import { COMMUNITY_PAGES } from '../../data/requests/community';
import { FRIEND_PAGES } from '../../data/requests/friends';
import { GAME_PAGES } from '../../data/requests/games';
import { NOTICE_PAGES } from '../../data/requests/notices';
import { PARTY_PAGES } from '../../data/requests/parties';
import { FEED_PAGES, POST_PAGES } from '../../data/requests/posts';
import type { Loose } from '../../data/requests/request';
import { WALLET_PAGES } from '../../data/requests/wallet';
import { G, ke } from '../../framework';
import type { Id } from '../ids';
import { sendPostRequest } from './client';
import { Api, getGameApi } from './endpoints';
import { published } from './published';
import { getting, gettingFrom, gettingList, listing, listingFrom, posting, postingTo } from './requests';
import { joinCircle, quitCircle } from './services/circles';
import { chatplayDto, pushMsg, shieldUserMsg, updatePushUnread } from './services/messages';
import { requestSign } from './sign';
import { uploads } from './uploads';

// The older requests, which code outside this repository knows under `G.APIClient`. New ones don't belong here, but into
// `services`, or into the controller whose records they change.

const posts = {
  ...postingTo('postCheckStatus', 'translate', 'postShareCreate', 'postSharePushMsg'),
  ...listingFrom('activityList', 'topList', 'postOwnComment', 'voiceList'),
  collectList: posting(FEED_PAGES.postCollectedList),
  forwardPostShareCreate: posting(POST_PAGES.postForwardShareCreate),
  commentList: posting(POST_PAGES.postCommentList),
  report: posting(POST_PAGES.postReport),
  postCreate: (record: Loose, loading = true) => posting(POST_PAGES.postCreate, loading)(record),
  voiceRecord: (postId: Id) => posting(POST_PAGES.voiceRecord)({ postId }),
};

const circles = {
  ...listingFrom('categoryList', 'columnList', 'getGuardList'),
  ...postingTo('customList'),
  getChildCategories: gettingList(GAME_CIRCLE_PAGES.getChildCategories),
  joinCircle,
  quitCircle,
  getCircleFollowStatus: (circleId: Id) => posting(CIRCLE_PAGES.circleFollowStatus)({ circleId }),
  getCategoryList: (circleId: Id) => listing(GAME_CIRCLE_PAGES.getCategoryList)({ circleId }),
};

const users = {
  ...listingFrom('myFollow', 'myFans', 'mutualFollow'),
  ...postingTo('getUserInfo', 'userInfoExt', 'getUserDefaultNickName', 'getUserLocation'),
  ...postingTo('configPrivacy', 'updateConfigPrivacy'),
  getFastShareFriends: gettingList(FRIEND_PAGES.getFastShareFriends),
  checkNickName: posting(ACCOUNT_PAGES.checkNickName, true),
  updateUserGameBehavior: posting(GAME_PAGES.userGameBehavior),
  getVostaUserInfo: posting(ACCOUNT_PAGES.vostaIdUserInfo),
  getUsersInfoByVostaIds: (vostaIdList: readonly Id[]) => listing(CHAT_PAGES.getUsersInfoByVostaIds)({ vostaIdList }),
  getUsersInfo: (accountIds: readonly Id[], loading = true, extra?: object) =>
    listing(CHAT_PAGES.getChatUserInfo, loading)({ accountIds, ...extra }),
  getUsersInfoWithType: (accountIds: readonly Id[], extra?: object) =>
    listing(CHAT_PAGES.getChatUserInfo)({ accountIds, ...extra }),
  /** Tells the server that the user has logged out. */
  exit(): Promise<unknown> {
    const { packVersion, clid } = G.appInfo;
    const platform = ke.SYS.isIOS ? 'iOS' : 'Android';
    return posting(ACCOUNT_PAGES.exit)({ appid: G.sdkCfg.appId, version: packVersion, clid, platform });
  },
  getCheckBindStatu<Reply>(record: object): Promise<Reply> {
    const { deviceId, packName: packageName } = G.appInfo;
    return sendPostRequest(getGameApi(Api.BindStatu), record, { deviceId, packageName });
  },
};

const messages = {
  ...postingTo('pushImInfos', 'openGift', 'setChatTop', 'updateImInfoBallShow'),
  getQgHelperMsg: posting(NOTICE_PAGES.qgHelperMsg),
  getGameHelperMsg: posting(NOTICE_PAGES.qgGameHelperMsg),
  getGameHelperGameList: listing(NOTICE_PAGES.gameHelperGameList),
  getGameHelperGameDetail: posting(NOTICE_PAGES.gameHelperGameListDetail),
  gameNoticeSwitch: posting(NOTICE_PAGES.gameNoticeConfig),
  getGameSubList: listing(GAME_PAGES.gameSubList),
  msgAudit: posting(CHAT_PAGES.chatMsg),
  postAddChatRecord: posting(CHAT_PAGES.addChatPlayDto),
  chatplayDto,
  pushMsg,
  shieldUserMsg,
  updatePushUnread,
  getShieldInfo: (anotherId: Id, isHide = 0) => posting(CHAT_PAGES.shieldUserInfo)({ anotherId, isHide }),
};

const rooms = {
  ...listingFrom('gameSearch', 'recommendList', 'gamePayList'),
  getUserRoomInfo: listing(PARTY_PAGES.getUserRoomInfo),
  ...postingTo('getChatBanStatus'),
};

const shop = {
  ...postingTo('openGiftBag'),
  getRechargeAgreement: (type: Id) => getting(WALLET_PAGES.getRechargeAgreement)({ type }),
};

const system = {
  ...postingTo('biInfoUpload'),
  ...gettingFrom('checkRNVersion', 'getSystemTime', 'getSignatureUrl'),
  queryConfig: posting(COMMUNITY_PAGES.queryCommonConfig),
  errorLog(record: object): Promise<unknown> {
    const otherMsg = JSON.stringify({ RnV: ke.PROJ.rnVersion, Id: G.accCtrl?.data.accountId });
    return posting(COMMUNITY_PAGES.errorLog)({ ...record, sign: requestSign(), otherMsg });
  },
  partyIMLog: (logList: readonly unknown[]) => posting(COMMUNITY_PAGES.partyIMLog)({ logList, sign: requestSign() }),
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
