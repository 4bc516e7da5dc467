import type { RecordOf } from '../../data/records';
import { CHAMPIONS, STARS_OF_DAY, TALENTS } from '../../data/requests/rankings';
import { mgrOf } from '../mgrClass';
import { recordCtrl } from '../recordClass';

/** The top users of one day. */
export class HofInfoCtrl extends recordCtrl('IHofInfo', STARS_OF_DAY) {
  static __className = 'G.HofInfoCtrl';
  updateTot(hall?: RecordOf<'IHofInfo'>): void {
    this.setData(hall);
  }
}

/** Who came first, day by day. */
export class FirstHofInfoCtrl extends recordCtrl('IHofInfoItem') {
  static __className = 'G.FirstHofInfoCtrl';
}
export class FirstHofInfoMgr extends mgrOf(FirstHofInfoCtrl, 'date', CHAMPIONS) {
  static __className = 'G.FirstHofInfoMgr';
}

/** A circle's most active members, for users who follow a notice there. */
export class RankListInfoCtrl extends recordCtrl('IRankListInfo', TALENTS) {
  static __className = 'G.RankListInfoCtrl';
  updateTot(list?: RecordOf<'IRankListInfo'>): void {
    this.setData(list);
  }
}
