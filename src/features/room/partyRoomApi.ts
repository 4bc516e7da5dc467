import { PEOPLE } from '../../data/requests/accounts';
import { CHAT_PAGES } from '../../data/requests/chats';
import { COMMON } from '../../data/requests/community';
import { MUSIC_PAGES, SONG_ACTIONS } from '../../data/requests/music';
import { PARTY_PAGES, VISITS } from '../../data/requests/parties';
import type { Id } from '../../model/ids';
import { getting, posting } from '../../model/rest/requests';
import { createUserSig, getPartyBlackList, searchMusicBgm, updatePartyBlack } from '../../model/rest/services';

/** Requests about parties for code outside this repository; pages take theirs from `model/rest/services`. */
export const partyRoomApi = {
  dismissRoom: (roomId: Id) => posting(PARTY_PAGES.dismissRoom)({ roomId }),
  dismissRoomUser: (roomId: Id, targetAccountId: Id) =>
    posting(PARTY_PAGES.dismissRoomUser)({ roomId, targetAccountId }),
  getPartyUserInfo: (targetAccountId: Id) => posting(PARTY_PAGES.getPartyUserInfo)({ targetAccountId }),
  doMicAction: posting(PARTY_PAGES.micOp),
  doMicMuteAction: posting(PARTY_PAGES.micMute),
  setLocalMic: (roomId: Id, microphoneStatus: number) => posting(PARTY_PAGES.setLocalMic)({ microphoneStatus, roomId }),
  updatePartyBlack,
  getPartyBlackList,
  getPartyAudiences: posting(PARTY_PAGES.partyAudiences),
  partyAnchorCloseInfo: (roomId: Id) => posting(PARTY_PAGES.partyAnchorCloseInfo, true)({ roomId }),
  partyCloseInfo: (roomId: Id) => getting(PARTY_PAGES.partyCloseInfo)({ roomId }),
  followVoiceParty: (roomId: Id, status: number) => posting(PARTY_PAGES.followParty)({ roomId, status }),
  unFollow: posting(PEOPLE.unfollow),
  getPartyPlayList: posting(PARTY_PAGES.partyPlayList),
  openPlay: posting(PARTY_PAGES.openPlay),
  updateRoomName: (roomId: Id, roomName: string) => posting(PARTY_PAGES.updateRoomName, true)({ roomId, roomName }),
  userLeaveRoom: (roomId: Id, type: number) => posting(VISITS.leave, true)({ roomId, type }),
  createUserSig,
  createRoomCheck: posting(PARTY_PAGES.createRoomCheck),
  searchMusicBgm,
  searchBgmKeyword: posting(MUSIC_PAGES.musicKeywordSearch),
  collectMusic: posting(MUSIC_PAGES.collectMusic),
  musicCollectedList: posting(MUSIC_PAGES.musicCollectedList),
  musicAddHistory: posting(SONG_ACTIONS.play),
  musicAddedHistoryList: posting(MUSIC_PAGES.musicAddedHistoryList),
  musicRecommendList: posting(MUSIC_PAGES.musicRecommendList),
  getUserPartyInfo: getting(PARTY_PAGES.userPartyInfo),
  getUserUid: (accountId: Id) => getting(CHAT_PAGES.getUserUid)({ accountId }),
  browsePartyTime: getting(COMMON.roomBrowseTime),
};
