import type { RecordOf } from '../../data/records';
import { mgrOf } from '../mgrClass';
import { paid, recordCtrl, to } from '../recordClass';
import { rewardsOf, rowOf, valuesOf } from '../tables';
import { boxOf } from './boxes';

export class SignDlyCtrl extends recordCtrl(
  'ISignDly',
  { receive: paid('/encourage/sign/do/sign'), repairReceive: to('/encourage/sign/do/sign/retroactive') },
  { getRewards: rewardsOf },
) {
  static __className = 'G.SignDlyCtrl';
  override complete({ dateStr }: RecordOf<'ISignDly'>) {
    return dateStr === undefined ? undefined : { rewards: rewardsOf(rowOf('c_sign', 1)?.rewards) };
  }
}
export class SignDlyMgr extends mgrOf(SignDlyCtrl, 'dateStr', { receiveList: to('/encourage/sign/get/info') }) {
  static __className = 'G.SignDlyMgr';
}

/** The reward for a number of sign-in days. */
export class GrandAwardCtrl extends recordCtrl(
  'IGrandAward',
  { receive: paid('/encourage/receive/grand/award') },
  { getRewards: rewardsOf },
) {
  static __className = 'G.GrandAwardCtrl';
  override complete({ day }: RecordOf<'IGrandAward'>) {
    if (day === undefined) return undefined;
    const { $days = [], $box = [] } = valuesOf('c_sign');
    const boxId = $box[$days.indexOf(Number(day))];
    const box = boxOf(boxId);
    return box && { ...box, boxId };
  }
}
export class GrandAwardMgr extends mgrOf(GrandAwardCtrl, 'day', {
  receiveList: to('/encourage/sign/grand/award/list'),
}) {
  static __className = 'G.GrandAwardMgr';
}
