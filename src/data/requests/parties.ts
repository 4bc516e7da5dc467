import { ask, type Id, older, once, paid, to, whole } from './request';

export interface Where {
  roomId?: Id;
  accountId?: Id;
  chatId?: string;
}
/** What the user enters for a party of their own. */
export interface NewRoom {
  accountId?: Id;
  name: string;
  countries?: string;
  type: number;
  cover?: string;
  bg?: Id | null;
  gameType?: number;
}
/** The party that the user looks for. */
export interface Match {
  name?: string;
  gameType?: number;
  countries?: string;
  accountId?: Id;
}
interface Guest {
  roomId?: Id;
  forbidAccountId?: Id;
}

export const ROOM = {
  updatePlayWay: once('/game/trtc/room/openPlay/common'),
  updateSeatEnable: once<{ targetAccountId?: Id | null; index: number; status: number | null }>(
    '/game/trtc/room/enableSeat/common',
  ),
  updateMicDisabledByOwner: once<{ accountId?: Id; status: number }>('/game/trtc/room/setMicrophoneStatus/common'),
  updateMicDisable: to<{ accountId?: Id; status: number; roomId?: Id }>(
    '/game/trtc/room/setLocalMicrophoneMute/common',
  ),
  refreshRoomInfo: to<{ roomId?: Id }>('/game/trtc/room/refreshRoomInfo/common'),
  updateRoomAnnounce: once<{ msg: string; showFlag: number }>('/game/trtc/room/updateAnnounce/common'),
  sendGuessMessage: to('/game/trtc/room/sendGuessMessage/common'),
  setRoomAdmin: once<{ accountId?: Id; checkHandle: number }>('/game/trtc/room/houseOwnerSetAdmin/common'),
  kickOutRoomUser: once<{ accountId?: Id; targetAccountId?: Id }>('/game/trtc/room/kickOutRoomUser/common'),
  clearRoomExcitingInfo: once<{ accountId?: Id; updateHandle: number }>('/game/trtc/room/clearRoomExcitingInfo/common'),
  switchGame: once<{ gameType?: number; oldGameType?: number }>('/game/sud/switchGame'),
  startGame: to('/game/sud/startGame'),
  startGameNotSendIm: to<{ gameTypeStatus: number; gameType?: number }>('/game/sud/startGame/v2'),
  /** The reply stores the game's login code in `sudCode` of `G.dataInfoCtrl`. */
  sudLoginCode: ask('/game/sudInfo/login'),
  syncRoomStatus: to<{ roomId?: Id; roomChatId?: Id; syscRoomTime?: Id }>('/game/trtc/room/syncRoomStatus'),
  // For code outside this repository
  updateName: to('/game/trtc/room/update/common'),
};
export const ROOM_ACTIONS = {
  takeSeat: to('/game/trtc/room/setMicrophone/common'),
  changeSettings: to('/game/trtc/room/updateSet/common'),
  /** For statistics only. */
  reportVisit: to('/game/ranking/list/data/collect'),
};

export const ROOMS = {
  enterCheck: to<Where>('/game/trtc/room/enterCheck/common'),
  forbidSpeak: once<Guest & { forbidTime: number; index?: number }>('/game/trtc/room/forbidSpeak'),
  relieveForbidSpeak: once<Guest>('/game/trtc/room/relieveForbidSpeak'),
  /** The answer says which rooms of a list are still open. */
  refreshRoomListInfo: to('/game/trtc/room/list/refresh/common'),
  // For code outside this repository
  receiveInitList: ask('/game/trtc/room/list/new/common/init'),
  collectMicNum: to('/game/sud/addMicNum'),
};
/** For code outside this repository */
export const ROOM_CHAT = { joinGChat: to('/game/trtc/room/gChat'), roomChat: to('/game/trtc/room/chat/common') };

/** How the user gets into a party and out again. */
export const VISITS = {
  enter: to<Where>('/game/trtc/room/enter/common'),
  create: to<NewRoom>('/game/trtc/room/create/common'),
  match: to<Match>('/game/sud/matchParty'),
  leave: to<Where>('/game/trtc/room/userLeaveRoom'),
  checkCreation: to('/game/trtc/room/createRoomCheck/common'),
  current: to('/game/trtc/room/getUserRoomStatus'),
  summary: to('/game/trtc/room/getRoomReceivedGift/common'),
};
export const ROOM_LISTS = {
  first: to('/game/trtc/room/list/init/common'),
  parties: to('/game/trtc/room/list/pageRefresh/common'),
  followed: to('/game/trtc/room/roomFollowList/common'),
};

export const ROOM_CARDS = { receiveList: whole('/game/trtc/room/listNew/common') };
export const PLAY_WAYS = { receiveList: whole('/game/trtc/roomClassification/list/common') };
export const BLACKLIST = {
  receiveList: whole<{ roomId?: Id }>('/game/trtc/roomBlack/getBlackList/common'),
  updateBlackList: once<{ roomId?: Id; targetAccountId?: Id; type: number }>('/game/trtc/roomBlack/updateBlack/common'),
};
export const ROOM_VIEWS = { initDetail: to<{ roomId?: Id }>('/game/trtc/room/cumulativeView/common') };
export const OWN_ROOM = { init: to('/game/trtc/room/getUserRoomInfo/common') };
export const ROOM_GUEST = { initDetail: to<{ targetAccountId?: Id }>('/game/trtc/room/getUserInfo/common') };
/** Where the check of a picture for the party stands. */
export const ROOM_PICTURE = to('/game/trtc/room/imageAud/common');
/** The details of an event for parties. */
export const PARTY_EVENT = to('/post/active/detail');

interface Purchase {
  roomId: null;
  specification?: number;
  num: number;
  id?: Id;
}
export const BACKGROUND_SHOP = {
  // Not `askWhole`: a list from before a purchase would replace the purchased one.
  receiveList: ask('/mall/game/room/bgList/common'),
  buyBg: paid<Purchase>('/mall/shop/buyGood'),
};

/** A party and the user who is in it, as `getUserRoomInfo` finds them. */
export interface PartyOfUser {
  accountId: Id;
  roomId: Id;
  name?: string;
  gameType?: number;
}
export const PARTY_PAGES = {
  gameSearch: older('/game/trtc/room/search'),
  recommendList: older('/game/trtc/room/recommend/room/list'),
  getUserRoomInfo: older('/game/user/room/info/list'),
  getChatBanStatus: older('/game/trtc/room/queryForbidSpeak'),
  createUserSig: older('/game/trtc/createUserSig'),
  // For code outside this repository; paths without a reply of their own are answered like those above.
  voiceChatroomCreate: older('/game/trtc/room/create'),
  voiceChatroomDetail: older('/game/trtc/room/detail'),
  addChatRoomGroup: older('/game/trtc/room/addChatRoomGroup'),
  partyGameTypeList: older('/game/trtc/roomClassification/list'),
  partyPlayList: older('/game/trtc/roomClassification/list'),
  partyList: older('/game/trtc/room/list'),
  attentionList: older('/game/trtc/room/roomFollowList'),
  dismissRoom: older('/game/trtc/room/createDismissRoom'),
  dismissRoomUser: older('/game/trtc/room/createRemoveUser'),
  getPartyUserInfo: older('/game/trtc/room/getUserInfo'),
  micOp: older('/game/trtc/room/setMicrophone'),
  micMute: older('/game/trtc/room/setMicrophoneStatus'),
  setLocalMic: older('/game/trtc/room/setLocalMicrophoneMute'),
  updateBlack: older('/game/trtc/roomBlack/updateBlack'),
  blackList: older('/game/trtc/roomBlack/getBlackList'),
  partyAudiences: older('/game/trtc/room/getUserList'),
  partyAnchorCloseInfo: older('/game/trtc/room/getRoomReceivedGift'),
  partyCloseInfo: older('/game/trtc/room/cumulativeView'),
  followParty: older('/game/trtc/room/updateRoomFollow'),
  openPlay: older('/game/trtc/room/openPlay'),
  updateRoomName: older('/game/trtc/room/update'),
  createRoomCheck: older('/game/trtc/room/createRoomCheck'),
  userPartyInfo: older('/game/trtc/room/getUserRoomInfo'),
  postToVoiceRoom: older('/game/trtc/room/detailCheck'),
};
