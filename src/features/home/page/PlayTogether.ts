import { G, ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model';
import { type Id, isSame } from '../../../model/ids';
import { lastHome } from '../../../model/storage/lastHome';
import { findParties } from '../../../ui/community/findParties';
import { leaveToPage } from '../../../ui/lists/leaveToPage';
import { isPlaying } from './FriendsPlaying';

const PAGE = 20;
/** The minimum time between two reloads. */
const REFRESH_PAUSE_MS = 11_000;
/** How long the first rows wait for what stands above them, which would push them away from under the user's finger. */
const ABOVE_MS = 1500;

interface Feed extends Friends {
  userList: readonly AccountInfoCtrl[];
  hasData: boolean;
  refreshing: boolean;
  /** The first page failed to load. */
  hasFailed: boolean;
  /** Why it has. */
  code: number | string;
}
export interface Friends {
  friendesList: readonly AccountInfoCtrl[];
}

/** Adds the new rows of a page: the server selects other users each time, so pages overlap. */
function joined(shown: Feed['userList'], page: Feed['userList']): Feed['userList'] {
  const known = new Set(shown.map(({ accountId }) => String(accountId)));
  return [...shown, ...page.filter(({ accountId }) => !known.has(String(accountId)))];
}

/** Loads the first tab's list of users to play and chat with. */
export class PlayTogether extends ke.Emitter<Feed> {
  static override __className = 'G.PlayTogether';
  private refreshedAt!: number;
  private isLoadingPage!: boolean;

  override ctor_b(): void {
    super.ctor_b();
    this.isLoadingPage = false;
    const { isEarly } = lastHome.state.data;
    const userList = isEarly ? lastHome.people() : [];
    const friendesList = isEarly ? lastHome.friends() : this.friends();
    this.setData({ userList, hasData: true, refreshing: false, hasFailed: false, friendesList });
    this.refreshedAt = performance.now();
  }

  private friends(): AccountInfoCtrl[] {
    return G.userListFriendCtrl.getAccountInfoList();
  }
  private page(): AccountInfoCtrl[] {
    return G.userListPlayCtrl.getAccountInfoList(true).slice(0, PAGE);
  }

  load(isFirst = false): void {
    this.setData({ hasFailed: false });
    const fail = (error: ke.NetError) => {
      // The cached rows are replaced.
      const userList = isFirst ? [] : (this.data.userList ?? []);
      const code = userList.length ? undefined : leaveToPage(error);
      this.setData({ userList, refreshing: false, hasFailed: !userList.length, code });
      G.NativeUtil.closePage();
    };
    G.userListPlayCtrl.clearPlayTogether();
    const above = isFirst && !this.data.userList?.length ? this.loadAbove() : undefined;
    const take = (): void => {
      if (!above) {
        this.show(isFirst);
        return this.loadFriends();
      }
      const enough = new Promise<void>((done) => ke.setTimeout(done, ABOVE_MS));
      void Promise.race([above, enough]).then(() => this.show(isFirst));
    };
    G.userListPlayCtrl.initPlayTogether(1, PAGE, take, fail);
  }
  /** Resolves when the friends and the games are known; the games load by themselves. */
  private loadAbove(): Promise<unknown> {
    const friends = new Promise<void>((done) => this.loadFriends(ke.regardless(done), done));
    const { dataInfoCtrl } = G;
    const games = new Promise<void>((done) => {
      if (dataInfoCtrl.data.gameTypeList) done();
      else dataInfoCtrl.once('gameTypeList', () => done());
    });
    return Promise.all([friends, games]);
  }
  private show(isFirst: boolean): void {
    const userList = this.page();
    this.setData({ userList, hasData: userList.length >= PAGE, refreshing: false });
    this.remember();
    // The start of the app requests them for all tabs.
    if (!isFirst) G.adInfoMgr.getList({});
  }
  /** Loads who is in a party now; after a failure the old friends stay. */
  loadFriends(onError?: ke.OnError, onOk?: () => void): void {
    const show = (): void => {
      this.setData({ friendesList: this.friends() });
      this.remember();
      onOk?.();
    };
    G.userListFriendCtrl.receiveList(show, onError);
  }
  /** Updates in which party a user of the list is; otherwise those who join somebody would meet strangers. */
  move({ accountId, voiceRoomBehave }: Pick<AccountInfoCtrl['data'], 'accountId' | 'voiceRoomBehave'>): void {
    if (voiceRoomBehave === undefined) return;
    this.data.userList?.find((user) => isSame(user.accountId, accountId))?.setData({ voiceRoomBehave });
  }
  /** The same for all of them, after changes that the phone may have missed. */
  findParties(): Promise<void> {
    return findParties(this.data.userList ?? []);
  }
  private remember(): void {
    const { userList = [], friendesList = [] } = this.data;
    lastHome.keep(userList, friendesList.filter(isPlaying));
  }

  /** Nobody is in a party that has ended. */
  dropParty(roomId: Id): void {
    for (const user of this.data.userList ?? []) {
      if (isSame(user.data.roomId, roomId)) user.setData({ voiceRoomBehave: {} });
    }
  }

  refresh(): void {
    if (performance.now() - this.refreshedAt < REFRESH_PAUSE_MS) {
      // The list shows its indicator by itself, but hides it only when `refreshing` changes.
      this.setData({ refreshing: true });
      ke.setTimeout(() => this.setData({ refreshing: false }), 0);
      return;
    }
    this.refreshedAt = performance.now();
    G.biCommunity.event('refresh', { refresh_module: '首页' });
    this.setData({ refreshing: true });
    this.load();
  }

  more(): void {
    if (!this.data.hasData || this.isLoadingPage || !this.data.userList?.length) return;
    this.isLoadingPage = true;
    const take = () => {
      this.isLoadingPage = false;
      // The list may have been refreshed meanwhile.
      const { userList = [] } = this.data;
      const page = this.page();
      const all = joined(userList, page);
      // When everybody is in the list, pages bring nobody new.
      this.setData({ userList: all, hasData: page.length >= PAGE && all.length > userList.length });
      G.biCommunity.event('playwith_loadmore', { page_num: 1 });
    };
    const fail = () => {
      this.isLoadingPage = false;
    };
    G.userListPlayCtrl.initPlayTogether(1, PAGE, take, fail);
  }
}
