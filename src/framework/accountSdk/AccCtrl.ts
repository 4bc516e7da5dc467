import { AfterSync, Emitter } from '../core';

interface AccountRecord {
  id?: number | string;
  nick?: string;
  createTime?: unknown;
}
export interface SyncData {
  acc?: AccountRecord;
  testList?: AccountRecord[];
}

/** An account as the account server knows it. */
export class AccCtrl extends Emitter<AccountRecord> {
  static override __className = 'ke.AC.AccCtrl';
}

/** The accounts that replies of the account server carry, kept in live records. */
export class Accounts {
  readonly own = new AccCtrl();
  readonly afterSync = new AfterSync();
  private readonly others = new Map<string, AccCtrl>();

  take({ acc, testList = [] }: SyncData): void {
    this.own.setData(acc);
    for (const record of testList) {
      if (!record.id) continue;
      const id = String(record.id);
      const account = this.others.get(id) ?? new AccCtrl();
      this.others.set(id, account);
      account.setData(record);
    }
    this.afterSync.release();
  }
}
