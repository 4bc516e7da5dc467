import { EARNINGS } from '../../data/requests/earnings';
import { mgrOf } from '../mgrClass';
import { recordCtrl } from '../recordClass';

/** The user's earnings from gifts and their payout. Each reply fills one part of the record. */
export class WithdrawalsCtrl extends recordCtrl('WithdrawalsTot', EARNINGS) {
  static __className = 'G.WithdrawalsCtrl';
}

/** Holds payouts by number; replies go to the controller above. */
export class WithdrawalsMgr extends mgrOf(WithdrawalsCtrl, 'withdrawId') {
  static __className = 'G.WithdrawalsMgr';
}
