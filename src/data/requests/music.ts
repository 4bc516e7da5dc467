import type { RecordOf } from '../records';
import { type Id, type Page, to } from './request';

export const MUSIC = {
  findPlayToken: to<{ roomId?: Id; musicId?: Id }>('/game/trtc/music/play/findPlayToken/common'),
  sendMessage: to<RecordOf<'IMusicPlayerInfo'>>('/game/trtc/music/send/message'),
};
/** A song, and what has been done to it. */
export interface SongDeed extends RecordOf<'IMusicPlayerInfo'> {
  /** 1 takes it out of the party's list. */
  isDelete?: number;
  [detail: string]: unknown;
}
export const SONG_ACTIONS = {
  collect: to<SongDeed>('/game/trtc/music/collect/common'),
  play: to<SongDeed>('/game/trtc/music/add/play/history'),
};
export interface SongPage extends Partial<Page> {
  roomId?: Id;
  scrollToken?: string;
  keyword?: string;
}
export const SONG_LISTS = {
  collected: to<SongPage>('/game/trtc/music/collect/list/common'),
  played: to<SongPage>('/game/trtc/music/play/history/list/common'),
  recommended: to<SongPage>('/game/trtc/music/recommend/list/common'),
  search: to<SongPage>('/game/trtc/music/search/common'),
  searchWords: to<SongPage>('/game/trtc/music/associated/word/common'),
};

/** A song with its words. */
export interface SongWithLyric extends RecordOf<'IMusicInfo'> {
  lyric?: string;
}
export const MUSIC_PAGES = {
  musicSearch: to<{ keyword?: string }, readonly SongWithLyric[]>('/game/trtc/music/search'),
  // For code outside this repository; paths without a reply of their own are answered like those above.
  musicKeywordSearch: to('/game/trtc/music/associated/word'),
  collectMusic: to('/game/trtc/music/collect'),
  musicCollectedList: to('/game/trtc/music/collect/list'),
  musicAddedHistoryList: to('/game/trtc/music/play/history/list'),
  musicRecommendList: to('/game/trtc/music/recommend/list'),
};
