import type { ServerUser } from '../../../framework/requests/account';
import { accountHistory } from '../../../model/account/history';
import { type AccountReply, language, phone } from '../../../model/account/server';
import type { KnownAccount } from '../../../model/globals';
import { gameApi } from './base';
import { bindingRequests } from './binding';
import { getNetData, type Tell } from './client';
import { unusedRequests } from './unusedRequests';

interface NewAccount {
  username: string;
  /** Encoded for sending. */
  password: string;
}
interface AccountChanges {
  newUsername?: string;
  newPassword?: string;
  newUnionId?: string;
  newHeadImg?: string;
}

/** Requests to the account server about the user's own account. */
export const userApi = {
  ...gameApi,
  ...unusedRequests,

  getUserInfo: (): Promise<AccountReply<ServerUser>> =>
    getNetData('/user/info/get', { lang: language() }).catch(() => ({ status: 1 })),
  userSignIn: ({ username: name, password: value }: NewAccount, tell?: Tell) =>
    getNetData('/account/register/username/v2', { name, value, ...phone() }, tell),
  setAccount(account: NewAccount, type: number, tell?: Tell): Promise<AccountReply> {
    const { version, platform } = phone();
    return getNetData('/user/account/set', { ...account, type, lang: language(), version, platform }, tell);
  },
  verifyCode: (name: string, code: string, type: 'PHONE' | 'EMAIL', tell?: Tell) =>
    getNetData('/user/code/verify', { name, code, type, lang: language() }, tell),

  logoutAccount: () => getNetData('/account/logout/account', {}),
  logoutBindGame: () => getNetData('/account/logout/select/bind/game', {}),

  /** Applies a change to the accounts known on this phone; without a name to the first of them that matches. */
  async changeLoginAccount(username: string | undefined, changes: AccountChanges): Promise<void> {
    const list = await accountHistory.getList();
    const account = username ? list.find((known) => known.username === username) : list[0];
    if (!account) return;
    const { newUsername, newPassword, newUnionId, newHeadImg } = changes;
    const password = newPassword ?? accountHistory.passwordOf(account.username);
    const fresh: KnownAccount = {
      ...account,
      ...(newUsername && { username: newUsername }),
      ...(newUnionId && { unionId: newUnionId }),
      ...(newHeadImg && { headImg: newHeadImg }),
    };
    if (password) accountHistory.rememberPassword(fresh.username, password);
    await accountHistory.setList(list.map((known) => (known === account ? fresh : known)));
  },
};

export const bindingApi = { ...gameApi, ...bindingRequests };
