import { G, ke } from '../../../framework';

/** Agencies pay their performers, in diamonds; everybody else withdraws what they have earned. */
export interface Earner {
  isPerformers?: number;
  orgId?: number | string;
}

/** The records open with their first page, or not at all. */
export function openRecords({ isPerformers, orgId }: Earner): void {
  ke.waitToSee(
    (ok, fail) => G.withdrawalsCtrl.findWithdrawalsLogList({ currentPage: 1, pageSize: 20, orgId }, ok, fail),
    () => {
      const { list, total } = G.withdrawalsCtrl.data.withdrawalsLogList ?? {};
      G.moduleMgr.navigate('CPagCWithdrawRecord', { param: { list, total, isPerformers, orgId } });
    },
  );
}
