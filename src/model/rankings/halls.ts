import type { RecordOf } from '../../data/records';
import type { Id } from '../ids';
import { mgrOf } from '../mgrClass';
import { recordCtrl, to } from '../recordClass';

/** The top users of one day. */
export class HofInfoCtrl extends recordCtrl('IHofInfo', {
  initInfo: to<{ type: number; moreType: number }>('/mall/hof/getReceiveHOF/common'),
}) {
  static __className = 'G.HofInfoCtrl';
  updateTot(hall?: RecordOf<'IHofInfo'>): void {
    this.setData(hall);
  }
}

/** Who came first, day by day. */
export class FirstHofInfoCtrl extends recordCtrl('IHofInfoItem') {
  static __className = 'G.FirstHofInfoCtrl';
}
export class FirstHofInfoMgr extends mgrOf(FirstHofInfoCtrl, 'date', {
  receiveList: to('/mall/hof/getReceiveFirstHOF/common'),
}) {
  static __className = 'G.FirstHofInfoMgr';
}

/** A circle's most active members, for users who follow a notice there. */
export class RankListInfoCtrl extends recordCtrl('IRankListInfo', {
  initInfo: to<{ dateType: string; type?: number; circleId?: Id }>('/post/circle/rankingList/common'),
}) {
  static __className = 'G.RankListInfoCtrl';
  updateTot(list?: RecordOf<'IRankListInfo'>): void {
    this.setData(list);
  }
}
