import { ask, type Id, type Page, paid, to } from './request';

export const GAME_ROOM = {
  /** 0 mute, 1 unmute, 2 mute all others, 3 unmute all others. */
  microphoneControl: to<{ type: number }>('/game/game/gameRoom/microphoneControl/common'),
};
export const GAME_ROOMS = {
  enterRoomCheck: to<{ groupId?: Id }>('/game/game/gameRoom/enterCheck/common'),
  /** The reply stores today's remaining seconds in `antiAddictionTime` of `G.dataInfoCtrl`. */
  getAntiAddictionTime: ask('/game/game/gameRoom/getAntiAddictionTime/common'),
};
/** How the user gets into the room of a game and out again. */
export const GAME_VISITS = {
  enter: to<{ groupId?: Id }>('/game/game/gameRoom/enter/common'),
  leave: to('/game/game/gameRoom/leave/common'),
};

export const PARTNER_GAMES = { receiveList: to<{ appId: Id }>('/game/ma/findByAppId') };
export const PARTNER_GAME_SHOP = {
  MARecharge: paid<{ appId?: Id; orderNo: string; gradeId?: Id }>('/game/ma/game/recharge'),
};
export interface GamePage extends Partial<Page> {
  appId?: Id;
  lang?: string;
  /** The rooms that the phone already shows. */
  roomIdList?: readonly Id[];
}
/** One page of the games. */
export const GAME_LIST = to<GamePage>('/game/ma/game/list/common');

/** A kind of messages from a game. */
export interface GameMessageKind {
  templateId: Id;
  title: string;
  /** 1 if the user wants them. */
  status: number;
}
export const GAME_PAGES = {
  userGameBehavior: to<{ gameStatus?: number }, unknown>('/game/ma/userGameBehavior'),
  gameSubList: to<{ templateIds?: readonly Id[]; lang?: string }, readonly GameMessageKind[]>(
    '/game/ma/game/getGameHelperTemplate',
  ),
  gamePayList: to<{ appId?: Id }, readonly { gradeId: Id; number: number }[]>('/game/ma/game/rechargePrice/list'),
  // For code outside this repository
  getGameRoomInfo: to<object, unknown>('/game/game/gameRoom/listGameBehavior'),
};
