import { G, ke } from '../../../framework';
import { CommCacheKey } from '../../../model/storage/keys';
import { handOverLogin } from './handOver';
import { logins } from './requests';

/** Logs in with the stored token of the last login, if it is still valid. */
export async function loginWithToken(refuse: () => void): Promise<void> {
  const token = await G.LocalStorage.getItem(CommCacheKey.TOKEN);
  if (!token) return refuse();
  logins.tokenCheck(token, (_error, reply) => {
    if (reply?.status === 0 && !ke.OBJ.isEmpty(reply.data)) handOverLogin(reply.data ?? {}, '', refuse);
    else refuse();
  });
}
