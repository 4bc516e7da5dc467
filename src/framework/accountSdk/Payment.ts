import { AB, CHAIN, type Done, hear, isError, type Next, setTimeout } from '../core';
import type { AccountServer } from './net';
import { channelNamed, type Order, type PayChannel } from './payChannels';
import { $baseInfo, $clientInfo, $payCfg, ERR_CODE, log } from './state';
import { isAndroid, type Reply, TOOL } from './tool';

const { PAY } = ERR_CODE;
const DELIVERY_TIMED_OUT = 8008;
/** How long a new payment waits for the store to report earlier, undelivered purchases. */
const RECOVERY_WAIT_MS = 3000;
/** The phone may change its network while the store's sheet is open, so the receipt is sent up to this many times. */
const DELIVERY_ATTEMPTS = 3;

const NO_CHANNEL = { code: PAY.not_client_adapter, msg: '客户端的支付适配不存在' };
const NOTHING_TO_CONSUME = { msg: '无consume能力' };
/** What the store's error codes mean, by a word in them. */
const STORE_FAILURES: readonly [word: string, code: number, msg: string][] = [
  ['cancel', PAY.cancel, '取消支付'],
  ['failure', PAY.failure, '支付失败'],
  ['item_unavailable', PAY.pay_item_unavailable, '充值项不可用'],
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
  constructor(private readonly server: AccountServer) {
    hear({
      NETWORK_CHANGE: (isConnected) => {
        if (!isConnected || !this.isOwed) return;
        this.isOwed = false;
        this.queryPurchasesAndHandle({}, () => {});
      },
    });
  }

  /** One payment uses the same channel throughout, whatever is chosen meanwhile. */
  pay(order: Order, done: Done): void {
    const channel = currentChannel();
    if (!channel) return done(NO_CHANNEL, {});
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
      .end((error, result) => done(error, isError(error) ? {} : result));
  }

  /** Lets the store finish before the app exits. */
  destroy(done: Done): void {
    const channel = currentChannel();
    if (!channel) return done(NO_CHANNEL, {});
    if (!plugin().isAdapterEnabled(channel.name, 'destroy')) return done('不支持destroy', {});
    plugin().run(channel.name, 'destroy', {}, (error) => done(isError(error) ? '取消退出' : undefined, {}));
  }

  getCrtOrderPath(): string {
    return isAndroid() ? '/pay/order/init' : '/pay/ios/pay/init';
  }
  getSendOrderPath(): string {
    return isAndroid() ? '/pay/order/success/google' : '/pay/ios/send/goods';
  }

  serverCreateOrder(order: Order, next: Next): void {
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
      const data = (reply.data ?? {}) as Order;
      const { orderNo, payUrl = '', ntOrderInfo } = data;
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
    plugin().run(channel.name, 'pay', request, (reported, result) => {
      const answer = (result ?? {}) as Order;
      const error = channel.failure ? channel.failure(reported, answer) : reported;
      if (isError(error)) {
        TOOL.clientLogReport('CShowPayPageErr', { err: error, req: request, originalData: order, res: answer });
        const code = String((error as { code?: unknown }).code ?? '');
        const [, known, msg] = STORE_FAILURES.find(([word]) => code.includes(word)) ?? ['', PAY.pay_err, '支付错误'];
        return next({ code: known, msg });
      }
      const paid = channel.paid(answer, order);
      if (!isEmpty(paid)) return next(undefined, paid);
      TOOL.clientLogReport('payRet_params_err', { opt: paid, originalData: answer });
      next({ code: PAY.payRet_params_err, msg: '支付回调参数错误' });
    });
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
    let open = true;
    const finish = (): void => {
      if (open) done(undefined, {});
      open = false;
    };
    if (channel.onPage) return finish();
    setTimeout(finish, RECOVERY_WAIT_MS);
    const query = (account: Order): void => {
      if (!plugin().isAdapterEnabled(channel.name, 'queryPurchases')) return finish();
      plugin().run(channel.name, 'queryPurchases', account, (_error, result) => {
        const { data } = (result ?? {}) as { data?: unknown };
        const purchases = Array.isArray(data) ? (data as (Order | null)[]) : [];
        const lost = purchases.filter((purchase) => purchase && !isEmpty(purchase)) as Order[];
        TOOL.recursionHandler(lost, (purchase, next) => this.bring(channel, purchase, next), finish);
      });
    };
    const { accountField } = channel;
    if (!accountField) return query({});
    const login = AB.mgr.getPlugin('login');
    if (!login.isAdapterEnabled(channel.name, 'login')) return query({});
    login.run(channel.name, 'login', {}, (_error, result) => {
      const { data = {} } = (result ?? {}) as { data?: Order };
      query({ [accountField]: data[accountField] ?? '' });
    });
  });

  private bring(channel: PayChannel, purchase: Order, next: () => void): void {
    const delivered: Next = (error) =>
      isError(error) ? next() : this.close({ ...purchase, isReOrder: true }, () => next(), channel);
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

function openPayPage({ payUrl }: Order, next: Next): void {
  if (!payUrl) return next({ code: PAY.payReq_params_err, msg: 'h5支付url为空' });
  const headers = { Referer: $payCfg.payReferer };
  TOOL.nativeRequest('openWebview', { url: payUrl, headers, isBrowserMode: false }, () => {});
  next();
}
