/** These name the state that the user wants: said twice they change nothing more. */
const NAMES_STATE: readonly string[] = [
  '/post/like/common',
  '/post/userCollection/collection',
  '/post/plaza/gambit/follow',
  '/user/follow',
  '/user/unFollow',
  '/game/trtc/room/userLeaveRoom',
  '/game/trtc/room/setMicrophone/common',
  '/game/trtc/room/setLocalMicrophoneMute/common',
];
/** Whether a request can be sent again when its answer was lost. */
export const isRepeatable = (path: string): boolean => NAMES_STATE.includes(`/${path}`.replace('//', '/'));

/** How long after a lost answer it is asked for again. */
export const AGAIN_MS = [500, 2000];
