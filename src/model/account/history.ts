import { G, ke } from '../../framework';
import type { KnownAccount } from '../globals';
import { CommCacheKey } from '../storage/keys';
import type { LoginRecord } from './login/send';

/**
 * Passwords in the server's encoding, stored in the device's secure storage. Without one they are kept only until the
 * app closes.
 */
const remembered = new Map<string, string>();
function remember(username: string, password: string): void {
  remembered.set(username, password);
  const noted = ke.host().secrets?.set(username, password);
  noted?.catch((error: unknown) => G.log.warn('A password was not remembered', error));
}
async function recall(username: string): Promise<void> {
  const password = await ke.host().secrets?.get(username);
  if (password) remembered.set(username, password);
}

async function read(): Promise<KnownAccount[] | undefined> {
  const text = await G.LocalStorage.getItem(CommCacheKey.LOGIN_ACCOUNT_LIST);
  if (!text) return undefined;
  try {
    return JSON.parse(text) as KnownAccount[];
  } catch {
    G.log.warn('The stored accounts can not be read');
    return undefined;
  }
}

async function write(list: readonly KnownAccount[]): Promise<void> {
  const withoutPasswords = list.map(({ password: _secret, ...account }) => account);
  await G.LocalStorage.setItem(CommCacheKey.LOGIN_ACCOUNT_LIST, JSON.stringify(withoutPasswords));
}

/** The accounts that have logged in on this phone, with remembered passwords. */
export const accountHistory = {
  /** Lists of earlier versions contain passwords, which are removed when the list is read. */
  async getList(): Promise<KnownAccount[]> {
    const list = (await read()) ?? [];
    const known = [...list, ...((G.appInfo.accountHistory ?? []) as KnownAccount[])];
    for (const { username, password } of known) {
      if (password && !remembered.has(username)) remember(username, password);
    }
    await Promise.all(known.map(({ username }) => recall(username).catch(() => {})));
    if (list.some(({ password }) => password)) await write(list);
    return list.map(({ password: _secret, ...account }) => account);
  },
  passwordOf: (username: string): string | undefined => remembered.get(username),
  rememberPassword: remember,
  forget(username: string): void {
    remembered.delete(username);
    ke.host()
      .secrets?.remove(username)
      .catch(() => {});
  },
  setList: write,
};

/** Stores a login by name in the list of known accounts, on phones that have one. */
export async function rememberLogin({ username, password }: LoginRecord): Promise<void> {
  if (!username) return;
  const list = await read();
  if (!list) return;
  if (password) remember(username, password);
  // The user has just set a new one by a code.
  else accountHistory.forget(username);
  if (!list.some((account) => account.username === username)) list.push({ username, account: 'account' });
  await write(list);
}
