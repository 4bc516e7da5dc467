import { ACCOUNT_REFUSAL } from '../../../data/config/accountRefusals';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { StartError } from '../../../model/account/login/proof';
import { logins } from '../../../model/account/login/requests';
import { CommCacheKey } from '../../../model/storage/keys';
import { handOverLogin } from '../login';
import { askToReconnect } from './notConnected';

const REFUSALS: readonly unknown[] = [CFG_ID.c_msgCode.NEED_LOGIN, ...Object.values(ACCOUNT_REFUSAL)];

/**
 * Logs in with the stored token of the last login, if it is still valid. Without a refusal, whatever a failing server has
 * answered, the user needs a connection, not a new login.
 */
export async function loginWithToken(refuse: () => void): Promise<void> {
  const giveUp = (answer?: unknown): void => {
    if (REFUSALS.includes(ke.OBJ.getValue(answer, 'status'))) refuse();
    // The dialog about the failed start says more.
    else if (answer instanceof StartError) G.NativeUtil.closePage();
    else askToReconnect();
  };
  const token = await G.LocalStorage.getItem(CommCacheKey.TOKEN);
  if (!token) return refuse();
  logins.tokenCheck(token, (_error, reply) => {
    if (reply?.status === 0 && !ke.OBJ.isEmpty(reply.data)) handOverLogin(reply.data ?? {}, '', giveUp);
    else giveUp(reply);
  });
}
