import { G, ke } from '../framework';

/** These requests set a state instead of changing it, or only read it, so repeating them has no further effect. */
const NAMES_STATE: readonly string[] = [
  '/account/v3/token/verify',
  '/account/login/byAppId',
  '/post/userCollection/collection',
  '/user/follow',
  '/user/unFollow',
  '/user/teenager/switch',
  '/user/teenager/change/value',
  '/game/trtc/room/userLeaveRoom',
  '/game/trtc/room/setMicrophone/common',
  '/game/trtc/room/setLocalMicrophoneMute/common',
];
/** Whether the server recognises a repeated request by its id and answers it again without repeating the action. */
const isTakenOnce = (args: unknown): boolean =>
  !!ke.OBJ.getValue(args, 'onceId') && !!G.dataInfoCtrl?.data.commonSwitch?.takes_once;

/** Whether a request can safely be retried when its answer was lost. */
export const isRepeatable = (path: string, args?: unknown): boolean =>
  isTakenOnce(args) || NAMES_STATE.includes(`/${path}`.replace('//', '/'));

/** Delays before each retry after a lost answer. */
export const RETRY_DELAYS_MS = [500, 2000];
