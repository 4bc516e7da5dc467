import type { KnownAccount } from '../../../app/shell/appInfo';
import { G } from '../../../framework';
import type { LoginRecord } from './send';

/** Encoded as the server wants them. They live as long as the app runs and are never written anywhere. */
const remembered = new Map<string, string>();

async function read(): Promise<KnownAccount[] | undefined> {
  const text = await G.LocalStorage.getItem(G.CommCacheKey.LOGIN_ACCOUNT_LIST);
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
  await G.LocalStorage.setItem(G.CommCacheKey.LOGIN_ACCOUNT_LIST, JSON.stringify(withoutPasswords));
}

/** The accounts that logged in on this phone, and the passwords that it remembers of them. */
export const accountHistory = {
  /** Lists of earlier versions hold passwords: they are taken out as soon as somebody looks. */
  async getList(): Promise<KnownAccount[]> {
    const list = (await read()) ?? [];
    const known = [...list, ...((G.appInfo.accountHistory ?? []) as KnownAccount[])];
    for (const { username, password } of known) {
      if (password && !remembered.has(username)) remembered.set(username, password);
    }
    if (list.some(({ password }) => password)) await write(list);
    return list.map(({ password: _secret, ...account }) => account);
  },
  passwordOf: (username: string): string | undefined => remembered.get(username),
  rememberPassword(username: string, password: string): void {
    remembered.set(username, password);
  },
  setList: write,
};

/** Notes an account login, on phones whose host keeps such a list. */
export async function _updateLocalHistoryAccount({ username, password }: LoginRecord): Promise<void> {
  if (!username) return;
  const list = await read();
  if (!list) return;
  if (password) remembered.set(username, password);
  if (!list.some((account) => account.username === username)) list.push({ username, account: 'account' });
  await write(list);
}
