import { DAY_MS } from '../../data/durations';
import { ke } from '../../framework';
import { sheet } from '../../ui';
import type { ScreenTable } from '../../ui/screen';
import { earningsStyles, recordStyles } from './sheets';

export { maskPayoutAccount } from './account';
export { JoinAgencyDialog } from './notices/JoinAgencyDialog';
export { WithdrawNotice } from './notices/ServiceCard';
export * from './published';

export const sheets = [
  sheet(() => ({
    _CWithdrawEarningslist_nullImage: earningsStyles.nothingImage,
    _CWithdrawRecord_SectionList_Footer_NullView: recordStyles.nothing,
    _CWithdrawRecord_SectionList_Footer_NullText: recordStyles.nothingText,
  })),
];

/** Examples of withdrawals in every state, over two months. */
const sampleRecords = () => {
  const states = [1, 3, 2].map((withdrawStatus, index) => {
    const withdrawTime = ke.DATE.now() - index * 21 * DAY_MS;
    const account = '13800138000';
    return { withdrawId: `W${index}`, account, withdrawTime, endTime: withdrawTime, money: 120, withdrawStatus };
  });
  return { list: states, total: states.length };
};

export const screens = {
  CPagCWithdrawIncome: { load: () => import('./income/Income'), sample: () => ({}) },
  CPagCWithdrawTrue: { load: () => import('./withdrawal/Withdraw'), sample: () => ({}) },
  CPagCWithdrawRecord: {
    load: () => import('./withdrawal/Records'),
    onBefore: (next) => next(),
    sample: sampleRecords,
  },
  CPagCWithdrawDetails: {
    load: () => import('./withdrawal/Details'),
    sample: () => ({ withdrawId: 'W1735000000000' }),
  },
  CPagCWithdrawBindPayment: { load: () => import('./payout/BindPayment'), sample: () => ({ isBind: 0 }) },
  CPagCWithdrawAssistant: { load: () => import('./notices/Assistant') },
} satisfies ScreenTable;
