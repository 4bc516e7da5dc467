import { G, ke } from '../../../framework';
import { handOverLogin } from './handOver';
import { logins } from './requests';

/** Lets the user in with the login of last time, if it still holds. */
export async function enterAgain(refuse: () => void): Promise<void> {
  const token = await G.LocalStorage.getItem(G.CommCacheKey.TOKEN);
  if (!token) return refuse();
  logins.tokenCheck(token, (_error, reply) => {
    if (reply?.status === 0 && !ke.OBJ.isEmpty(reply.data)) handOverLogin(reply.data ?? {}, '', refuse);
    else refuse();
  });
}
