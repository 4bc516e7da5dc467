import { AB, MD5 } from '../core';
import { session } from './state';
import { TOOL } from './tool';

/** An order on its way through the steps of a payment; each step adds fields. */
export type Order = Record<string, unknown>;

/**
 * A payment channel: what is requested from its store, and how the answers are read. An empty record means that
 * something is missing.
 */
export interface PayChannel {
  /** What the phone's payment plugin calls it. */
  name: string;
  /** The payment happens on a web page; the server gets the result by itself. */
  onPage?: boolean;
  payRequest(order: Order): Order;
  /** The order after the store has taken the money. */
  paid(answer: Order, order: Order): Order;
  /** The proof of purchase for the account server; absent where the store informs the server itself. */
  delivery?(order: Order): Order;
  /** Tells the store that the goods were delivered; absent where the store needs no confirmation. */
  consumeRequest?(order: Order): Order;
  /** The store's own account, logged in to before its purchases are asked for. */
  accountField?: string;
  failure?(error: unknown, answer: Order): unknown;
}

type Fields = Readonly<Record<string, string>>;

/** Copies the fields under their new names; a missing one becomes an empty text. */
const take = (from: Order, fields: Fields): Order =>
  Object.fromEntries(Object.entries(fields).map(([to, key]) => [to, from[key] ?? '']));
const dataOf = (answer: Order): Order => (answer.data ?? {}) as Order;
const packageVersion = () => AB.mgr.appInfo.packageVersion;
const firstOf = (...values: unknown[]) => values.find(Boolean) ?? '';

/** The number of the order that a purchase belongs to, which each plugin gives another name. */
export const orderNumber = ({ mOrderNo, orderNo, order_no, accountIdentifiers }: Order): unknown =>
  firstOf(mOrderNo, orderNo, order_no, (accountIdentifiers as Order | undefined)?.zza);

/** The store's answer overlaid with the order's own fields; nothing if the store sent nothing. */
function merged(answer: Order, order: Order): Order {
  const data = dataOf(answer);
  return TOOL.isObject(data) && Object.keys(data).length ? { ...data, ...order } : {};
}

const STORE_REQUEST: Fields = { productId: 'productId', orderNo: 'mOrderNo', timestamp: 'timestamp' };
const GOOGLE_PROOF = ['signature', 'originalJson', 'purchaseToken'];

const google: PayChannel = {
  name: 'google',
  payRequest: (order) => take(order, STORE_REQUEST),
  paid(answer, order) {
    const data = dataOf(answer);
    if (!TOOL.checkValuesExist(data, GOOGLE_PROOF)) return {};
    return { ...order, ...Object.fromEntries(GOOGLE_PROOF.map((name) => [name, data[name]])) };
  },
  delivery: (order) => ({
    ...take(order, { orderInfo: 'originalJson', signature: 'signature' }),
    orderUuid: firstOf(order.mOrderNo, (order.accountIdentifiers as Order | undefined)?.zza),
    packageVersion: packageVersion(),
  }),
  consumeRequest: (order) => take(order, { purchaseToken: 'purchaseToken' }),
};

function receiptSign(receipt: string): string {
  const inner = MD5.encode(`cert=${receipt}&token=${session.token}`.toLowerCase());
  return MD5.encode(inner.toLowerCase()).toUpperCase();
}

const ios: PayChannel = {
  name: 'iosPay',
  payRequest: google.payRequest,
  paid(answer, order) {
    const { orderNo, checkStr, productId } = dataOf(answer);
    return orderNo && checkStr ? { ...order, orderNo, checkStr, ...(productId ? { productId } : {}) } : {};
  },
  delivery(order) {
    const checkStr = encodeURIComponent(String(order.checkStr ?? ''));
    return {
      token: session.token,
      orderNo: [firstOf(order.mOrderNo, order.orderNo)],
      checkStr,
      pollInt: order.pollInt ?? 0,
      clientSideSend: order.clientSideSend ?? 0,
      packageVersion: packageVersion(),
      sign: receiptSign(checkStr),
    };
  },
  consumeRequest: ({ mOrderNo, orderNo, productId = '' }) => ({ orderNo: firstOf(mOrderNo, orderNo) || 0, productId }),
};

const huawei: PayChannel = {
  name: 'huawei',
  payRequest: (order) => ({
    ...take(order, { productId: 'productId', priceType: 'type' }),
    orderNo: firstOf(order.mOrderNo, order.order_no),
  }),
  paid: (answer, order) =>
    TOOL.checkValuesExist(dataOf(answer), ['orderHwID', 'purchaseToken']) ? merged(answer, order) : {},
  delivery: (order) => take(order, { purchaseToken: 'purchaseToken', productId: 'productId', orderNo: 'order_no' }),
  consumeRequest: google.consumeRequest,
};

/** Stores of phone makers; their requests carry the order data that their own servers have signed. */
function makersStore(name: string, fields: Fields, finish = (request: Order): Order => request): PayChannel {
  return {
    name,
    payRequest: ({ extendData }) => finish(take((extendData ?? {}) as Order, fields)),
    paid: merged,
    delivery: (order) => order,
  };
}
/** The same, for stores that refuse an order with a missing field. */
function strictStore(name: string, fields: Fields, finish: (request: Order, signed: Order) => Order): PayChannel {
  return {
    ...makersStore(name, fields),
    payRequest({ extendData }) {
      const signed = (extendData ?? {}) as Order;
      return TOOL.checkParamsExist(signed, Object.values(fields)) ? finish(take(signed, fields), signed) : {};
    },
  };
}

const vivo: PayChannel = {
  ...makersStore('vivo', {
    appId: 'appId',
    orderNo: 'cpOrderNumber',
    productName: 'productName',
    productDesc: 'productDesc',
    amount: 'orderAmount',
    vivoSignature: 'vivoSignature',
    extuid: 'extuid',
    callbackUrl: 'notifyUrl',
    roleId: 'roleId',
    extInfo: 'extInfo',
  }),
  delivery: (order) => ({
    ...order,
    ...take(order, { cpOrderNumber: 'mCpOrderNumber', orderNumber: 'mTransNo', orderAmount: 'mProductPrice' }),
  }),
  consumeRequest({ mTransNo, isReOrder }) {
    if (!mTransNo) return {};
    const isFirst = typeof isReOrder === 'string' && isReOrder !== '' && Number(isReOrder) === 0;
    return { purchaseToken: mTransNo, isReOrder: !isFirst };
  },
  accountField: 'vivoOpenId',
};

const oppo = makersStore('oppo', {
  orderNo: 'order',
  attach: 'attach',
  amount: 'amount',
  productName: 'productName',
  productDesc: 'productDesc',
  callbackUrl: 'callbackUrl',
});

const yyb = strictStore(
  'yyb',
  { zoneId: 'zoneId', saveValue: 'saveValue', isCanChange: 'isCanChange', ysdkExt: 'ysdkExt' },
  (request) => ({ ...request, saveValue: String(request.saveValue) }),
);

const xiaomi = strictStore(
  'xiaomi',
  {
    orderNo: 'CpOrderId',
    userInfo: 'CpUserInfo',
    amount: 'Amount',
    roleName: 'GAME_USER_ROLE_NAME',
    roleId: 'GAME_USER_ROLEID',
    lv: 'GAME_USER_LV',
    vip: 'GAME_USER_VIP',
    serverName: 'GAME_USER_SERVER_NAME',
  },
  (request) => ({ ...request, balance: 0 }),
);

const meizu = strictStore(
  'meizu',
  {
    appId: 'app_id',
    orderNo: 'cp_order_id',
    uid: 'uid',
    productId: 'product_id',
    productSubject: 'product_subject',
    productBody: 'product_body',
    productUnit: 'product_unit',
    amount: 'buy_amount',
    productPerPrice: 'product_per_price',
    totalPrice: 'total_price',
    createTime: 'create_time',
    payType: 'pay_type',
    userInfo: 'user_info',
    sign: 'sign',
  },
  (request, { signType = 'md5' }) => ({ ...request, appId: String(request.appId), signType, buyCount: 1 }),
);

const wx: PayChannel = {
  name: 'wx',
  payRequest: ({ ntOrderInfo }) =>
    take((ntOrderInfo ?? {}) as Order, {
      appId: 'appid',
      partnerId: 'partnerid',
      prepayId: 'prepayid',
      packageValue: 'package',
      nonceStr: 'noncestr',
      timestamp: 'timestamp',
      sign: 'paySign',
      signType: 'signType',
    }),
  paid: (answer, order) => ({ ...answer, ...order }),
};

const PAID = '9000';
const REFUSALS: Readonly<Record<string, string>> = { 6001: 'cancel', 4000: 'failure' };

const zhifubao: PayChannel = {
  name: 'zhifubao',
  payRequest: (order) => take(order, { orderInfo: 'ntOrderInfo' }),
  paid: wx.paid,
  /** The plugin reports a cancelled or failed payment as an ordinary answer. */
  failure(error, answer) {
    const status = String(dataOf(answer).resultStatus);
    if (status === PAID) return error;
    return { ...(typeof error === 'object' ? error : {}), code: REFUSALS[status] ?? 'other_error' };
  },
};

const page = (name: string): PayChannel => ({
  name,
  onPage: true,
  payRequest: (order) => order,
  paid: (_answer, order) => order,
});

const CHANNELS: Readonly<Record<string, PayChannel>> = {
  google,
  ios,
  huawei,
  vivo,
  oppo,
  yyb,
  xiaomi,
  meizu,
  wx,
  zhifubao,
  alipaywap: page('alipaywap'),
  wxmweb: page('wxmweb'),
};

export const channelNamed = (name = ''): PayChannel | undefined =>
  Object.hasOwn(CHANNELS, name.toLowerCase()) ? CHANNELS[name.toLowerCase()] : undefined;
