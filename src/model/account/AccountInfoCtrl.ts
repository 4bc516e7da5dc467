import type { RecordOf } from '../../data/records';
import { ke } from '../../framework';
import { recordEmitter } from '../recordClass';
import type { AccCtrl } from './AccCtrl';

type AccountInfo = RecordOf<'IAccountInfo'>;
export type AccountInfoMap = Record<string, AccountInfoCtrl>;

/** Fields that the user's own account shares with its public record. */
export const SHARED_FIELDS = [
  'id',
  'accountId',
  'nickname',
  'sex',
  'headImage',
  'birthday',
  'signature',
  'grade',
  'vip',
  'voiceSign',
  'constellation',
  'headFrame',
  'userBageList',
  'roleVipList',
  'background',
  'voiceRoomBehave',
  'uid',
  'gold',
  'dmd',
  'bean',
  'vostaness',
  'fansCount',
  'followCount',
  'likeCount',
  'vostaLvl',
  'wealthLvl',
  'stickStatus',
  'stickCount',
  'hiddenStatus',
  'ipCity',
  'communityOpenId',
  'accountType',
  'userTags',
  'stickDayCount',
  'stickDayStatus',
  'stickWeekCount',
  'stickWeekStatus',
  'showAge',
  'vostaId',
  'intimacyStateInfoMap',
];

/** Some lists name only the user's party. Everything else tells what they do there, and these fields follow. */
function withParty(part: AccountInfo): AccountInfo {
  if (!('voiceRoomBehave' in part)) return part;
  const { roomId = part.roomId, roomName: playName = part.playName } = part.voiceRoomBehave ?? {};
  return { ...part, roomId, playName };
}

/** The public record of one user. Managers that show users keep one for each. */
export class AccountInfoCtrl extends recordEmitter('IAccountInfo') {
  static __className = 'G.AccountInfoCtrl';
  /** The logged-in user's entry is kept when the maps that contain it are cleared. */
  neverDestroy?: boolean;

  /** Keeps this public record in sync with the account. */
  $bindAccCtrl(account: AccCtrl): void {
    this.neverDestroy = true;
    this.onEmitter(account, ke.Emitter.ON_DATA, (changes: ke.Changes) => {
      const shared = SHARED_FIELDS.filter((field) => field in changes).map((field) => [field, changes[field]?.[0]]);
      if (shared.length) this.setData(Object.fromEntries(shared));
    });
    this.setData(Object.fromEntries(SHARED_FIELDS.map((field) => [field, Reflect.get(account.data, field)])));
  }

  override setData(part?: AccountInfo | null): boolean {
    return super.setData(part && withParty(part));
  }
  override destroy(): void {
    if (!this.neverDestroy) super.destroy();
  }

  /** Updates a map of users: null removes one. The logged-in user's entry changes only through the account. */
  static gocCtrls(records: Record<string, AccountInfo | null> | undefined, ctrls: AccountInfoMap, own?: AccCtrl): void {
    for (const [id, record] of Object.entries(records ?? {})) {
      const isOwn = own !== undefined && String(own.data.id) === id;
      if (!record) {
        ctrls[id]?.destroy();
        delete ctrls[id];
        continue;
      }
      let ctrl = ctrls[id];
      if (!ctrl) {
        ctrl = isOwn ? own.accountInfoCtrl : new AccountInfoCtrl();
        if (!isOwn) {
          ctrl.dontDelDataWhenDtor = true;
          ctrl.setData({ accountId: Number(id) });
        }
        ctrls[id] = ctrl;
      }
      if (!isOwn) ctrl.setData(record);
    }
  }

  static checkCtrls(ctrls: AccountInfoMap, keep: ReadonlySet<string>): void {
    for (const id of Object.keys(ctrls)) {
      if (keep.has(id)) continue;
      ctrls[id]?.destroy();
      delete ctrls[id];
    }
  }
}

/** Another user's profile, as their page shows it. */
export class PersonalInfoCtrl extends recordEmitter('IUserInfoGet') {
  static __className = 'G.PersonalInfoCtrl';
  accountInfoCtrl!: AccountInfoCtrl;
}
