import { playerFields } from '../player';
import { $userInfo, type Options } from '../state';
import { type ReplyDone, TOOL } from '../TOOL';

/** An analytics event of the app, with the SDK's data about the player. */
export interface BiRecord extends Options {
  event?: string;
}

export function completeBI(options: Options): BiRecord {
  const { serverIndex, roleLevel } = $userInfo;
  return {
    ...options,
    _session1: TOOL.getSession1(),
    ...playerFields(),
    _server_index: serverIndex || 'unknown',
    ...(roleLevel && { _role_lvl: roleLevel }),
  };
}

export const postBI = (options: Options, done?: ReplyDone): void =>
  TOOL.newSend('clientSendBI', completeBI(options), done);
