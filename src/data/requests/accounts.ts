import type { GameChecks } from '../config/partnerGame';
import type { RecordOf } from '../records';
import { about, ask, askWhole, type Id, paid, to } from './request';

interface Identity {
  credentialsNumber?: string;
  realName?: string;
}
export const ACCOUNT = {
  syscUserInfo: ask('/user/syscUserInfoEdit/common'),
  getFollowInfoByVostaIds: to<ByVostaIds>('/user/getFollowInfoByVostaIds'),
  setUserPosition: to('/user/setUserPosition'),
  // A paid request, since it has used up one of the day's few face checks.
  setUserRealName: paid<Identity>('/user/info/saveUserRealName', { credentialsType: 1 }),
  userRealNameAuthentication: paid<{ info: string }>('/user/userRealNameAuthentication'),
  checkUserRealName: to<Identity>('/user/info/checkUserRealName', { credentialsType: 1 }),
  incrementUserRealNameTimesToday: ask('/user/info/incrementUserAuthRealNameTimesToday'),
  setThirdPartyPlatforms: about(
    () => 'payout account',
    to<{ account: string; isBind: number }>('/user/info/saveThirdPartyPlatform', { platform: 2 }),
  ),
  userJoinOrg: paid<{ orgId?: Id }>('/user/org/userJoinOrg'),
  /** Changes the user's switches, by name. */
  userUpdateConfig: to<Readonly<Record<string, number>>>('/user/config/privacy/update'),
  setLastVersion: to<{ type: number; packageChannelName?: string }>('/user/login/checkLastVersion'),
};

export interface Follow {
  followedUserId?: Id;
  status?: number;
  sceneType?: number;
}
export interface ByVostaIds {
  targetVostaIdList: readonly Id[];
}
/** What users enter about themselves. */
export interface ProfileChanges {
  nickname?: string;
  sex?: number;
  birthday?: string;
  signature?: string;
  province?: string;
  city?: string;
  headImage?: string;
  headFrame?: string;
  background?: string;
  userTagIdList?: readonly (Id | undefined)[];
  /** Without an address it removes the last recording. */
  voiceSign?: { voiceUrl?: string | null; timeLength?: number; voiceImg?: string | null };
  /** Sent by the page on which a new user completes the profile. */
  needAddGoldCoin?: number;
  accountId?: Id;
}
const whom = ({ followedUserId }: Follow): string => `follow ${followedUserId}`;
/** People's profiles, and following them. */
export const PEOPLE = {
  details: to<{ userId: Id }>('/user/userInfo/get/common'),
  summary: to<{ userId: Id }>('/user/userInfo/simple/common'),
  update: to<ProfileChanges>('/user/info/update/common/new'),
  follow: about(whom, to<Follow>('/user/follow')),
  unfollow: about(whom, to<Follow>('/user/unFollow')),
  followByVostaId: to<ByVostaIds>('/user/followByVostaId'),
  unfollowByVostaId: to<ByVostaIds>('/user/unFollowByVostaId'),
  setRemark: to<{ accountId: Id; remarkName: string }>('/user/nicknameRemark/setNicknameRemark'),
};

const BAN = '/user/superAdmin/banUser';
export const SUPER_ADMIN = {
  getSuperAdminInfo: to<{ accountId?: Id; type: number }>('/user/superAdmin/getSuperAdminInfo'),
  banPvtChat: to<{ accountId?: Id; banType?: number }>(BAN, { banType: 0 }),
  banCommunity: to<{ accountId?: Id; banType?: number }>(BAN, { banType: 1 }),
  banParty: to<{ accountId?: Id }>('/game/user/banParty'),
  banUser: to<{ accountId?: Id }>('/user/superAdmin/banUserAndDevice'),
};

export const USER_TAGS = { receiveList: askWhole('/user/fingTagTypeAndTags') };

/** A user as `getUserInfo` describes them; to themselves also with what waits in their personal centre. */
export interface UserInfo extends RecordOf<'IUserInfoGet'> {
  grade?: number;
  userInfo?: RecordOf<'IAccountInfo'>;
}
/** The community's data about the user at the login, besides their account. */
export interface LoginInfo {
  headImage?: string;
  authRealNameSwitch?: readonly { mechanismOne?: number; mechanismTwo?: number }[];
  magameCommonSwitch?: GameChecks | 0;
  createPartyRoomHasPhoneNum?: number;
  createPartyRoomHasRealName?: number;
  shumeiOpen?: number;
  appSwitch?: string | number;
  openPosition?: string | number;
  isShowEarnings?: number;
  isShowWithdrawals?: number;
  isDeviceGreyList?: number;
}
/** The place of the user's IP address. */
export interface IpPlace {
  cityName?: string;
  countryName?: string;
  regionName?: string;
  latitude?: number;
  longitude?: number;
}
type Person = RecordOf<'IAccountInfo'>;
export const ACCOUNT_PAGES = {
  giveUserInfo: to<object, LoginInfo | undefined>('/user/login/user'),
  exit: to<object, unknown>('/user/login/exit'),
  getUserInfo: to<{ userId?: Id; accountId?: Id; isShowCenter?: number }, UserInfo>('/user/userInfo/get'),
  vostaIdUserInfo: to<{ vostaId: unknown }, Person>('/user/normalUserInfo/get'),
  getUserLocation: ask<IpPlace | undefined>('/user/ip/ipInfo'),
  checkNickName: to<{ nickname: string }, unknown>('/user/nickname/check'),
  userInfoExt: ask<{ postCount?: number }>('/user/userInfo/ext'),
  getUserDefaultNickName: to<{ sex?: number }, string>('/user/getUserDefaultNickName'),
  /** The user's switches by name. */
  configPrivacy: ask<Readonly<Record<string, number>>>('/user/config/privacy'),
  // For code outside this repository
  getUserInfoByAppId: ask<Person>('/user/login/byAppId'),
  updateUserBuyInfo: to<object, unknown>('/user/updateUserBuyInfo'),
  updateUserBackground: to<{ background: string }, unknown>('/user/update/user/background'),
  upDateUserInfo: to<{ nickname?: string }, unknown>('/user/info/update'),
};

/** The faces on the login page. */
export const LOGIN_FACES = to<{ unionIds: readonly string[] }, readonly { unionId: string; headImage: string }[]>(
  '/user/getUserImages',
);
