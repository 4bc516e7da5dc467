import type { RecordOf, SyncData } from '../../data/records';
import { INTIMACY_TASK, INTIMACY_TASK_LIST, INVITATIONS, RELATIONS } from '../../data/requests/intimacy';
import { ke } from '../../framework';
import type { AccountInfoCtrl } from '../account/AccountInfoCtrl';
import type { Id } from '../ids';
import { mgrOf } from '../mgrClass';
import { emptyOnReply, recordCtrl } from '../recordClass';
import { rowOf } from '../tables';

type Relation = RecordOf<'IIntimacyRelation'>;
type Relations = RecordOf<'IIntimacyRelationList'>;

/** The relation of two users, and the progress to its next level. */
export class IntimacyRelationCtrl extends recordCtrl('IIntimacyRelation') {
  static __className = 'G.IntimacyRelationCtrl';

  override complete({ intimacyLvl = 0, intimacy = 0, intimacyType = 0 }: Relation) {
    const level = rowOf('c_intmate_lv', intimacyLvl);
    if (!level) return { intimacyType };
    const next = rowOf('c_intmate_lv', Number(intimacyLvl) + 1);
    return {
      intimacyType,
      curLvExp: intimacy - level.intmate_Exp,
      curLvNeedExp: next ? next.intmate_Exp - level.intmate_Exp : 0,
      expToNextLvl: (next ?? level).intmate_Exp,
    };
  }
}

/** The relations of the user that was requested last. */
export class IntimacyRelationMgr extends mgrOf(IntimacyRelationCtrl, 'accountId', RELATIONS) {
  static __className = 'G.IntimacyRelationMgr';
  private last!: Relations;

  override ctor_b(): void {
    super.ctor_b();
    this.last = {};
  }
  override updateTot(relations?: Relations | null): void {
    if (!relations || ke.OBJ.isEmpty(relations)) return;
    this.rmMbMap();
    this.last = relations;
    super.updateTot(relations);
  }

  getCurAllIntimacyRelationInfo(): IntimacyRelationCtrl[] {
    return (this.last.mapIdList ?? []).flatMap((id) => this.getMb(id) ?? []);
  }
  getAccCtrl(accountId: Id): AccountInfoCtrl | undefined {
    return this.getAccountInfoCtrl(accountId);
  }
  getCurIntimacyRelationCount(): Relations['relationCount'] {
    return this.last.relationCount;
  }
  getCurIntimacyRecordInfo(): Relations['list'] {
    return this.last.list;
  }
  getSortAccountIdListByIntimacy(): AccountInfoCtrl[] | undefined {
    return this.last.mapIdList?.flatMap((id) => this.getAccountInfoCtrl(id) ?? []);
  }

  checkIntimacyRelationInvite(
    invite: { relationInviteId?: Id },
    onOk?: (result: unknown) => void,
    onError?: ke.OnError,
  ): void {
    // Not from the shared record, which may already have the answer about another invitation.
    const done = ({ dataInfoTot }: SyncData) => onOk?.(dataInfoTot?.intimacyRelationInviteRecordResult);
    this.ask(INVITATIONS.check, invite, done, onError);
  }
  getAccountIdListByIntimacy(
    params: object,
    onOk?: (users: AccountInfoCtrl[] | undefined) => void,
    onError?: ke.OnError,
  ): void {
    const done = () => onOk?.(this.getSortAccountIdListByIntimacy());
    this.ask(INVITATIONS.candidates, { ...params, minIntimacy: 1 }, done, onError);
  }
  checkIsExistIntimacyRelationInvite(target: { targetAccountId?: Id }, onOk?: (exists?: number) => void): void {
    this.ask(INVITATIONS.isOpen, target, () => onOk?.(this.last.isExistIntimacyRelationInvite));
  }

  // For code outside this repository

  getIntimacyRelationInfoByAccountId(accountId: Id): IntimacyRelationCtrl | undefined {
    return this.getMb(accountId);
  }
  getIntimacyRelationCount(): Relations['relationCount'] {
    return this.last.relationCount;
  }
  getExistUntreatedRelationList(
    params: object,
    onOk?: (invitations: Relations['relationInviteRecordInfoMap']) => void,
  ): void {
    this.ask(INVITATIONS.open, params, () => onOk?.(this.last.relationInviteRecordInfoMap));
  }
}

/** A daily task for two users. */
export class IntimacyTaskCtrl extends recordCtrl('IIntimacyDailyTask', INTIMACY_TASK) {
  static __className = 'G.IntimacyTaskCtrl';
  override complete({ id }: RecordOf<'IIntimacyDailyTask'>) {
    if (id === undefined) return undefined;
    const row = rowOf('c_intimate_task_dly', id);
    return row ? { jumpTo: row.jumpTo, sort: row.sort, rewards: row.rewards } : null;
  }
}

interface TaskNotice {
  intimacyKey: string;
  taskId: Id;
  finishCount: number;
}

export class IntimacyTaskMgr extends mgrOf(IntimacyTaskCtrl, 'id') {
  static __className = 'G.IntimacyTaskMgr';
  private pair?: string;

  /** A key for a pair of users that doesn't depend on their order. */
  generateSortedString(a: Id, b: Id): string {
    return [a, b].sort((one, other) => Number(one) - Number(other)).join('_');
  }
  receiveList(pair: { accountId: Id; otherAccountId: Id }, onOk?: () => void, onError?: ke.OnError): void {
    this.pair = this.generateSortedString(pair.accountId, pair.otherAccountId);
    const take = emptyOnReply(pair, () => this.rmMbMap(), onOk);
    this.ask(INTIMACY_TASK_LIST, pair, take, onError);
  }
  finishTask({ intimacyKey, taskId, finishCount }: TaskNotice): void {
    if (this.pair && this.pair === intimacyKey) this.getMb(taskId)?.setData({ actNumber: finishCount });
  }
  /** The points that the two users have earned today. */
  getdayCount(): number {
    return this.getMbs().reduce((sum, { id, actNumber = 0, rewards = 0 }) => {
      const most = rowOf('c_intimate_task_dly', id)?.completeCount ?? 0;
      return sum + rewards * Math.min(actNumber, most);
    }, 0);
  }

  // For code outside this repository

  getSortMbs(): IntimacyTaskCtrl[] {
    return ke.ARR.sort(this.getMbs(), ['sort']);
  }
}
