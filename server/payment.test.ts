/*
 * Checks buying with money from order to delivery, and what the receiver of a gift earns from
 * bought diamonds. The tests share one community: requests go in through post, while accounts,
 * orders and gifts are read or set directly in its world. An order has to be opened, then paid,
 * then fetched, and a delivery asked for too early or by somebody else comes back empty.
 */
import { expect, it } from 'vitest';
import type { WebSocket } from 'ws';
import { FIRST_TOP_UP } from '../src/data/config/items';
import { openCommunity } from './testing';

const { community, world, post } = openCommunity();

/** Part of the bonus for a first purchase. */
const PACK_FRAME = 20_004;

it('charges once and delivers once, to the buyer only', async () => {
  const [buyer, other] = [...world.accounts.values()];
  if (!buyer || !other) throw new Error('nobody lives here');
  const tokens = new Map([buyer, other].map((one) => [one, world.logins.start(one, 'community')]));
  const ask = (path: string, body: object = {}, who = buyer) => post(path, body, { token: tokens.get(who) ?? '' });
  const deliver = async (who = buyer) => (await ask('/community/mall/order/sendItem/common', {}, who)).data;
  const before = buyer.wallet.dmd;

  const { data } = await ask('/community/mall/order/orderCreate/common', {
    rchgId: 1,
    ext: { currency: 'USD', payType: 2 },
  });
  const { orderNo, sign } = data.orderInfo;
  // The page needs the sign that came with the order; another one fails and leaves the order
  // payable, as the next request shows.
  expect((await ask('/sdk/game/showpaypage', { orderno: orderNo, sign: 'guessed' })).status).toBe('fail');
  const made = JSON.parse((await ask('/sdk/game/showpaypage', { orderno: orderNo, sign })).url);
  expect(made).toMatchObject({ order_amount: 0.99, currency: 'USD', curPayType: 'alipaywap' });
  const order = { cpOrderId: made.cp_order_id, signature: made.signature };
  const { payUrl } = (await ask('/account/pay/ios/pay/init', order)).data;

  expect(await (await fetch(payUrl)).text()).toContain('0.99 USD');
  expect(await deliver()).toEqual({});
  // Opening the page with GET charges nothing, since the delivery above stays empty. Two POSTs
  // stand for a button pressed twice: the wallet must still grow by 60 once, not by 120.
  for (let press = 0; press < 2; press++) await fetch(payUrl, { method: 'POST' });
  expect(await deliver(other)).toEqual({});
  const owned = () => buyer.belongings.map(({ itemId }) => itemId);
  expect(owned()).not.toContain(PACK_FRAME);
  expect(await deliver()).toMatchObject({
    orderNoList: [orderNo],
    orderInfo: {
      orderGoods: {
        [`${buyer.id}-${orderNo}-1`]: expect.arrayContaining([expect.objectContaining({ itemId: PACK_FRAME })]),
      },
    },
    walletTot: { list: expect.arrayContaining([{ type: 4, money: before + 60 }]) },
  });
  expect(owned()).toContain(PACK_FRAME);
  expect(world.recordFor(buyer, buyer).userBageList).toEqual([{ configDataId: FIRST_TOP_UP }]);
  // The goods were handed over by the call before, so asking again yields nothing.
  expect(await deliver()).toEqual({});
});

it('tells a phone that comes back about goods that it has missed, until it has them', async () => {
  const buyer = world.createAccount({ nickname: 'Noor' });
  const token = world.logins.start(buyer, 'community');
  // Plays one short visit of a phone: it logs in, leaves, and the codes heard in between are kept.
  // Nothing is awaited, so the news must be sent while the login is being handled.
  const newsOnReturn = () => {
    const heard: string[] = [];
    const send = (text: string) => heard.push(JSON.parse(text).data?.code);
    const phone = community.notices.accept({ send } as unknown as WebSocket);
    phone.hear({ code: 'user_login_deal', token });
    phone.leave();
    return heard.filter((code) => code === 'recharge_back');
  };
  const order = world.orders.open(buyer.id, 1, {});
  expect(newsOnReturn()).toEqual([]);
  world.orders.pay(order!);
  expect(newsOnReturn()).toEqual(['recharge_back']);
  // Fetching the goods is what ends the reminders; being told of them does not.
  await post('/community/mall/order/sendItem/common', {}, { token });
  expect(newsOnReturn()).toEqual([]);
});

it('pays the receiver for gifts from diamonds that were bought, and lists the same gifts as it adds up', async () => {
  const [ROSE, CAKE] = [10_001, 10_007];
  const PRICE = 66;
  // The wallet holds 198 diamonds, enough for three cakes at 66, but only 132 of them were bought,
  // so two cakes count.
  const giver = world.createAccount({ wallet: { gold: 100, bean: 0, dmd: 3 * PRICE }, bought: 2 * PRICE });
  const receiver = world.createAccount({ nickname: 'Mia' });
  const [, token] = [giver, receiver].map((one) => world.logins.start(one, 'community'));
  // Both cakes of the chat are given anonymously; the last has no diamonds left that were bought.
  world.gifts.give(giver, [receiver], ROSE, 1);
  world.gifts.give(giver, [receiver], CAKE, 1);
  world.gifts.give(giver, [receiver], CAKE, 2, { isAnonymous: true });
  const ask = async (path: string) =>
    (await post(`/community/mall/withdrawals/${path}`, {}, { token: token ?? '' })).data.withdrawalsTot;
  const [{ earningSummary }, { earningDetailList }] = [
    await ask('userEarningSummary'),
    await ask('userEarningDetailList'),
  ];
  const each = PRICE * 10;
  expect(earningSummary).toEqual({ withdrawableEarnings: 2 * each, todayEarnings: 2 * each, totalEarnings: 2 * each });
  // The list must agree with the sum of 1320: one entry of 660 for the single cake and one for the
  // covered half of the pair. The rose adds no entry.
  expect(earningDetailList).toMatchObject({ total: 2, list: [{ price: each }, { price: each }] });
});
