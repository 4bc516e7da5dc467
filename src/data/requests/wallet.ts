/*
 * Requests about the user's money and possessions: wallet, exchange, recharges, orders and
 * backpack. Most replies are envelopes of record changes, while the agreement text comes back as a
 * reply of its own type.
 */
import { ask, type Id, type Page, paid, to } from './request';

export const WALLET = { receiveList: to('/mall/wallet/walletCfg') };
/**
 * Marked `paid` because an exchange that is repeated after a lost answer must not be charged a
 * second time.
 */
export const EXCHANGE = { exchange: paid<{ itemId?: Id }>('/mall/recharge/exchange') };
export const EXCHANGE_LIST = { receiveList: to('/mall/recharge/exchangeList') };
export const RECHARGES = { receiveList: to('/mall/recharge/list') };
export const FIRST_RECHARGE = { receive: to('/mall/recharge/first') };
/**
 * An order is created with the chosen recharge. `wsReLineSendItem` sends no parameters, so it
 * can't name a single order.
 */
export const ORDER = {
  create: to<{ rchgId?: Id; ext?: { currency?: string; payType?: number } }>('/mall/order/orderCreate/common'),
  wsReLineSendItem: ask('/mall/order/web/compensate'),
  // For code outside this repository
  sendItem: to<{ orderNo?: Id }>('/mall/order/sendItem/common'),
  searchStatus: to('/mall/order/orderStatus/common'),
};

/**
 * One type serves both using and no longer using an item, and each caller fills in only the fields
 * it needs.
 */
interface Thing extends Partial<Page> {
  id?: Id;
  itemId?: Id;
  bype?: Id;
  count?: number;
}
export const BACKPACK_ITEM = { use: to<Thing>('/mall/package/use'), disUse: to<Thing>('/mall/package/disuse') };
export const BACKPACK = {
  askAll: to<object>('/mall/package/list'),
  pullNewItems: ask('/mall/package/pullPackageItem'),
};

export const WALLET_PAGES = {
  /** The text of an agreement, as HTML. */
  getRechargeAgreement: to<{ type: Id }, { content?: string }>('/mall/treaty/getTreaty'),
  // For code outside this repository; without a reply of their own, they are answered like those above.
  getVoiceRoomFirstRecharge: to<object, unknown>('/mall/game/room/first/recharge'),
  orderCreate: to('/mall/order/orderCreate'),
  checkOrderStatus: to<{ orderId?: Id }>('/mall/order/orderStatus'),
  deliverGoods: to<{ orderId?: Id }>('/mall/order/sendItem'),
};
