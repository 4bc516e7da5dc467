import type { Id } from '../../model/ids';
import { Api } from '../../model/rest/endpoints';
import { getting, posting } from '../../model/rest/requests';
import { createUserSig, getPartyBlackList, searchMusicBgm, updatePartyBlack } from '../../model/rest/services';

const dismissRoom = posting(Api.dismissRoom);
const dismissRoomUser = posting(Api.dismissRoomUser);
const getPartyUserInfo = posting(Api.getPartyUserInfo);
const setLocalMic = posting(Api.setLocalMic);
const partyAnchorCloseInfo = posting(Api.partyAnchorCloseInfo, true);
const partyCloseInfo = getting(Api.partyCloseInfo);
const followParty = posting(Api.followParty);
const updateRoomName = posting(Api.updateRoomName, true);
const userLeaveRoom = posting(Api.userLeaveRoom, true);
const getUserUid = getting(Api.getUserUid);

/** Requests about parties for code outside this repository; pages take theirs from `model/rest/services`. */
export const partyRoomApi = {
  dismissRoom: <Data>(roomId: Id) => dismissRoom<Data>({ roomId }),
  dismissRoomUser: <Data>(roomId: Id, targetAccountId: Id) => dismissRoomUser<Data>({ roomId, targetAccountId }),
  getPartyUserInfo: <Data>(targetAccountId: Id) => getPartyUserInfo<Data>({ targetAccountId }),
  doMicAction: posting(Api.micOp),
  doMicMuteAction: posting(Api.micMute),
  setLocalMic: <Data>(roomId: Id, microphoneStatus: number) => setLocalMic<Data>({ microphoneStatus, roomId }),
  updatePartyBlack,
  getPartyBlackList,
  getPartyAudiences: posting(Api.partyAudiences),
  partyAnchorCloseInfo: <Data>(roomId: Id) => partyAnchorCloseInfo<Data>({ roomId }),
  partyCloseInfo: <Data>(roomId: Id) => partyCloseInfo<Data>({ roomId }),
  followVoiceParty: <Data>(roomId: Id, status: number) => followParty<Data>({ roomId, status }),
  unFollow: posting(Api.unFollow),
  getPartyPlayList: posting(Api.partyPlayList),
  openPlay: posting(Api.openPlay),
  updateRoomName: <Data>(roomId: Id, roomName: string) => updateRoomName<Data>({ roomId, roomName }),
  userLeaveRoom: <Data>(roomId: Id, type: number) => userLeaveRoom<Data>({ roomId, type }),
  createUserSig,
  createRoomCheck: posting(Api.createRoomCheck),
  searchMusicBgm,
  searchBgmKeyword: posting(Api.musicKeywordSearch),
  collectMusic: posting(Api.collectMusic),
  musicCollectedList: posting(Api.musicCollectedList),
  musicAddHistory: posting(Api.musicAddHistory),
  musicAddedHistoryList: posting(Api.musicAddedHistoryList),
  musicRecommendList: posting(Api.musicRecommendList),
  getUserPartyInfo: getting(Api.userPartyInfo),
  getUserUid: <Data>(accountId: Id) => getUserUid<Data>({ accountId }),
  browsePartyTime: getting(Api.browsePartyTime),
};
