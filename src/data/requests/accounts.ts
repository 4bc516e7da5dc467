import type { RecordOf } from '../records';
import { ask, askWhole, type Id, older, paid, to } from './request';

interface Identity {
  credentialsNumber?: string;
  realName?: string;
}
export const ACCOUNT = {
  syscUserInfo: ask('/user/syscUserInfoEdit/common'),
  getFollowInfoByVostaIds: to<{ targetVostaIdList: readonly Id[] }>('/user/getFollowInfoByVostaIds'),
  setUserPosition: to('/user/setUserPosition'),
  // A paid request, since it has used up one of the day's few face checks.
  setUserRealName: paid<Identity>('/user/info/saveUserRealName', { credentialsType: 1 }),
  userRealNameAuthentication: paid<{ info: string }>('/user/userRealNameAuthentication'),
  checkUserRealName: to<Identity>('/user/info/checkUserRealName', { credentialsType: 1 }),
  incrementUserRealNameTimesToday: ask('/user/info/incrementUserAuthRealNameTimesToday'),
  setThirdPartyPlatforms: paid<{ account: string; isBind: number }>('/user/info/saveThirdPartyPlatform', {
    platform: 2,
  }),
  userJoinOrg: paid<{ orgId?: Id }>('/user/org/userJoinOrg'),
  userUpdateConfig: to('/user/config/privacy/update'),
  setLastVersion: to<{ type: number; packageChannelName?: string }>('/user/login/checkLastVersion'),
};

/** People's profiles, and following them. */
export const PEOPLE = {
  details: to('/user/userInfo/get/common'),
  summary: to('/user/userInfo/simple/common'),
  update: to('/user/info/update/common/new'),
  follow: to('/user/follow'),
  unfollow: to('/user/unFollow'),
  followByVostaId: to('/user/followByVostaId'),
  unfollowByVostaId: to('/user/unFollowByVostaId'),
  setRemark: to('/user/nicknameRemark/setNicknameRemark'),
};

const BAN = '/user/superAdmin/banUser';
export const SUPER_ADMIN = {
  getSuperAdminInfo: to<{ accountId?: Id; type: number }>('/user/superAdmin/getSuperAdminInfo'),
  banPvtChat: to<{ accountId?: Id }>(BAN, { banType: 0 }),
  banCommunity: to<{ accountId?: Id }>(BAN, { banType: 1 }),
  banParty: to<{ accountId?: Id }>('/game/user/banParty'),
  banUser: to<{ accountId?: Id }>('/user/superAdmin/banUserAndDevice'),
};

export const USER_TAGS = { receiveList: askWhole('/user/fingTagTypeAndTags') };

/** A user as `getUserInfo` describes them; to themselves also with what waits in their personal centre. */
export interface UserInfo extends RecordOf<'IUserInfoGet'> {
  grade?: number;
  userInfo?: RecordOf<'IAccountInfo'>;
}
export const ACCOUNT_PAGES = {
  giveUserInfo: older('/user/login/user'),
  exit: older('/user/login/exit'),
  getUserInfo: older('/user/userInfo/get'),
  getUserInfoByAppId: older('/user/login/byAppId'),
  vostaIdUserInfo: older('/user/normalUserInfo/get'),
  getUserLocation: older('/user/ip/ipInfo'),
  updateUserBuyInfo: older('/user/updateUserBuyInfo'),
  checkNickName: older('/user/nickname/check'),
  updateUserBackground: older('/user/update/user/background'),
  userInfoExt: older('/user/userInfo/ext'),
  upDateUserInfo: older('/user/info/update'),
  getUserDefaultNickName: older('/user/getUserDefaultNickName'),
  configPrivacy: older('/user/config/privacy'),
};

/** The faces on the login page. */
export const LOGIN_FACES = older('/user/getUserImages');
