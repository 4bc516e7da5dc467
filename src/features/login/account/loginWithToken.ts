import { G, ke } from '../../../framework';
import { CommCacheKey } from '../../../model/storage/keys';
import { handOverLogin } from '../login';
import { askToReconnect } from '../session/notConnected';
import { logins } from './requests';
import { isTold } from './send';

/**
 * Logs in with the stored token of the last login, if it is still valid. Without an answer nobody has refused it: the
 * user then needs a connection, not a new login.
 */
export async function loginWithToken(refuse: () => void): Promise<void> {
  const giveUp = (error?: unknown): void => (isTold(error) ? askToReconnect() : refuse());
  const token = await G.LocalStorage.getItem(CommCacheKey.TOKEN);
  if (!token) return refuse();
  logins.tokenCheck(token, (error, reply) => {
    if (reply?.status === 0 && !ke.OBJ.isEmpty(reply.data)) handOverLogin(reply.data ?? {}, '', giveUp);
    else giveUp(error);
  });
}
