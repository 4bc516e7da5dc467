import type { RecordOf } from '../../data/records';
import { GRADE, GRADES } from '../../data/requests/growth';
import { mgrOf } from '../mgrClass';
import { recordCtrl } from '../recordClass';
import { rewardsOf, rowOf } from '../tables';

type Grade = RecordOf<'IGrade'>;

export class GradeCtrl extends recordCtrl('IGrade', GRADE, { getRewardInfo: rewardsOf }) {
  static __className = 'G.GradeCtrl';
  override complete({ id }: Grade) {
    if (id === undefined) return undefined;
    const row = rowOf('c_lvl', id);
    return row ? { expui: row.expui, exp: row.exp, rewards: rewardsOf(row.rewards) } : null;
  }
}
export class GradeMgr extends mgrOf(GradeCtrl, 'id', GRADES) {
  static __className = 'G.GradeMgr';
}
