import { ACCOUNT, ACCOUNT_PAGES, PEOPLE } from '../../data/requests/accounts';
import { CHAT_PAGES } from '../../data/requests/chats';
import { CIRCLE_PAGES, GAME_CIRCLE_PAGES, TOPIC_PAGES } from '../../data/requests/circles';
import { CHECKS, COMMON, COMMUNITY_PAGES, FILE_PAGES } from '../../data/requests/community';
import { FRIEND_PAGES } from '../../data/requests/friends';
import { GAME_PAGES, PARTNER_GAME_SHOP } from '../../data/requests/games';
import { GIFT_PAGES, GIFT_WALL, GIFT_WALL_DETAIL, GIFTS } from '../../data/requests/gifts';
import { MUSIC_PAGES, SONG_ACTIONS } from '../../data/requests/music';
import { NOTICE_PAGES } from '../../data/requests/notices';
import { PARTY_PAGES, ROOMS, VISITS } from '../../data/requests/parties';
import { FEED_PAGES, POST_PAGES, POSTS } from '../../data/requests/posts';
import { RANKING_PAGES } from '../../data/requests/rankings';
import type { Request } from '../../data/requests/request';
import { SEARCH_PAGES } from '../../data/requests/search';
import { WALLET_PAGES } from '../../data/requests/wallet';
import { G, ke } from '../../framework';

const at = (host: string | undefined): string => `${G.httpScheme}://${host}`;

/** The current server addresses: area and environment may change after the start. */
export const getApiBase = () => ({
  baseUrl: at(ke.PROJ.host),
  gameBaseUrl: at(G.sdkCfg.host_ac),
  sdkBaseUrl: at(G.sdkCfg.host),
  smBaseUrl: ke.PROJ.smSdkCfg?.url,
});
export const getApi = (path: string): string => getApiBase().baseUrl + path;
export const getGameApi = (path: string): string => getApiBase().gameBaseUrl + path;
export const getSdkApi = (path: string): string => getApiBase().sdkBaseUrl + path;

const pathsOf = <Rows extends Readonly<Record<string, Request>>>(rows: Rows) =>
  Object.fromEntries(Object.entries(rows).map(([name, { path }]) => [name, path])) as {
    readonly [Name in keyof Rows]: string;
  };

/** The requests by the names under which code outside this repository knows them; new ones don't belong here. */
export const ROWS = {
  ...ACCOUNT_PAGES,
  ...CHAT_PAGES,
  ...CIRCLE_PAGES,
  ...COMMUNITY_PAGES,
  ...FEED_PAGES,
  ...FILE_PAGES,
  ...FRIEND_PAGES,
  ...GAME_CIRCLE_PAGES,
  ...GAME_PAGES,
  ...GIFT_PAGES,
  ...MUSIC_PAGES,
  ...NOTICE_PAGES,
  ...PARTY_PAGES,
  ...POST_PAGES,
  ...RANKING_PAGES,
  ...SEARCH_PAGES,
  ...TOPIC_PAGES,
  ...WALLET_PAGES,
  // Controllers send these, too.
  follow: PEOPLE.follow,
  unFollow: PEOPLE.unfollow,
  updateConfigPrivacy: ACCOUNT.userUpdateConfig,
  partytMsgSensitive: CHECKS.partyWords,
  postForwardCreate: POSTS.createForwardPost,
  postLikeCommon: POSTS.postLike,
  userLeaveRoom: VISITS.leave,
  setChatBan: ROOMS.forbidSpeak,
  browsePartyTime: COMMON.roomBrowseTime,
  musicAddHistory: SONG_ACTIONS.play,
  gamePay: PARTNER_GAME_SHOP.MARecharge,
  rewardPost: GIFTS.tipSave,
  walllist: GIFT_WALL.receive,
  giftDetail: GIFT_WALL_DETAIL.receive,
};

/** Their paths. Some entries belong to the account server, and three are functions. */
export const Api = {
  uploadUserImage: () => getGameApi('/user/image/upload'),
  addUserDevice: () => getGameApi('/user/device/add'),
  gameHost: () => getApiBase().gameBaseUrl,
  BindStatu: '/user/reset/sense',
  ...pathsOf(ROWS),
};
