import type { Id } from '../ids';
import { mgrOf } from '../mgrClass';
import { ask, paid, recordCtrl, to } from '../recordClass';

interface Page {
  currentPage: number;
  pageSize: number;
  orgId?: Id;
}
interface Payout {
  paymentPlatform: number;
}

/** The user's earnings from gifts and their payout. Each reply fills one part of the record. */
export class WithdrawalsCtrl extends recordCtrl('WithdrawalsTot', {
  userEarningSummary: to<{ orgId?: Id }>('/mall/withdrawals/userEarningSummary'),
  userEarningDetailList: to<Page>('/mall/withdrawals/userEarningDetailList'),
  findWithdrawalsLogList: to<Page>('/mall/withdrawals/findWithdrawalsLogList'),
  getWithdrawalsLog: to<{ withdrawId?: Id }>('/mall/withdrawals/getWithdrawalsLog'),
  toCheckWithdrawals: to<Payout>('/mall/withdrawals/checkWithdrawals'),
  getWithdrawalsDetail: ask('/mall/withdrawals/withdrawalsDetail'),
  submitWithdrawals: paid<Payout>('/mall/withdrawals/submitWithdrawals'),
}) {
  static __className = 'G.WithdrawalsCtrl';
}

/** Holds payouts by number; replies go to the controller above. */
export class WithdrawalsMgr extends mgrOf(WithdrawalsCtrl, 'withdrawId') {
  static __className = 'G.WithdrawalsMgr';
}
