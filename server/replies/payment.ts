/*
 * Takes a purchase from order to delivery across three groups of paths. The community opens an
 * order and hands out its number and signature; the sdk and account paths look the order up by
 * these two, check the buyer's age, and lead to a payment page. A matching receipt marks the order
 * as paid. The app then asks for sendItem, which collects the user's orders from deliver, adds the
 * goods to the account, and reports the new totals.
 */
import { CURRENCY } from '../../src/data/config/currency';
import { FIRST_TOP_UP, ITEMS } from '../../src/data/config/items';
import { ASSISTANT_NOTICE } from '../../src/data/config/notices';
import { RECHARGE } from '../../src/data/config/recharge';
import { ORDER, RECHARGES } from '../../src/data/requests/wallet';
import type { PlatformOrder } from '../../src/framework/requests/platform';
import { ownRecord } from '../community/accountRecords';
import { countIn } from '../community/gifts';
import type { Order } from '../community/orders';
import { checkAge, hasToppedUp, packageTot, receive, walletTot } from '../community/wallet';
import type { World } from '../community/world';
import { type Call, Refusal, type Router } from '../router';

const ORDER_FAILED = 1;
/** The platform's error code for payments by minors. */
const TOO_YOUNG = 20001;
const OVER_LIMIT = 20002;
/** Payment methods on web pages, by the app's numbers; any other is paid in the phone's app store. */
const PAGES: Readonly<Record<number, string>> = { 1: 'wxmweb', 2: 'alipaywap' };

/**
 * Shared by both init paths. Number and signature must fit together for the order to be found, and
 * the age check comes before any address is given out. The page gets the same pair in its query,
 * so that it can find the order again.
 */
const accountOrder = ({ world, body, headers }: Call<{ cpOrderId?: string; signature?: string }>) => {
  const order = world.orders.find(body.cpOrderId, body.signature);
  if (!order) throw new Refusal(ORDER_FAILED, 'There is no such order');
  if (world.orders.tooYoungFor(order)) throw new Refusal(ORDER_FAILED, 'You are too young for this purchase');
  const page = new URLSearchParams({ order: order.no, sign: order.sign });
  return { orderNo: order.no, payUrl: `http://${headers.host}/pages/pay?${page}` };
};
/** The receipt of the app store proves the payment; sending it again has no effect. */
const showReceipt = (world: World, orderNo: string, receipt: string): object => {
  const order = world.orders.get(orderNo);
  // The receipt has to equal what world.prove yields for this order number. Both conditions are
  // tested before pay, so an unknown order or a wrong receipt changes nothing.
  if (!order || receipt !== world.prove(orderNo, 0)) throw new Refusal(ORDER_FAILED, 'The receipt is not genuine');
  world.orders.pay(order);
  return {};
};

/** Buying diamonds: the community creates the order, the platform handles the payment, and the community delivers. */
export function payment(router: Router): void {
  // Object keys are strings even when the table is numbered, so each id is turned back into a
  // number.
  router.reads.on(RECHARGES.receiveList, () => ({
    rechargeTot: { list: Object.keys(RECHARGE.rows).map((id) => ({ id: Number(id) })) },
  }));

  router.on(ORDER.create, ({ world, me, body }) => {
    // Runs before open, so that a refusal by age leaves no order behind.
    checkAge(me);
    const order = world.orders.open(me.id, Number(body.rchgId), body.ext ?? {});
    if (!order) throw new Refusal(ORDER_FAILED);
    return { orderInfo: { orderNo: order.no, sign: order.sign } };
  });

  router.reads.open('sdk', '/game/showpaypage', ({ world, body }) => {
    const order = world.orders.find(body.orderno, body.sign);
    if (!order) throw new Refusal(ORDER_FAILED, 'There is no such order');
    // An order without a payType looks up entry 0, which doesn't exist. The resulting undefined is
    // left out by JSON.stringify, so the page sees no curPayType at all. The url of the reply
    // holds this JSON text, not an address.
    const made = {
      cp_order_id: order.no,
      openid: `open-${order.accountId}`,
      appid: 'vimbo-app',
      order_amount: order.money,
      notify_url: '',
      timestamp: world.now(),
      order_name: order.name,
      signature: order.sign,
      product_id: order.product,
      currency: order.currency,
      curPayType: PAGES[order.payType ?? 0],
    } satisfies PlatformOrder;
    return { url: JSON.stringify(made) };
  });
  /** Always enabled, since a user may have verified their identity a moment ago. */
  router.reads.open('sdk', '/game/query_limitPay', () => ({}));
  router.reads.open('sdk', '/game/limitPay', ({ world, body }) => {
    const order = world.orders.find(body.orderno, body.sign);
    if (!order) throw new Refusal(ORDER_FAILED, 'There is no such order');
    const limit = world.orders.tooYoungFor(order);
    // No limit gives an empty object, which lets the payment go on. A limit with a fee is reported
    // as OVER_LIMIT, one without as TOO_YOUNG. The limit's own fields are spread last and so win
    // over the ones before them.
    return { ...(limit && { status: 'fail', msgCode: limit.fee ? OVER_LIMIT : TOO_YOUNG, force: true, ...limit }) };
  });
  router.open('sdk', '/game/clientPayCall', () => ({}));

  for (const path of ['/pay/order/init', '/pay/ios/pay/init'] as const)
    router.reads.open('account', path, accountOrder);

  // The order number may come alone or in a list, of which the first counts: 'A' and ['A', 'B']
  // both give 'A'. An empty list becomes the text 'undefined', for which no order is expected.
  // Here the receipt is URI-encoded and has to be decoded before it is compared.
  router.open('account', '/pay/ios/send/goods', ({ world, body: { orderNo = [], checkStr = '' } }) =>
    showReceipt(world, String([orderNo].flat()[0]), decodeURIComponent(checkStr)),
  );
  router.open('account', '/pay/order/success/google', ({ world, body: { orderUuid = '', signature = '' } }) =>
    showReceipt(world, orderUuid, signature),
  );

  router.on(ORDER.sendItem, ({ world, me }) => {
    // Without orders to deliver the handler stops here, so asking again grants nothing and writes
    // no notice.
    const orders = world.orders.deliver(me.id);
    if (!orders.length) return {};
    // The first purchase includes the bonus for new buyers.
    const goodsOf = ({ goods, isFirst }: Order) => [
      ...goods,
      ...(isFirst ? (RECHARGE.single?.$firstrchgRwd ?? []) : []),
    ];
    receive(me, orders.flatMap(goodsOf), world.now());
    // Counts the goods alone, without the bonus, whereas the notice below includes it. With 60
    // diamonds bought and 10 as a bonus, me.bought grows by 60 and the notice says 70.
    const bought = orders.map(({ goods }) => countIn(goods, CURRENCY.diamond));
    me.bought = bought.reduce((sum, count) => sum + count, me.bought ?? 0);
    // Adds a single FIRST_TOP_UP item, and only while hasToppedUp still says no.
    if (!hasToppedUp(me)) receive(me, [[FIRST_TOP_UP, 1]], world.now());
    const diamonds = orders
      .flatMap(goodsOf)
      .reduce((sum, [item, count]) => sum + (item === CURRENCY.diamond ? count : 0), 0);
    world.notes.add(me.id, 'sysQgHelper', {
      more: { showStatus: ASSISTANT_NOTICE.topUp, expandData: { masonry: diamonds, time: world.now() } },
    });
    const shown = (order: Order) =>
      goodsOf(order).map(([itemId, count]) => ({ itemId, count, icon: ITEMS.rows[itemId]?.icon }));
    // Built last, so that the wallet, the package and the account record already contain
    // everything received above. The goods are keyed by buyer, order and first purchase: user 7
    // with order A1 as the first gives '7-A1-1'.
    return {
      orderNoList: orders.map(({ no }) => no),
      orderInfo: {
        orderGoods: Object.fromEntries(
          orders.map((order) => [`${me.id}-${order.no}-${Number(!!order.isFirst)}`, shown(order)]),
        ),
      },
      walletTot: walletTot(me),
      packageTot: packageTot(me),
      accTot: { data: ownRecord(me) },
    };
  });
  router.on(ORDER.wsReLineSendItem, () => ({}));
}
