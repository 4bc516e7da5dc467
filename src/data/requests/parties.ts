import type { RecordOf } from '../records';
import { about, ask, type Id, once, type Page, paid, to, whole } from './request';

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
  /** Opened for one friend, whom the app invites by a message. */
  isForFriend?: boolean;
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

/** What the party is about. */
interface PlayWay {
  /** 0 removes it. */
  enableStatus: number;
  id?: Id;
  name?: string;
  desc?: string;
  bg?: string;
  type?: number;
}
/** A page of the party list (filtered by game) or of the followed rooms (filtered by whether they are open). */
export interface RoomPage extends Partial<Page> {
  type: string;
  classificationId?: Id;
  status?: Id;
  searchLang?: string;
}
interface OfMember {
  accountId?: Id;
  roomId?: Id;
}
export const ROOM = {
  updatePlayWay: once<PlayWay>('/game/trtc/room/openPlay/common'),
  updateSeatEnable: once<{ targetAccountId?: Id | null; index: number; status: number | null }>(
    '/game/trtc/room/enableSeat/common',
  ),
  updateMicDisabledByOwner: about(
    ({ roomId, accountId }) => `mute ${roomId} ${accountId}`,
    once<OfMember & { status: number }>('/game/trtc/room/setMicrophoneStatus/common'),
  ),
  updateMicDisable: about(
    ({ roomId }) => `microphone ${roomId}`,
    once<OfMember & { status: number }>('/game/trtc/room/setLocalMicrophoneMute/common'),
  ),
  refreshRoomInfo: to<{ roomId?: Id }>('/game/trtc/room/refreshRoomInfo/common'),
  updateRoomAnnounce: once<{ msg: string; showFlag: number }>('/game/trtc/room/updateAnnounce/common'),
  sendGuessMessage: to('/game/trtc/room/sendGuessMessage/common'),
  setRoomAdmin: once<{ accountId?: Id; checkHandle: number }>('/game/trtc/room/houseOwnerSetAdmin/common'),
  kickOutRoomUser: once<{ accountId?: Id; targetAccountId?: Id }>('/game/trtc/room/kickOutRoomUser/common'),
  clearRoomExcitingInfo: once<{ accountId?: Id; updateHandle: number }>('/game/trtc/room/clearRoomExcitingInfo/common'),
  switchGame: once<{ gameType?: number; oldGameType?: number }>('/game/sud/switchGame'),
  startGame: to<{ gameTypeStatus?: number; gameType?: number }>('/game/sud/startGame'),
  startGameNotSendIm: to<{ gameTypeStatus: number; gameType?: number }>('/game/sud/startGame/v2'),
  /** The reply stores the game's login code in `sudCode` of `G.dataInfoCtrl`. */
  sudLoginCode: ask('/game/sudInfo/login'),
  syncRoomStatus: to<{ roomId?: Id; roomChatId?: Id; syscRoomTime?: Id }>('/game/trtc/room/syncRoomStatus'),
  // For code outside this repository
  updateName: to<{ name?: string }>('/game/trtc/room/update/common'),
};
export const ROOM_ACTIONS = {
  takeSeat: about(
    ({ roomId, accountId }) => `seat ${roomId} ${accountId}`,
    once<OfMember & { index?: number; type: number }>('/game/trtc/room/setMicrophone/common'),
  ),
  changeSettings: once<{ roomName?: string; cover?: string; bg?: Id | null }>('/game/trtc/room/updateSet/common'),
  /** For statistics only. */
  reportVisit: to<{ type: number; accountId?: Id; realId?: Id }>('/game/ranking/list/data/collect'),
};

export const ROOMS = {
  enterCheck: to<Where>('/game/trtc/room/enterCheck/common'),
  forbidSpeak: once<Guest & { forbidTime: number; index?: number }>('/game/trtc/room/forbidSpeak'),
  relieveForbidSpeak: once<Guest>('/game/trtc/room/relieveForbidSpeak'),
  /** The answer says which rooms of a list are still open. */
  refreshRoomListInfo: to<{ allRoomIdsMap: Readonly<Record<string, readonly Id[]>> }>(
    '/game/trtc/room/list/refresh/common',
  ),
  // For code outside this repository
  receiveInitList: ask('/game/trtc/room/list/new/common/init'),
  collectMicNum: to('/game/sud/addMicNum'),
};
/** For code outside this repository */
export const ROOM_CHAT = { joinGChat: to('/game/trtc/room/gChat'), roomChat: to('/game/trtc/room/chat/common') };

/** How the user gets into a party and out again. The server may have moved the user although the answer was lost. */
export const VISITS = {
  enter: once<Where>('/game/trtc/room/enter/common'),
  create: once<NewRoom>('/game/trtc/room/create/common'),
  match: once<Match>('/game/sud/matchParty'),
  leave: to<Where & { type?: number }>('/game/trtc/room/userLeaveRoom'),
  checkCreation: to('/game/trtc/room/createRoomCheck/common'),
  current: to<{ syscRoomTime?: Id }>('/game/trtc/room/getUserRoomStatus'),
  summary: to<{ roomId?: Id }>('/game/trtc/room/getRoomReceivedGift/common'),
};
export const ROOM_LISTS = {
  first: to('/game/trtc/room/list/init/common'),
  parties: to<RoomPage>('/game/trtc/room/list/pageRefresh/common'),
  followed: to<RoomPage>('/game/trtc/room/roomFollowList/common'),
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
export const ROOM_PICTURE = to<{ type: number }>('/game/trtc/room/imageAud/common');
/** The details of an event for parties. */
export const PARTY_EVENT = to<{ activeType?: number; activeId?: Id }>('/post/active/detail');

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

/** A party in searches, or a room of the partner game. */
export interface FoundRoom {
  id: Id;
  name: string;
  code?: Id;
  /** The part of the name that matches. */
  highLightName?: string;
  /** 0 a party, 1 a room of the partner game. */
  roomType?: number;
  createAccountId?: Id;
  createNickname?: string;
  nickname?: string;
  cover?: string;
  headImage?: string;
  createHeadImage?: string;
  sex?: number;
  lang?: string;
  classificationName?: string;
  classificationId?: Id;
  gameType?: number;
  roomUserNum?: number;
  playType?: number;
  customFlag?: number;
  roomCustomPlayDto?: { name?: string };
  jumpId?: Id;
  gameLvl?: number;
  /** For game rooms: 2 with voice chat. */
  type?: number;
  maxUserCount?: number;
  status?: number;
}
/** A party and the user who is in it, as `getUserRoomInfo` finds them. */
export interface PartyOfUser extends FoundRoom {
  accountId: Id;
  roomId: Id;
}
/** A user who may no longer enter. */
export interface Barred extends RecordOf<'IAccountInfo'> {
  accountId: Id;
}
interface OfRoom {
  roomId?: Id;
}
/** Whether somebody may speak, and for how long they may not. */
export interface Silence {
  isForbid?: number;
  forbidTime?: number;
}
/** Authorises a user at the voice server; a new one is requested for each entry. */
export interface VoiceSignature {
  userSig: string;
  privateMapKey?: string;
}
export const PARTY_PAGES = {
  gameSearch: to<Page & { value: string }, readonly FoundRoom[]>('/game/trtc/room/search'),
  recommendList: to<Page, readonly FoundRoom[]>('/game/trtc/room/recommend/room/list'),
  getUserRoomInfo: to<{ accountIds: readonly (Id | undefined)[] }, readonly PartyOfUser[]>('/game/user/room/info/list'),
  getChatBanStatus: to<Guest, Silence>('/game/trtc/room/queryForbidSpeak'),
  createUserSig: to<object, VoiceSignature>('/game/trtc/createUserSig'),
  updateBlack: to<OfRoom & { targetAccountId?: Id; type?: number }>('/game/trtc/roomBlack/updateBlack'),
  blackList: to<Page & OfRoom, readonly Barred[]>('/game/trtc/roomBlack/getBlackList'),
  // For code outside this repository; paths without a reply of their own are answered like those above.
  voiceChatroomCreate: to('/game/trtc/room/create'),
  voiceChatroomDetail: to<Partial<Page> & OfRoom, unknown>('/game/trtc/room/detail'),
  addChatRoomGroup: to<object, unknown>('/game/trtc/room/addChatRoomGroup'),
  partyGameTypeList: to('/game/trtc/roomClassification/list'),
  partyPlayList: to('/game/trtc/roomClassification/list'),
  partyList: to<Partial<Page> & OfRoom, unknown>('/game/trtc/room/list'),
  attentionList: to('/game/trtc/room/roomFollowList'),
  dismissRoom: to<OfRoom, unknown>('/game/trtc/room/createDismissRoom'),
  dismissRoomUser: to<OfRoom & { targetAccountId?: Id }, unknown>('/game/trtc/room/createRemoveUser'),
  getPartyUserInfo: to<{ targetAccountId?: Id }>('/game/trtc/room/getUserInfo'),
  micOp: to('/game/trtc/room/setMicrophone'),
  micMute: to('/game/trtc/room/setMicrophoneStatus'),
  setLocalMic: to<OfRoom & { microphoneStatus: number }>('/game/trtc/room/setLocalMicrophoneMute'),
  partyAudiences: to<Partial<Page> & OfRoom, unknown>('/game/trtc/room/getUserList'),
  partyAnchorCloseInfo: to<OfRoom>('/game/trtc/room/getRoomReceivedGift'),
  partyCloseInfo: to<OfRoom>('/game/trtc/room/cumulativeView'),
  followParty: to<OfRoom & { status?: number }, unknown>('/game/trtc/room/updateRoomFollow'),
  openPlay: to('/game/trtc/room/openPlay'),
  updateRoomName: to<OfRoom & { roomName: string }>('/game/trtc/room/update'),
  createRoomCheck: to('/game/trtc/room/createRoomCheck'),
  userPartyInfo: to('/game/trtc/room/getUserRoomInfo'),
  postToVoiceRoom: to<OfRoom, unknown>('/game/trtc/room/detailCheck'),
};
