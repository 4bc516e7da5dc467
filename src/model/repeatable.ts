import { PEOPLE } from '../data/requests/accounts';
import { ROOM, ROOM_ACTIONS, VISITS } from '../data/requests/parties';
import { POST_PAGES } from '../data/requests/posts';
import { TEENAGERS } from '../data/requests/teenagers';
import { G, ke } from '../framework';

/** These requests set a state instead of changing it, or only read it, so repeating them has no further effect. */
const NAMES_STATE: readonly string[] = [
  '/account/v3/token/verify',
  '/account/login/byAppId',
  POST_PAGES.editCollectPost.path,
  PEOPLE.follow.path,
  PEOPLE.unfollow.path,
  TEENAGERS.teenagerSwitch.path,
  TEENAGERS.changeValue.path,
  VISITS.leave.path,
  ROOM_ACTIONS.takeSeat.path,
  ROOM.updateMicDisable.path,
];
/** Whether the server recognises a repeated request by its id and answers it again without repeating the action. */
const isTakenOnce = (args: unknown): boolean =>
  !!ke.OBJ.getValue(args, 'onceId') && !!G.dataInfoCtrl?.data.commonSwitch?.takes_once;

/** Whether a request can safely be retried when its answer was lost. */
export const isRepeatable = (path: string, args?: unknown): boolean =>
  isTakenOnce(args) || NAMES_STATE.includes(`/${path}`.replace('//', '/'));

/** Delays before each retry after a lost answer. */
export const RETRY_DELAYS_MS = [500, 2000];
