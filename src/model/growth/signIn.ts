import type { RecordOf } from '../../data/records';
import { GRAND_AWARD, GRAND_AWARDS, SIGN_IN, SIGN_INS } from '../../data/requests/growth';
import { mgrOf } from '../mgrClass';
import { recordCtrl } from '../recordClass';
import { rewardsOf, rowOf, valuesOf } from '../tables';
import { boxOf } from './boxes';

export class SignDlyCtrl extends recordCtrl('ISignDly', SIGN_IN, { getRewards: rewardsOf }) {
  static __className = 'G.SignDlyCtrl';
  override complete({ dateStr }: RecordOf<'ISignDly'>) {
    return dateStr === undefined ? undefined : { rewards: rewardsOf(rowOf('c_sign', 1)?.rewards) };
  }
}
export class SignDlyMgr extends mgrOf(SignDlyCtrl, 'dateStr', SIGN_INS) {
  static __className = 'G.SignDlyMgr';
}

/** The reward for a number of sign-in days. */
export class GrandAwardCtrl extends recordCtrl('IGrandAward', GRAND_AWARD, { getRewards: rewardsOf }) {
  static __className = 'G.GrandAwardCtrl';
  override complete({ day }: RecordOf<'IGrandAward'>) {
    if (day === undefined) return undefined;
    const { $days = [], $box = [] } = valuesOf('c_sign');
    const boxId = $box[$days.indexOf(Number(day))];
    const box = boxOf(boxId);
    return box && { ...box, boxId };
  }
}
export class GrandAwardMgr extends mgrOf(GrandAwardCtrl, 'day', GRAND_AWARDS) {
  static __className = 'G.GrandAwardMgr';
}
