import { ask, type Id, paid, to } from './request';

interface Page {
  currentPage: number;
  pageSize: number;
  orgId?: Id;
}
interface Payout {
  paymentPlatform: number;
}
export const EARNINGS = {
  userEarningSummary: to<{ orgId?: Id }>('/mall/withdrawals/userEarningSummary'),
  userEarningDetailList: to<Page>('/mall/withdrawals/userEarningDetailList'),
  findWithdrawalsLogList: to<Page>('/mall/withdrawals/findWithdrawalsLogList'),
  getWithdrawalsLog: to<{ withdrawId?: Id }>('/mall/withdrawals/getWithdrawalsLog'),
  toCheckWithdrawals: to<Payout>('/mall/withdrawals/checkWithdrawals'),
  getWithdrawalsDetail: ask('/mall/withdrawals/withdrawalsDetail'),
  submitWithdrawals: paid<Payout>('/mall/withdrawals/submitWithdrawals'),
};
