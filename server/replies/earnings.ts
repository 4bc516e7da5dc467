import type { SyncData } from '../../src/data/records';
import type { Account, World } from '../community/world';
import { type Call, Refusal, type Router } from '../router';

/** What a gift is worth in money: a share of the charm that it brought. */
const YUAN_PER_CHARM = 0.05;
const LEAST = 100;
const { floor } = Math;

interface Withdrawal {
  withdrawId: string;
  money: number;
  withdrawTime: number;
}

/** Earnings from gifts, and their payout; here the bank only pretends. */
export function earnings(router: Router): void {
  const paidOut = new WeakMap<Account, Withdrawal[]>();
  const on = <Body>(path: string, run: (call: Call<Body>) => SyncData['withdrawalsTot']) =>
    router.on<Body>('community', `/mall/withdrawals/${path}`, (call): SyncData => ({ withdrawalsTot: run(call) }));

  const earned = (me: Account, world: World, counts: (gift: World['gifts']['all'][number]) => boolean = () => true) =>
    world.gifts.all.filter((gift) => gift.to === me.id && counts(gift)).reduce((sum, { worth }) => sum + worth, 0);
  const logOf = (me: Account): Withdrawal[] => paidOut.get(me) ?? [];
  const left = (me: Account, world: World): number => {
    const taken = logOf(me).reduce((sum, { money }) => sum + money, 0);
    return floor(earned(me, world) * YUAN_PER_CHARM) - taken;
  };
  const shown = (withdrawal: Withdrawal) => ({ ...withdrawal, paymentPlatform: 2, withdrawStatus: 1 });

  on('userEarningSummary', ({ me, world }) => ({
    earningSummary: {
      withdrawableEarnings: left(me, world),
      todayEarnings: earned(me, world, world.gifts.isFrom(0)),
      totalEarnings: earned(me, world),
    },
  }));
  on<{ currentPage?: number; pageSize?: number }>('userEarningDetailList', ({ me, world, body }) => {
    const { currentPage = 1, pageSize = 20 } = body;
    const all = world.gifts.all.filter(({ to }) => to === me.id).reverse();
    const page = all.slice((currentPage - 1) * pageSize, currentPage * pageSize);
    const list = page.map(({ from, itemId, count, worth, time }, index) => ({
      ...{
        id: index,
        accountId: from,
        nickName: world.accounts.get(from)?.nickname,
        itemId,
        numOf: count,
        price: worth,
        time,
      },
    }));
    return { earningDetailList: { total: all.length, list } };
  });
  on('findWithdrawalsLogList', ({ me }) => ({
    withdrawalsLogList: { total: logOf(me).length, list: logOf(me).map(shown) },
  }));
  on<{ withdrawId?: string }>('getWithdrawalsLog', ({ me, body }) => {
    const found = logOf(me).find(({ withdrawId }) => withdrawId === body.withdrawId);
    return { withdrawalsLog: found && shown(found) };
  });
  on('checkWithdrawals', ({ me, world }) => ({ checkWithdrawals: { isPass: Number(left(me, world) >= LEAST) } }));
  on('withdrawalsDetail', ({ me, world }) => ({
    withdrawalsDetail: { withdrawableAmount: left(me, world), realWithdrawableAmount: left(me, world) },
  }));
  on('submitWithdrawals', ({ me, world }) => {
    const money = left(me, world);
    if (money < LEAST) throw new Refusal(4104);
    const withdrawal = { withdrawId: `W${world.now()}`, money, withdrawTime: world.now() };
    paidOut.set(me, [withdrawal, ...logOf(me)]);
    return { withdrawalsLog: shown(withdrawal) };
  });
  router.on(
    'community',
    '/mall/withdrawals/withdrawalsSwitchCheck',
    (): SyncData => ({ dataInfoTot: { withdrawSwitch: 1 } }),
  );
}
