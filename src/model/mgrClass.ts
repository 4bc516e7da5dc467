import type { RecordOf } from '../data/records';
import { G, ke } from '../framework';
import { AccountInfoCtrl, type AccountInfoMap } from './account/AccountInfoCtrl';
import { addRequests, type Requests, type Sends } from './recordClass';

type RecordIn<Member> = Member extends { setData(record?: infer Record_): boolean } ? NonNullable<Record_> : never;
type Member = ke.BaseCtrl & { isUnknown?: boolean };

/**
 * A set of records, together with the users that they mention. Where the records come by key, the list may hold
 * something else, such as their order.
 */
export interface TotWithUsers<Record_ extends object> extends Omit<ke.Tot<Record_>, 'list'> {
  list?: readonly unknown[];
  accountInfoMap?: Record<string, RecordOf<'IAccountInfo'> | null>;
}

class RecordMgr<Mb extends Member, Record_ extends object> extends ke.BaseMgr<Mb, Record_> {
  accountInfoCtrls!: AccountInfoMap;

  override ctor_b(): void {
    super.ctor_b();
    this.accountInfoCtrls = {};
    this.addOperMap(this.accountInfoCtrls);
  }

  override updateTot(tot?: TotWithUsers<Record_> | null): void {
    AccountInfoCtrl.gocCtrls(tot?.accountInfoMap, this.accountInfoCtrls, G.accCtrl);
    super.updateTot(tot as ke.Tot<Record_>);
  }
  getAccountInfoCtrl(accountId: number | string | undefined): AccountInfoCtrl | undefined {
    return accountId === undefined ? undefined : this.accountInfoCtrls[accountId];
  }

  /** A record that is missing in the built-in tables can't be shown, so it is left out. */
  override _updateMb(key: string, record: Record_): Mb | undefined {
    const member = super._updateMb(key, record);
    if (!member?.isUnknown) return member;
    this._rmMb(key);
    return undefined;
  }
}

type Events = 'ON_UPDATE_MB_MAP' | 'ON_ADD_OR_DEL_MB' | 'RM_MB' | 'CLEAR_MB_MAP';
type Made<Mb extends Member, Rows> = Pick<typeof ke.BaseMgr, Events> &
  (new () => RecordMgr<Mb, RecordIn<Mb>> & Sends<Rows>);

/**
 * Creates a manager class whose members are identified by one field of their records, with a method for every request.
 */
export function mgrOf<Mb extends Member, Rows extends Requests = Record<never, never>>(
  MbClass: new () => Mb,
  key: string,
  requests?: Rows,
): Made<Mb, Rows> {
  class Mgr extends RecordMgr<Mb, RecordIn<Mb>> {
    override ctor_b(): void {
      super.ctor_b();
      this.mbIdKeys = [key];
      this.mbClass = MbClass;
    }
  }
  if (requests) addRequests(Mgr, requests);
  return Mgr as unknown as Made<Mb, Rows>;
}
