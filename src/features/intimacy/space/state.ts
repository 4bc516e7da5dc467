import { G, type ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model';
import type { PopupLocation } from '../pair/kinds';
import { type DailyTask, getIntiamcyTaskList, type PairRecord } from '../pair/records';

/** The state of the page of two users. */
export interface SpaceState extends Omit<PairRecord, 'accountId' | 'scenes' | 'intimacyId'> {
  otherAccountInfoCtrl: AccountInfoCtrl;
  /** Whether they have a relation; otherwise the page shows a preview. */
  isConfirm: boolean;
  previewType: 'CP' | 'OTHER';
  intimacyRelationPopupLocation: PopupLocation;
  /** Today's points. */
  todayGained: number;
  taskList: readonly DailyTask[];
  biParams: object;
}
export type SpaceCtrl = ke.Emitter<SpaceState>;

/** What two users do together changes these fields, also while the page is open. */
export async function loadProgress(
  { accountId: otherAccountId = 0, scenes: _scenes, intimacyId: _id, ...relation }: PairRecord,
  request?: typeof ke.waitToSee,
) {
  const taskList = await getIntiamcyTaskList({ accountId: Number(G.accCtrl.data.id), otherAccountId }, request);
  const { establishTime } = relation;
  const isConfirm = !!establishTime && String(establishTime) !== '0';
  return { ...relation, isConfirm, todayGained: G.intimacyTaskMgr.getdayCount(), taskList };
}
