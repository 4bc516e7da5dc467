import type { ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model';
import type { PopupLocation } from '../pair/kinds';
import type { DailyTask, PairRecord } from '../pair/records';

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
