import { G, ke } from '../../../framework';
import { useData } from '../../../framework/rx';
import { AccountInfoCtrl } from '../../../model';
import { wantedTab } from '../tabs/wanted';

const KEY = 'LAST_HOME';
/** About what a screen shows. */
const MOST = 3;

interface LastHome {
  /** Tells whose it was; it lets nobody in. */
  owner: string;
  /** What the phone asked for, and what the server then had the app speak. */
  asked?: string;
  language?: string;
  people: AccountInfoCtrl['data'][];
  friends: AccountInfoCtrl['data'][];
  info: Pick<typeof G.dataInfoCtrl.data, 'gameTypeList' | 'commonSwitch'>;
  matchCount?: number;
}

const DRAWN = 'DRAWN';
const PATIENCE_MS = 3000;
const state = new ke.Emitter<{ isEarly: boolean }>();
state.setData({ isEarly: false });
let last: LastHome | undefined;

const ownerOf = (token: string): string => ke.MD5.encode(token);

function asUser(record: AccountInfoCtrl['data']): AccountInfoCtrl {
  const user = new AccountInfoCtrl();
  user.setData(record);
  return user;
}

/**
 * The home page before the login has ended: whoever was logged in last time sees at once what the phone remembers, and
 * what the servers say takes its place.
 */
export const lastHome = {
  state,

  /** Whether there is one to show: that of the user whose login this phone still holds. */
  async recall(): Promise<boolean> {
    const { TOKEN, AGREE_AGREEMENT } = G.CommCacheKey;
    const [text, token, hasAgreed] = await Promise.all([KEY, TOKEN, AGREE_AGREEMENT].map(G.LocalStorage.getItem));
    if (!text || !token || !hasAgreed) return false;
    try {
      const stored = JSON.parse(text) as LastHome;
      if (stored.owner !== ownerOf(token) || stored.asked !== G.appInfo.language) return false;
      last = stored;
    } catch {
      return false;
    }
    G.dataInfoCtrl.setData(last.info);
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

  /** Resolves when the page has been drawn, or does not come. */
  drawn: (): Promise<void> =>
    new Promise((done) => {
      state.once(DRAWN, done);
      ke.setTimeout(done, PATIENCE_MS);
    }),
  tellDrawn(): void {
    state.emit(DRAWN);
  },

  /** The login has ended well. Answers whether its user is on the home page already. */
  enter(): boolean {
    const { isEarly = false } = state.data;
    state.setData({ isEarly: false });
    return isEarly;
  },
  /** Whoever comes to this phone next must not see it. */
  leave(): void {
    last = undefined;
    state.setData({ isEarly: false });
  },

  keep(people: readonly AccountInfoCtrl[], friends: readonly AccountInfoCtrl[]): void {
    const { token } = G.accCtrl;
    const { gameTypeList, commonSwitch } = G.dataInfoCtrl.data;
    if (!token || wantedTab() !== 'home') return lastHome.forget();
    const records = (users: readonly AccountInfoCtrl[]) => users.slice(0, MOST).map(({ data }) => data);
    const home: LastHome = {
      owner: ownerOf(token),
      asked: G.appInfo.language,
      language: G.sdkCfg.appConfigData.rnLang,
      people: records(people),
      friends: records(friends),
      info: { gameTypeList, commonSwitch },
      matchCount: G.accCtrl.data.matchCount,
    };
    void G.LocalStorage.setItem(KEY, JSON.stringify(home));
  },
  forget(): void {
    void G.LocalStorage.removeItem(KEY);
  },
};

/** Nobody is logged in yet: nothing may be asked of the servers, and presses wait. */
export function useIsEarly(): boolean {
  useData(state, ['isEarly']);
  return !!state.data.isEarly;
}
