import type { RecordOf } from '../records';
import { type Id, older, to } from './request';

export const MUSIC = {
  findPlayToken: to<{ roomId?: Id; musicId?: Id }>('/game/trtc/music/play/findPlayToken/common'),
  sendMessage: to<RecordOf<'IMusicPlayerInfo'>>('/game/trtc/music/send/message'),
};
export const SONG_ACTIONS = {
  collect: to('/game/trtc/music/collect/common'),
  play: to('/game/trtc/music/add/play/history'),
};
export const SONG_LISTS = {
  collected: to('/game/trtc/music/collect/list/common'),
  played: to('/game/trtc/music/play/history/list/common'),
  recommended: to('/game/trtc/music/recommend/list/common'),
  search: to('/game/trtc/music/search/common'),
  searchWords: to('/game/trtc/music/associated/word/common'),
};

/** For code outside this repository; paths without a reply of their own are answered like those above. */
export const MUSIC_PAGES = {
  musicSearch: older('/game/trtc/music/search'),
  musicKeywordSearch: older('/game/trtc/music/associated/word'),
  collectMusic: older('/game/trtc/music/collect'),
  musicCollectedList: older('/game/trtc/music/collect/list'),
  musicAddedHistoryList: older('/game/trtc/music/play/history/list'),
  musicRecommendList: older('/game/trtc/music/recommend/list'),
};
