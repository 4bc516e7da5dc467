import { G, ke } from '../../../framework';

/** Performers are paid in diamonds by their agency; all other users withdraw their earnings themselves. */
export interface Earner {
  isPerformers?: number;
  orgId?: number | string;
}

/** The page opens only if its first page of records could be loaded. */
export function openRecords({ isPerformers, orgId }: Earner): void {
  ke.waitToSee(
    (ok, fail) => G.withdrawalsCtrl.findWithdrawalsLogList({ currentPage: 1, pageSize: 20, orgId }, ok, fail),
    () => {
      const { list, total } = G.withdrawalsCtrl.data.withdrawalsLogList ?? {};
      G.moduleMgr.navigate('CPagCWithdrawRecord', { param: { list, total, isPerformers, orgId } });
    },
  );
}
