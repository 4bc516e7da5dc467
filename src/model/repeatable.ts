import { VISITS } from '../data/requests/parties';
import { thingOf } from '../data/requests/request';
import { TEENAGERS } from '../data/requests/teenagers';
import { G, ke } from '../framework';

/**
 * These requests, and those that say what they are `about`, set a state instead of changing it, or only read it, so repeating
 * them has no further effect.
 */
const NAMES_STATE: readonly string[] = [
  '/account/v3/token/verify',
  '/account/login/byAppId',
  TEENAGERS.teenagerSwitch.path,
  TEENAGERS.changeValue.path,
  VISITS.leave.path,
];

/** Whether a request can safely be retried when its answer was lost. */
export function isRepeatable(path: string, args?: object): boolean {
  // The server recognises a repeated request by its id, and answers it again without repeating the action.
  if (ke.OBJ.getValue(args, 'onceId') && G.dataInfoCtrl?.data.commonSwitch?.takes_once) return true;
  return thingOf(path, args) !== undefined || NAMES_STATE.includes(`/${path}`.replace('//', '/'));
}

/** Delays before each retry after a lost answer. */
export const RETRY_DELAYS_MS = [500, 2000];
