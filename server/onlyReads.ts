/**
 * Requests that only read, or at most note that somebody has looked, by the first part of their path. They needn't wait
 * until everything is stored, and are answered even while nothing can be. A request that is missing here is only slower.
 */
const READS: Readonly<Record<string, string>> = {
  client: 'info',
  community: `
    common/query/common/config common/query/package common/rnVersion common/translate
    filePrivate/aliyun/fileDownLoad/getSignatureUrl`,
  encourage: `
    grade/reward/red/dot intimacyRelation/info intimacyRelation/invite/check intimacyRelation/invite/isExist/accountId
    intimacyRelation/invite/untreated/accountIds intimacyRelation/record/info intimacyRelation/userList
    intimacyTask/dailyList sign/get/info sign/grand/award/list task/getNowTime task/userTaskActivity
    task/userTaskList/daily task/userTaskList/growth`,
  game: `
    game/gameRoom/getAntiAddictionTime/common game/gameRoom/listGameBehavior getPushMsgRedPoint heartbeat
    ma/findByAppId ma/game/getGameHelperTemplate ma/game/list/common ma/game/rechargePrice/list queryInitEventCode
    queryInitParams queryLoginParams querySetCustServiceRed query_limitPay ranking/list/contribution
    room/userBrowse/onLineList starrySky/hasStarlight starrySky/starList sud/getGameTypeList
    trtc/music/associated/word/common trtc/music/collect/list/common trtc/music/play/findPlayToken/common
    trtc/music/play/history/list/common trtc/music/recommend/list/common trtc/music/search trtc/music/search/common
    trtc/room/detail trtc/room/getRoomReceivedGift/common trtc/room/getUserInfo/common trtc/room/getUserList
    trtc/room/getUserRoomInfo/common trtc/room/getUserRoomStatus trtc/room/list trtc/room/list/init/common
    trtc/room/list/new/common/init trtc/room/list/pageRefresh/common trtc/room/list/refresh/common
    trtc/room/listNew/common trtc/room/queryForbidSpeak trtc/room/recommend/room/list trtc/room/refreshRoomInfo/common
    trtc/room/roomFollowList/common trtc/room/search trtc/roomBlack/getBlackList trtc/roomBlack/getBlackList/common
    trtc/roomClassification/list/common user/playTogether user/room/info/list`,
  kesu: 'api/query_forumLinkParam',
  mall: `
    game/room/bgList/common game/room/first/recharge gift/guard/wall/list gift/wall/detail gift/wall/list
    hof/getReceiveFirstHOF/common hof/getReceiveHOF/common order/orderStatus/common package/list ranking/activeParty
    ranking/list recharge/exchangeList recharge/first recharge/list tip/panelInfo tip/postList/common tip/postList/v2
    tip/postTip/top/v2 tip/tipList/v2 treaty/getTreaty wallet/walletCfg withdrawals/checkWithdrawals
    withdrawals/findWithdrawalsLogList withdrawals/getWithdrawalsLog withdrawals/userEarningDetailList
    withdrawals/userEarningSummary withdrawals/withdrawalsDetail withdrawals/withdrawalsSwitchCheck`,
  pack: 'queryAppConfig queryGameInfo',
  post: `
    active/detail activity/list appAdvertis/search appAdvertis/search/common catalog/list catalog/page checkStatus
    circle/apply/record circle/apply/record/detail circle/catalog/list circle/catalog/list/common circle/category/list
    circle/check circle/column/customList circle/column/getChildCategories circle/column/list circle/detail
    circle/detail/common circle/fan/list circle/followStatus circle/hot/list circle/list circle/mine/list
    circle/rangkingList circle/rankingList/common circle/recommend/list circle/search circle/special/list
    circle/update/detail comment/by/postId comment/by/postId/common common/lang/list detail detail/common
    exchange/getUserBindRoleInfo friend/forwardPost/list friend/forwardPost/list/common
    gameActivity/getGameActivityList guard/category/list guard/detail guard/detail/common guard/list guard/list/common
    history/list history/list/common history/list/commonNew list/v2 list/v2/common own/comment/list
    piazza/getCircleRecommend piazza/getCircleRecommend/common piazza/hot-post-list piazza/recommend/common
    piazza/recommend/new piazza/recommendCircleList piazza/recommendVideoList plaza/gambit/category/list
    plaza/gambit/detail plaza/gambit/list plaza/gambit/list/common plaza/gambit/post/list
    plaza/gambit/post/list/common plaza/gambit/search plaza/post/list plaza/post/list/common2 plaza/topSearch/list
    plaza/topSearch/search/list position/common recommend/list search/common shareInfo top/list user/post/list/common
    user/post/list/v2 userCollection/list voiceList`,
  user: `
    chat/info chat/info/byVostaIds chat/list chatMatch/search/matchCount chatPageDrainage chatShortcut/init
    config/privacy config/query/ext/configType config/query/json config/query/package/json device/login/record/get
    expandCardLight/list expandCardLight/myExpandCardLight expandCardLight/predictCount expandWall/findMyExpandCard
    expandWall/list fan/list find/followStatus find/myFans find/myFollow fingTagTypeAndTags
    friend/gameFriend/circleUpdateRemind friend/gameFriend/recommendFocusOn friend/gameFriend/recommendFriend
    friend/gameFriend/recommendFriend/more gameHelper/gameHelperGameDetail gameHelper/gameHelperGameList
    gameHelper/list getFollowInfoByVostaIds getUserDefaultNickName getUserImages getUserUid info/get info/list
    interactive/list ip/ipInfo login/checkLastVersion mutual/follow nickname/check nicknameRemark/getNicknameRemark
    normalUserInfo/get notify/list qgActive/list qgHelper/list share/list shield/status superAdmin/getSuperAdminInfo
    system/list teenager/check/switch teenager/selection/detail teenager/selection/list userChat/searchUserChat
    userFriends userIm/imInfos userInfo/ext userInfo/get userInfo/get/common userInfo/search userInfo/simple/common`,
};
const PATHS = new Set([
  '/systemTime',
  ...Object.entries(READS).flatMap(([first, names]) =>
    names
      .trim()
      .split(/\s+/)
      .map((name) => `/${first}/${name}`),
  ),
]);

/** Paths of the publishing platform end in the ids of channel and game. */
export const onlyReads = (path: string): boolean => PATHS.has(path.replace(/\/kscl\/.*$/, ''));

/** Whoever has an account gets into the app even then; at worst they have to log in again after a restart. */
const ENTRY = [
  '/account/v3/token/verify',
  '/account/login/byAppId',
  '/user/login/sdk',
  '/user/login/user',
  '/game/login',
];
export const isAlwaysAnswered = (path: string): boolean =>
  onlyReads(path) || ENTRY.some((entry) => path === entry || path.startsWith(`${entry}/`));
