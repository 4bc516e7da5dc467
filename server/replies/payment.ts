import { CURRENCY } from '../../src/data/config/currency';
import { RECHARGE } from '../../src/data/config/recharge';
import type { SyncData } from '../../src/data/records';
import { type Call, Refusal, type Router } from '../router';

const ORDER_FAILED = 1;
/** Ways to pay, by the number that the app sends; this machine knows no store, only a page of its own. */
const PAGES: Readonly<Record<number, string>> = { 1: 'wxmweb', 2: 'alipaywap' };
const DEFAULT_PAGE = 2;

interface OrderRequest {
  rchgId?: number | string;
  ext?: { currency?: string; payType?: number };
}

/** Buying diamonds: the community makes the order, the platform has it paid on a page, the community hands out. */
export function payment(router: Router): void {
  router.on('community', '/mall/recharge/list', (): object => ({
    rechargeTot: { list: Object.keys(RECHARGE.rows).map((id) => ({ id: Number(id) })) },
  }));

  router.on<OrderRequest>('community', '/mall/order/orderCreate/common', ({ world, me, body }): SyncData => {
    const order = world.orders.open(me.id, Number(body.rchgId), body.ext ?? {});
    if (!order) throw new Refusal(ORDER_FAILED);
    return { orderInfo: { orderNo: order.no, sign: order.sign } };
  });

  router.open<{ orderno?: string; sign?: string }>('sdk', '/game/showpaypage', ({ world, body }) => {
    const order = world.orders.find(body.orderno, body.sign);
    if (!order) throw new Refusal(ORDER_FAILED, 'There is no such order');
    const made = {
      cp_order_id: order.no,
      openid: `open-${order.accountId}`,
      appid: 'vimbo-app',
      order_amount: order.money,
      notify_url: '',
      timestamp: world.now(),
      order_name: order.name,
      signature: order.sign,
      product_id: order.name,
      currency: order.currency,
      curPayType: PAGES[order.payType ?? DEFAULT_PAGE],
    };
    return { url: JSON.stringify(made) };
  });
  router.open('sdk', '/game/limitPay', () => ({}));
  router.open('sdk', '/game/clientPayCall', () => ({}));

  const accountOrder = ({ world, body, headers }: Call<{ cpOrderId?: string; signature?: string }>) => {
    const order = world.orders.find(body.cpOrderId, body.signature);
    if (!order) throw new Refusal(ORDER_FAILED, 'There is no such order');
    const page = new URLSearchParams({ order: order.no, sign: order.sign });
    return { orderNo: order.no, payUrl: `http://${headers.host}/pages/pay?${page}` };
  };
  for (const path of ['/pay/order/init', '/pay/ios/pay/init']) router.open('account', path, accountOrder);

  router.on('community', '/mall/order/sendItem/common', ({ world, me }): SyncData & { orderNoList?: string[] } => {
    const orders = world.orders.deliver(me.id);
    if (!orders.length) return {};
    for (const [item, count] of orders.flatMap(({ goods }) => goods)) {
      if (item === CURRENCY.diamond) me.wallet.dmd += count;
    }
    const goodsOf = ({ goods }: (typeof orders)[number]) => goods.map(([itemId, count]) => ({ itemId, count }));
    return {
      orderNoList: orders.map(({ no }) => no),
      orderInfo: { orderGoods: Object.fromEntries(orders.map((order) => [`${me.id}-${order.no}-0`, goodsOf(order)])) },
      walletTot: { list: [{ type: CURRENCY.diamond, money: me.wallet.dmd }] },
    };
  });
  router.on('community', '/mall/order/web/compensate', () => ({}));
}
