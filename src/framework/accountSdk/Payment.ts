import { AB, CHAIN, type Done, hear, isError, type Next, send, setTimeout } from '../core';
import type { PlatformOrder } from '../requests/platform';
import type { AccountServer } from './net';
import { channelNamed, type Order, orderNumber, type PayChannel } from './payChannels';
import { $baseInfo, $clientInfo, $payCfg, ERR_CODE, log, session } from './state';
import { isAndroid, type Reply, TOOL } from './tool';
import { visitStore } from './visitStore';

const { PAY } = ERR_CODE;
const DELIVERY_TIMED_OUT = 8008;
/** How long a payment waits for the store to list purchases. */
const LIST_MS = 3000;
/** The phone may change its network while the store's sheet is open, so the receipt is sent up to this many times. */
const DELIVERY_ATTEMPTS = 3;

const NO_CHANNEL = { code: PAY.not_client_adapter, msg: '客户端的支付适配不存在' };
const NOTHING_TO_CONSUME = { msg: '无consume能力' };
/** What the store's error codes mean, by a word in them. */
const STORE_FAILURES: readonly [word: string, code: number, msg: string][] = [
  ['cancel', PAY.cancel, '取消支付'],
  ['failure', PAY.failure, '支付失败'],
  ['item_unavailable', PAY.pay_item_unavailable, '充值项不可用'],
  ['pending', PAY.pending, '等待批准'],
  ['already_owned', PAY.already_owned, '商品尚未消耗'],
];

const isDone = ({ status }: Reply): boolean => status !== null && status !== '' && Number(status) === 0;
const isEmpty = (value: object): boolean => !Object.keys(value).length;

/** The chosen payment channel, else the first that the server offers. */
const currentChannel = (): PayChannel | undefined =>
  channelNamed($payCfg.adapterName) ?? channelNamed($payCfg.dfAdapterList[0]);

const plugin = () => AB.mgr.getPlugin('pay');
type Step = (order: Order, next: Next, channel: PayChannel) => void;

/** Wraps a step so that it can also run by itself, with the payment channel chosen at that moment. */
const byChannel =
  (step: Step) =>
  (order: Order, next: Next, channel = currentChannel()): void =>
    channel ? step(order, next, channel) : next(NO_CHANNEL, {});

/**
 * Pays an order and delivers its goods: every purchase that a store has charged for is reported to the account server
 * until the server has accepted it, also after a restart.
 */
export class Payment {
  /** A purchase could not be reported to the server yet. */
  private isOwed = false;
  private isPaying = false;
  constructor(private readonly server: AccountServer) {
    hear({
      NETWORK_CHANGE: (isConnected) => this.settle(isConnected),
      // A line can be dead without any change of the network.
      IM_CONNECT_EVENT: (state) => this.settle(state === 'CONNECTED'),
      APP_STATE_FRONT: (isFront) => isFront && this.lookForAllowed(),
    });
  }
  /** A parent may have allowed a purchase meanwhile. Some stores show a login first, from which users also return to the app. */
  lookForAllowed(): void {
    if (session.token && !this.isPaying && !currentChannel()?.accountField) this.queryPurchasesAndHandle({}, () => {});
  }

  private settle(isConnected: boolean): void {
    if (!isConnected || !this.isOwed) return;
    this.isOwed = false;
    this.queryPurchasesAndHandle({}, () => {});
  }

  /** One payment uses the same channel throughout, whatever is chosen meanwhile. */
  pay(order: Order, done: Done): void {
    const channel = currentChannel();
    if (!channel) return done(NO_CHANNEL, {});
    this.isPaying = true;
    CHAIN.begin()
      .then((_, next) => this.queryPurchasesAndHandle({}, next, channel))
      .then((_, next) => this.serverCreateOrder(order, next))
      .then((created: Order, next) => this.showPayPage(created, next, channel))
      .then((paid: Order, next) => this.deliver(paid, next, channel, DELIVERY_ATTEMPTS))
      .then((delivered: Order, next) => {
        // The buyer already has the goods, so nobody waits for the store's answer.
        this.close(delivered, () => {}, channel);
        next(undefined, channel.consumeRequest ? {} : NOTHING_TO_CONSUME);
      })
      .end((error, result) => {
        this.isPaying = false;
        done(error, isError(error) ? {} : result);
      });
  }

  /** Lets the store finish before the app exits. */
  destroy(done: Done): void {
    const channel = currentChannel();
    if (!channel) return done(NO_CHANNEL, {});
    if (!plugin().isAdapterEnabled(channel.name, 'destroy')) return done('不支持destroy', {});
    plugin().run(channel.name, 'destroy', {}, (error) => done(isError(error) ? '取消退出' : undefined, {}));
  }

  getCrtOrderPath() {
    return isAndroid() ? '/pay/order/init' : '/pay/ios/pay/init';
  }
  getSendOrderPath() {
    return isAndroid() ? '/pay/order/success/google' : '/pay/ios/send/goods';
  }

  serverCreateOrder(order: PlatformOrder, next: Next): void {
    const { systemVersion, deviceName, packageVersion } = AB.mgr.appInfo;
    const request: Order = {
      cpOrderId: order.cp_order_id,
      openId: order.openid,
      appId: order.appid,
      orderAmount: order.order_amount,
      notifyUrl: order.notify_url,
      timestamp: order.timestamp,
      signature: order.signature,
      orderName: order.order_name,
      productId: order.product_id,
      clid: $baseInfo.clid || 1,
      area: $baseInfo.area || 1,
      pkVersion: $baseInfo.pkVersion || 'null',
      osVersion: systemVersion || 'null',
      deviceType: deviceName || 'null',
      platform: TOOL.getPlatform(),
      packageVersion: packageVersion || 'null',
      orderId: order.product_id ?? '',
      currency: order.currency ?? 'CNY',
      ip: $clientInfo.clientIp,
      curPayType: order.curPayType ?? '',
    };
    this.server.request(this.getCrtOrderPath(), request, (reply) => {
      if (!isDone(reply)) {
        TOOL.clientLogReport('MServCreate_order_err', { orderData: request, originalData: reply });
        return next({ code: PAY.create_order_failure, msg: '手游服务端创建订单失败' });
      }
      const { orderNo, payUrl = '', ntOrderInfo } = reply.data ?? {};
      next(undefined, {
        ...request,
        ...(orderNo ? { mOrderNo: orderNo, payUrl } : { mOrderNo: reply.data }),
        ...(ntOrderInfo !== undefined && { ntOrderInfo }),
      });
    });
  }

  readonly showPayPage = byChannel((order, next, channel) => {
    if (channel.onPage) return openPayPage(order, next);
    const request = channel.payRequest(order);
    if (isEmpty(request)) return next({ code: PAY.payReq_params_err, msg: '支付页面参数错误' });
    if (!plugin().isAdapterEnabled(channel.name, 'pay')) return next({ code: PAY.not_support_pay, msg: '无支付能力' });
    const take = (answer: Order): void => {
      const paid = channel.paid(answer, order);
      if (!isEmpty(paid)) return next(undefined, paid);
      TOOL.clientLogReport('payRet_params_err', { opt: paid, originalData: answer });
      next({ code: PAY.payRet_params_err, msg: '支付回调参数错误' });
    };
    const onAnswer: Done = (reported, result) => {
      const answer = (result ?? {}) as Order;
      const error = channel.failure ? channel.failure(reported, answer) : reported;
      if (!isError(error)) return take(answer);
      TOOL.clientLogReport('CShowPayPageErr', { err: error, req: request, originalData: order, res: answer });
      const code = String((error as { code?: unknown }).code ?? '');
      const [, known, msg] = STORE_FAILURES.find(([word]) => code.includes(word)) ?? ['', PAY.pay_err, '支付错误'];
      next({ code: known, msg });
    };
    const bringLater = (): void => this.queryPurchasesAndHandle({}, () => {}, channel);
    const onSilence = (): void => {
      const look = inTime((purchases: readonly Order[] = []) => {
        const own = purchases.find((purchase) => orderNumber(purchase) === order.mOrderNo);
        if (own) return take({ data: own });
        next({ code: PAY.no_answer, msg: '支付结果未知' });
        bringLater();
      });
      listPurchases(channel, look);
    };
    visitStore((answer) => plugin().run(channel.name, 'pay', request, answer), onAnswer, onSilence, bringLater);
  });

  readonly serverSend = byChannel((order, next, channel) => this.deliver(order, next, channel));

  private deliver(order: Order, next: Next, channel: PayChannel, attempts = 1): void {
    if (!channel.delivery) return next(undefined, order);
    const proof = channel.delivery(order);
    const take = (reply: Reply): void => {
      if (isDone(reply)) return next(undefined, order);
      this.isOwed = true;
      TOOL.clientLogReport('MServ_send_err', { req: proof, originalData: order });
      const timedOut = Number(reply.status) === DELIVERY_TIMED_OUT;
      next(
        timedOut
          ? { code: PAY.timeout, msg: '手游服务端发货超时' }
          : { code: PAY.MServ_send_err, msg: '手游服务端发货失败' },
      );
    };
    this.server.request(this.getSendOrderPath(), proof, take, attempts);
  }

  readonly payConsume = byChannel((order, next, channel) => {
    if (!channel.consumeRequest) return next(undefined, NOTHING_TO_CONSUME);
    if (!plugin().isAdapterEnabled(channel.name, 'consume')) {
      return next({ code: PAY.consume_not_support, msg: '不支持确认消费' });
    }
    const request = channel.consumeRequest(order);
    if (TOOL.isExistEmpty(request)) {
      return next({ code: PAY.consume_params_empty, msg: '确认消费订单参数为空' });
    }
    plugin().run(channel.name, 'consume', request, (error) => {
      if (isError(error)) next({ code: PAY.consume_err, msg: '消费失败' });
      else next(undefined, {});
    });
  });

  /** Delivers what was paid for but never delivered. What fails now is retried at the next payment or login. */
  readonly queryPurchasesAndHandle = byChannel((_options, done, channel) => {
    const finish = inTime(() => done(undefined, {}));
    if (channel.onPage) return finish();
    listPurchases(channel, (lost) =>
      TOOL.recursionHandler(lost, (purchase, next) => this.bring(channel, purchase, next), finish),
    );
  });

  private bring(channel: PayChannel, purchase: Order, next: () => void): void {
    const delivered: Next = (error) => {
      if (isError(error)) return next();
      send('PURCHASE_REPORTED', { order: orderNumber(purchase) });
      this.close({ ...purchase, isReOrder: true }, () => next(), channel);
    };
    this.serverSend(purchase, delivered, channel);
  }

  /** The buyer gets the goods whatever the store answers now; until it confirms, it keeps listing the purchase. */
  private close(delivered: Order, done: (result: unknown) => void, channel: PayChannel): void {
    const closed: Next = (failure, result = {}) => {
      if (isError(failure)) log.warn('A delivered purchase was not consumed', failure);
      done(result);
    };
    this.payConsume(delivered, closed, channel);
  }
}

/** The function calls `done` once; after some time that happens by itself. */
function inTime<Value>(done: (value?: Value) => void): (value?: Value) => void {
  let isOpen = true;
  const finish = (value?: Value): void => {
    if (isOpen) done(value);
    isOpen = false;
  };
  setTimeout(finish, LIST_MS);
  return finish;
}

/** What the store has charged for and the app hasn't confirmed. */
function listPurchases({ name, accountField }: PayChannel, done: (purchases: Order[]) => void): void {
  const query = (account: Order): void => {
    if (!plugin().isAdapterEnabled(name, 'queryPurchases')) return done([]);
    plugin().run(name, 'queryPurchases', account, (_error, result) => {
      const { data } = (result ?? {}) as { data?: unknown };
      const purchases = Array.isArray(data) ? (data as (Order | null)[]) : [];
      done(purchases.filter((purchase) => purchase && !isEmpty(purchase)) as Order[]);
    });
  };
  if (!accountField) return query({});
  const login = AB.mgr.getPlugin('login');
  if (!login.isAdapterEnabled(name, 'login')) return query({});
  login.run(name, 'login', {}, (_error, result) => {
    const { data = {} } = (result ?? {}) as { data?: Order };
    query({ [accountField]: data[accountField] ?? '' });
  });
}

function openPayPage({ payUrl }: Order, next: Next): void {
  if (!payUrl) return next({ code: PAY.payReq_params_err, msg: 'h5支付url为空' });
  const headers = { Referer: $payCfg.payReferer };
  TOOL.nativeRequest('openWebview', { url: payUrl, headers, isBrowserMode: false }, () => {});
  next();
}
