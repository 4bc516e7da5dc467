import { WITHDRAWAL_OBSTACLES } from '../../src/data/config/withdrawals';
import { ACCOUNT } from '../../src/data/requests/accounts';
import { DATA_INFO } from '../../src/data/requests/community';
import { EARNINGS } from '../../src/data/requests/earnings';
import { isAbroad } from '../builds';
import { ownRecord } from '../community/accountRecords';
import { diamondsOf, type Gift } from '../community/gifts';
import type { Withdrawal } from '../community/payouts';
import type { Account } from '../community/world';
import { isSame } from '../ids';
import type { Router } from '../router';
import { pageOf } from './lists';

const PAGE_SIZE = 20;

function placeOf({ roomId, postId, roleId }: Gift): string {
  if (roleId) return 'role';
  if (roomId) return 'voice_room';
  return postId ? 'tipToPost' : 'chat';
}

/** Performers of an agency are paid in diamonds. */
const earnedWith = ({ orgId }: Account): ((gift: Gift) => number) => (orgId ? diamondsOf : ({ worth }) => worth);

const own = (me: Account) => ({ accTot: { data: ownRecord(me) } });

/** Earnings from gifts, payout accounts and withdrawals. */
export function earnings(router: Router): void {
  const { on, reads } = router.community();

  reads(EARNINGS.userEarningSummary, ({ me, world: { payouts, gifts } }) => {
    payouts.look(me);
    const worthOf = earnedWith(me);
    const earningSummary = {
      withdrawableEarnings: me.orgId ? payouts.owed(me) : payouts.left(me),
      todayEarnings: payouts.earned(me, gifts.isGiven(0), worthOf),
      totalEarnings: payouts.earned(me, undefined, worthOf),
    };
    return { withdrawalsTot: { earningSummary } };
  });
  reads(EARNINGS.userEarningDetailList, (call) => {
    const { me, world } = call;
    const all = world.payouts.paidGifts(me);
    const rows = pageOf(call, all, ({ id }) => id, PAGE_SIZE).map((gift) => {
      const { accountId, nickname: nickName, isHide } = world.gifts.giverOf(gift);
      return {
        id: String(gift.id),
        ...(isHide ? { isHide } : { accountId, nickName }),
        itemId: gift.itemId,
        numOf: gift.count,
        price: earnedWith(me)(gift),
        dmd: diamondsOf(gift),
        time: gift.time,
        dataSource: placeOf(gift),
      };
    });
    return { withdrawalsTot: { earningDetailList: { total: all.length, list: rows } } };
  });

  reads(EARNINGS.getWithdrawalsDetail, ({ me, world: { payouts } }) => ({
    withdrawalsTot: {
      withdrawalsDetail: {
        withdrawableAmount: payouts.payableYuan(me),
        realWithdrawableAmount: payouts.payableYuan(me),
        cumulativeWithdrawableMoney: payouts.taken(me),
      },
    },
  }));
  reads(EARNINGS.toCheckWithdrawals, ({ me, world }) => {
    const reason = world.payouts.refusalReason(me);
    const code = reason ? WITHDRAWAL_OBSTACLES[reason].code : 0;
    return { withdrawalsTot: { checkWithdrawals: { isPass: Number(!code), code } } };
  });
  reads(EARNINGS.findWithdrawalsLogList, (call) => {
    const { me, world } = call;
    const isAgencys = ({ dmd }: Withdrawal) => dmd !== undefined;
    const all = world.payouts.of(me).filter((payment) => isAgencys(payment) === !!me.orgId);
    const list = pageOf(call, all, ({ withdrawId }) => withdrawId, PAGE_SIZE);
    return { withdrawalsTot: { withdrawalsLogList: { total: all.length, list } } };
  });
  reads(EARNINGS.getWithdrawalsLog, ({ me, world, body }) => {
    const payment = world.payouts.of(me).find(({ withdrawId }) => isSame(withdrawId, body.withdrawId));
    return { withdrawalsTot: { withdrawalsLog: payment } };
  });
  reads(
    DATA_INFO.withdrawalsSwitchCheck,
    // Withdrawals are only possible in China, whose platforms can verify accounts and users.
    ({ headers }) => ({ dataInfoTot: { withdrawSwitch: Number(!isAbroad(headers.packagename)) } }),
  );

  on(EARNINGS.submitWithdrawals, ({ me, world }) => ({
    withdrawalsTot: { withdrawalsLog: world.payouts.withdraw(me) },
  }));
  on(ACCOUNT.setThirdPartyPlatforms, (call) => {
    const { world, me, body } = call;
    world.payouts.bind(me, body.isBind ? body.account : undefined);
    return own(me);
  });
  on(ACCOUNT.userJoinOrg, ({ me, world, body }) => {
    world.payouts.join(me, body.orgId ?? '');
    return own(me);
  });
}
