import type { ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model';
import type { PopupLocation } from '../pair/kinds';
import type { DailyTask, PairRecord } from '../pair/records';

/** What the space of two people is drawn from. */
export interface SpaceState extends Omit<PairRecord, 'accountId' | 'scenes' | 'intimacyId'> {
  otherAccountInfoCtrl: AccountInfoCtrl;
  /** The two have a relation; else they see what it would be like. */
  isConfirm: boolean;
  previewType: 'CP' | 'OTHER';
  intimacyRelationPopupLocation: PopupLocation;
  /** Points of today. */
  todayGained: number;
  taskList: readonly DailyTask[];
  biParams: object;
}
export type SpaceCtrl = ke.Emitter<SpaceState>;
