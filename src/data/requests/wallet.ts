import { ask, type Id, older, paid, to } from './request';

export const WALLET = { receiveList: to('/mall/wallet/walletCfg') };
export const EXCHANGE = { exchange: paid<{ itemId?: Id }>('/mall/recharge/exchange') };
export const EXCHANGE_LIST = { receiveList: to('/mall/recharge/exchangeList') };
export const RECHARGES = { receiveList: to('/mall/recharge/list') };
export const FIRST_RECHARGE = { receive: to('/mall/recharge/first') };
export const ORDER = {
  create: to('/mall/order/orderCreate/common'),
  wsReLineSendItem: ask('/mall/order/web/compensate'),
  // For code outside this repository
  sendItem: to<{ orderNo?: Id }>('/mall/order/sendItem/common'),
  searchStatus: to('/mall/order/orderStatus/common'),
};

export const BACKPACK_ITEM = { use: to('/mall/package/use'), disUse: to('/mall/package/disuse') };
export const BACKPACK = {
  askAll: to<object>('/mall/package/list'),
  pullNewItems: ask('/mall/package/pullPackageItem'),
};

export const WALLET_PAGES = {
  getRechargeAgreement: older('/mall/treaty/getTreaty'),
  getVoiceRoomFirstRecharge: older('/mall/game/room/first/recharge'),
  // For code outside this repository; they are answered like those above.
  orderCreate: older('/mall/order/orderCreate'),
  checkOrderStatus: older('/mall/order/orderStatus'),
  deliverGoods: older('/mall/order/sendItem'),
};
