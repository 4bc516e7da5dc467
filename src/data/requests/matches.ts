import { type Id, paid, to } from './request';

interface Preferences {
  /** 1 men, 2 women, 3 everybody. */
  likeType?: number;
  starrySkyLikeType?: number;
  expandWallLikeType?: number;
  /** "noLimit" or a language. */
  likeLangType?: string;
}
export const MATCHES = {
  saveMatchLikeType: to<Preferences>('/user/chatMatch/save/likeType'),
  chatPageDataCollection: to<{ chatAccountId?: Id }>('/user/chatData/Collection'),
  /** Uses up one of the day's matches. */
  findMatch: paid<{ likeType?: number; matchCount: number }>('/user/chatMatch/update/match'),
  // For code outside this repository
  saveMessage: to('/user/chatMatch/save/messageCount'),
};
/** People to play and chat with, and how many matches are left today. */
export const PEOPLE_TO_MEET = {
  friends: to('/user/userFriends'),
  players: to('/game/user/playTogether'),
  forChat: to('/user/chatPageDrainage'),
  matchesLeft: to('/user/chatMatch/search/matchCount'),
};
