import type { RecordOf } from '../../data/records';
import { MATCHES, PEOPLE_TO_MEET } from '../../data/requests/matches';
import { G, ke } from '../../framework';
import { AccountInfoCtrl, type AccountInfoMap } from '../account/AccountInfoCtrl';
import { leftOfDay } from '../growth/day';
import type { Id } from '../ids';
import { emptyOnReply, recordCtrl } from '../recordClass';

type OnOk = () => void;

/** Lists of users from the server: friends, people in rooms, suggestions for playing or talking. */
export class UserListCtrl extends recordCtrl('IUserList', MATCHES) {
  static __className = 'G.UserListCtrl';
  private users!: AccountInfoMap;
  /** In the order in which they arrived. */
  private ids!: Set<string>;

  override ctor_b(): void {
    super.ctor_b();
    this.clear();
  }
  /** Starts a new list, so that no user of the last one is taken for a result. */
  private clear(): void {
    this.users = {};
    this.ids = new Set();
    if (this.data.accountInfoMap) this.setData({ accountInfoMap: {} });
  }

  updateTot(list?: RecordOf<'IUserList'>): void {
    if (!list) return;
    AccountInfoCtrl.gocCtrls(list.accountInfoMap, this.users, G.accCtrl);
    for (const id of Object.keys(list.accountInfoMap ?? {})) this.ids.add(id);
    this.setData(list);
  }

  getAccountInfoList(isByIds = false): AccountInfoCtrl[] {
    const shown = Object.entries(this.users).filter(([id]) => !isByIds || this.ids.has(id));
    return ke.ARR.sort(
      shown.map(([, user]) => user),
      ['sort'],
    );
  }
  getAccountInfoCtrl(accountId: Id): AccountInfoCtrl | undefined {
    return this.users[accountId];
  }
  getuserListFriendSortList(): (Id | undefined)[] {
    const friends = Object.values(G.userListFriendCtrl.accountInfoMap ?? {}).flatMap((friend) => friend ?? []);
    return ke.ARR.sort(friends, ['sort']).map(({ accountId }) => accountId);
  }
  clearPlayTogether(done?: OnOk): void {
    this.clear();
    done?.();
  }

  receiveList(onOk?: OnOk, onError?: ke.OnError): void {
    const query = {};
    const empty = (): void => {
      for (const list of [this, G.userListRoomCtrl]) list.clear();
    };
    this.ask(PEOPLE_TO_MEET.friends, query, emptyOnReply(query, empty, onOk), onError);
  }
  initPlayTogether(pageNum: number, size: number, onOk?: OnOk, onError?: ke.OnError): void {
    this.ids = new Set();
    this.ask(PEOPLE_TO_MEET.players, { pageNum, size }, onOk, onError);
  }
  matchUser(params: { likeType?: number; matchCount: number }, onOk?: OnOk, onError?: ke.OnError): void {
    for (const list of [this, G.userMatchPlayCtrl]) list.clear();
    this.findMatch(params, onOk, onError);
  }
  /** The answer fills the other two lists; this one's users stay, as the first tab goes on showing them. */
  chatPageDrainage(onOk?: OnOk, onError?: ke.OnError): void {
    for (const list of [G.userListPartyPlayCtrl, G.userListFriendCtrl]) list.setData({ accountInfoMap: {} });
    this.ask(PEOPLE_TO_MEET.forChat, {}, onOk, onError);
  }
  getMatchCount(sex: number | undefined, onOk?: OnOk): void {
    this.ask(PEOPLE_TO_MEET.matchesLeft, { sex }, onOk, ke.quietly);
  }
  /** How many matches are left today; requested once a day. */
  pullMatchCount(sex: number | undefined, done: OnOk): void {
    if (leftOfDay() > 0 && G.accCtrl.matchCount !== undefined) done();
    else this.getMatchCount(sex, done);
  }

  // For code outside this repository

  getAccountIds(): string[] {
    return [...this.ids];
  }
}
