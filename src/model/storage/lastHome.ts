import { G, ke } from '../../framework';
import { AccountInfoCtrl } from '../account/AccountInfoCtrl';
import { CommCacheKey } from './keys';
import { serverTab } from './serverTab';

const KEY = 'LAST_HOME';
/** The number of rows that fit on the screen. */
const MOST = 3;

interface LastHome {
  accountId: string;
  /** A hash of the login that the phone holds; it can't be used to log in. */
  login: string;
  /** The requested language, and the one that the server has chosen. */
  asked?: string;
  language?: string;
  people: AccountInfoCtrl['data'][];
  friends: AccountInfoCtrl['data'][];
  info: Pick<typeof G.dataInfoCtrl.data, 'gameTypeList' | 'commonSwitch'>;
  matchCount?: number;
}

const DRAWN = 'DRAWN';
const PATIENCE_MS = 3000;
/** While the page is early, nothing can open yet: a press is awaited until the login has finished, and the last one counts. */
const state = new ke.Emitter<{ isEarly: boolean; isAwaited: boolean }>();
state.setData({ isEarly: false, isAwaited: false });
let last: LastHome | undefined;
let followed: (() => void) | undefined;

/** After a login the main tabs open and replace all earlier screens. */
const haveTabsCome = (): boolean => G.moduleMgr.openScreens().some((key) => key.startsWith('MyHome'));

const markOf = (token: string): string => ke.MD5.encode(token);
const ownId = (): string => String(G.accCtrl.data.id);
const store = (home: LastHome): Promise<void> => G.LocalStorage.setItem(KEY, JSON.stringify(home));

const stored = async (): Promise<LastHome | undefined> =>
  ke.fromJson(await G.LocalStorage.getItem(KEY).catch(() => null));

function asUser(record: AccountInfoCtrl['data']): AccountInfoCtrl {
  const user = new AccountInfoCtrl();
  user.setData(record);
  return user;
}

/**
 * Shows a cached home page before the login has finished: the last user sees the stored content at once, and fresh data
 * replaces it.
 */
export const lastHome = {
  state,

  /** Whether there is a cached page, which must belong to the login that this phone still holds. */
  async recall(): Promise<boolean> {
    const { TOKEN, AGREE_AGREEMENT } = CommCacheKey;
    const [token, hasAgreed] = await Promise.all([TOKEN, AGREE_AGREEMENT].map(G.LocalStorage.getItem));
    const home = await stored();
    if (!home || !token || !hasAgreed) return false;
    if (home.login !== markOf(token) || home.asked !== G.appInfo.language) return false;
    last = home;
    G.dataInfoCtrl.setData(home.info);
    state.setData({ isEarly: true });
    return true;
  },
  get language(): string | undefined {
    return last?.language;
  },
  get matchCount(): number | undefined {
    return last?.matchCount;
  },
  people: (): AccountInfoCtrl[] => (last?.people ?? []).map(asUser),
  friends: (): AccountInfoCtrl[] => (last?.friends ?? []).map(asUser),

  /** Resolves when the page has been drawn, or will not be shown. */
  painted: (): Promise<void> =>
    new Promise((done) => {
      state.once(DRAWN, () => ke.whenPainted(done));
      ke.setTimeout(done, PATIENCE_MS);
    }),
  reportDrawn(): void {
    state.emit(DRAWN);
  },

  /** The login has succeeded. Returns whether the cached home page is open. */
  enter(): boolean {
    const { isEarly = false } = state.data;
    state.setData({ isEarly: false });
    return isEarly;
  },
  /** Runs an action, such as opening a notification, as soon as the login has finished. */
  follow(lead: () => void): void {
    if (!state.data.isEarly && haveTabsCome()) return lead();
    followed = lead;
    state.setData({ isAwaited: true });
  },
  followNow(): void {
    ke.followUser();
    followed?.();
    followed = undefined;
    state.setData({ isAwaited: false });
  },
  /** Deletes the cached page, so that the next user doesn't see it. */
  leave(): void {
    last = undefined;
    followed = undefined;
    state.setData({ isEarly: false, isAwaited: false });
  },

  keep(people: readonly AccountInfoCtrl[], friends: readonly AccountInfoCtrl[]): void {
    const { token } = G.accCtrl;
    const { gameTypeList, commonSwitch } = G.dataInfoCtrl.data;
    if (!token || serverTab() !== 'home') return lastHome.forget();
    const records = (users: readonly AccountInfoCtrl[]) => users.slice(0, MOST).map(({ data }) => data);
    const home: LastHome = {
      accountId: ownId(),
      login: markOf(token),
      asked: G.appInfo.language,
      language: G.sdkCfg.appConfigData.rnLang,
      people: records(people),
      friends: records(friends),
      info: { gameTypeList, commonSwitch },
      matchCount: G.accCtrl.data.matchCount,
    };
    void store(home);
  },
  /** Each login has a new token; the cached page stays valid only for the same user. */
  async takeOver(token: string): Promise<void> {
    const home = await stored();
    if (home?.accountId === ownId()) await store({ ...home, login: markOf(token) });
    else lastHome.forget();
  },
  forget(): void {
    void G.LocalStorage.removeItem(KEY);
  },
};
