import type { RecordOf } from '../../data/records';
import { mgrOf } from '../mgrClass';
import { paid, recordCtrl, to } from '../recordClass';
import { rewardsOf, rowOf } from '../tables';

type Grade = RecordOf<'IGrade'>;

export class GradeCtrl extends recordCtrl(
  'IGrade',
  { receive: paid<{ grade?: Grade['id'] }>('/encourage/grade/receive/reward') },
  { getRewardInfo: rewardsOf },
) {
  static __className = 'G.GradeCtrl';
  override complete({ id }: Grade) {
    if (id === undefined) return undefined;
    const row = rowOf('c_lvl', id);
    return row ? { expui: row.expui, exp: row.exp, rewards: rewardsOf(row.rewards) } : null;
  }
}
export class GradeMgr extends mgrOf(GradeCtrl, 'id', { receiveList: to('/encourage/grade/reward/red/dot') }) {
  static __className = 'G.GradeMgr';
}
