import type { RecordOf } from '../../data/records';
import { CIRCLES, TOPICS } from '../../data/requests/circles';
import type { Id } from '../ids';
import { mgrOf } from '../mgrClass';
import { recordCtrl } from '../recordClass';

export class CircleListCtrl extends recordCtrl('ICircleList') {
  static __className = 'G.CircleListCtrl';
}
/** Circles that are part of replies. */
export class CircleListMgr extends mgrOf(CircleListCtrl, 'circleId', CIRCLES) {
  static __className = 'G.CircleListMgr';
  private order?: readonly Id[];

  /** The list in a reply only sets the order of its circles. */
  override updateTot(tot?: RecordOf<'ICircleListTot'> | null): void {
    this.order = tot?.list ?? this.order;
    super.updateTot(tot);
  }

  // For code outside this repository

  getCircleIdList(): readonly Id[] {
    return this.order ?? [];
  }
  getCircleInfoCtrl(circleId: Id): CircleListCtrl | undefined {
    return this.getMb(circleId);
  }
}

/** Topics, handled the same way. */
export class GambitListCtrl extends recordCtrl('IGambitList') {
  static __className = 'G.GambitListCtrl';
}
export class GambitListMgr extends mgrOf(GambitListCtrl, 'gambitId', TOPICS) {
  static __className = 'G.GambitListMgr';
}
