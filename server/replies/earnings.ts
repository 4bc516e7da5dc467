import { CURRENCY, PER_DIAMOND } from '../../src/data/config/currency';
import { ITEMS } from '../../src/data/config/items';
import type { SyncData } from '../../src/data/records';
import type { Gift } from '../community/gifts';
import { type Account, ownRecord } from '../community/world';
import type { Call, Router } from '../router';
import { type Page, pageOf } from './lists';

const PAGE_SIZE = 20;

/** What it cost; gifts for gold come to parts of a diamond. */
function diamondsOf({ itemId, count }: Gift): number {
  const [money, price] = ITEMS.rows[itemId]?.consume?.[0] ?? [CURRENCY.diamond, 0];
  return (price * count) / (money === CURRENCY.diamond ? 1 : PER_DIAMOND);
}
const placeOf = ({ roomId, postId }: Gift): string => (roomId ? 'voice_room' : postId ? 'tipToPost' : 'chat');

const own = (me: Account): SyncData => ({ accTot: { data: ownRecord(me) } });

/** What users earn with gifts, where it is paid to, and how far each payment is. */
export function earnings(router: Router): void {
  const on = <Body = Page>(path: string, run: (call: Call<Body>) => SyncData['withdrawalsTot']) =>
    router.on<Body>('community', `/mall/withdrawals/${path}`, (call): SyncData => ({ withdrawalsTot: run(call) }));

  on('userEarningSummary', ({ me, world: { payouts, gifts } }) => {
    payouts.look(me);
    return {
      earningSummary: {
        withdrawableEarnings: payouts.left(me),
        todayEarnings: payouts.earned(me, gifts.isFrom(0)),
        totalEarnings: payouts.earned(me),
      },
    };
  });
  on('userEarningDetailList', (call) => {
    const { me, world } = call;
    const all = world.gifts.receivedBy(me.id);
    const rows = pageOf(call, all, (gift) => gift, PAGE_SIZE).map((gift) => ({
      id: String(world.gifts.all.indexOf(gift) + 1),
      accountId: gift.from,
      nickName: world.accounts.get(gift.from)?.nickname,
      itemId: gift.itemId,
      numOf: gift.count,
      price: gift.worth,
      dmd: diamondsOf(gift),
      time: gift.time,
      dataSource: placeOf(gift),
    }));
    return { earningDetailList: { total: all.length, list: rows } };
  });

  on('withdrawalsDetail', ({ me, world: { payouts } }) => ({
    withdrawalsDetail: {
      withdrawableAmount: payouts.leftYuan(me),
      realWithdrawableAmount: payouts.leftYuan(me),
      cumulativeWithdrawableMoney: payouts.taken(me),
    },
  }));
  on('checkWithdrawals', ({ me, world }) => {
    const code = world.payouts.hindrance(me);
    return { checkWithdrawals: { isPass: Number(!code), code: code ?? 0 } };
  });
  on('submitWithdrawals', ({ me, world }) => ({ withdrawalsLog: world.payouts.withdraw(me) }));
  on('findWithdrawalsLogList', (call) => {
    const all = call.world.payouts.of(call.me);
    const list = pageOf(call, all, ({ withdrawId }) => withdrawId, PAGE_SIZE);
    return { withdrawalsLogList: { total: all.length, list } };
  });
  on<{ withdrawId?: string }>('getWithdrawalsLog', ({ me, world, body }) => ({
    withdrawalsLog: world.payouts.of(me).find(({ withdrawId }) => withdrawId === body.withdrawId),
  }));
  router.on(
    'community',
    '/mall/withdrawals/withdrawalsSwitchCheck',
    (): SyncData => ({ dataInfoTot: { withdrawSwitch: 1 } }),
  );

  router.on<{ account?: string; isBind?: number }>('community', '/user/info/saveThirdPartyPlatform', (call) => {
    const { world, me, body } = call;
    world.payouts.bind(me, body.isBind ? body.account : undefined);
    return own(me);
  });
  router.on<{ orgId: number | string }>('community', '/user/org/userJoinOrg', ({ me, world, body }) => {
    world.payouts.join(me, body.orgId);
    return own(me);
  });
}
