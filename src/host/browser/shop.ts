/*
 * Takes an order through a purchase: pay looks up its name and price, asks the user in a sheet,
 * and posts the order to get a receipt. The purchase then stays in a list under one key of the
 * store until consume removes it, and queryPurchases returns what is left. Both platforms share
 * these methods; the platform decides the name they are offered under and the shape in which the
 * app sees a purchase.
 */
import type { KeyValueStore, LaunchProperties } from '../contract';
import type { Apis } from './device';
import { inPageLanguage } from './inPageLanguage';
import { askInSheet } from './sheet';

interface Purchase {
  orderNo: string;
  productId?: string;
  receipt: string;
}
const BOUGHT = 'shop|purchases';

interface OrderState {
  name?: string;
  money?: number;
  currency?: string;
  /** The proof of the payment. */
  receipt?: string;
}
/** The shop's server: asked for the price first, then told to take the money. */
async function ask(orderNo: string, method: 'GET' | 'POST'): Promise<OrderState> {
  const reply = await fetch(`/test/shop?order=${encodeURIComponent(orderNo)}`, { method });
  // A reply that isn't JSON counts as an empty order; a failed request still rejects.
  return reply.json().catch(() => ({}));
}
/**
 * Without an amount or a currency the title gets no price. In USD, 6 becomes " · $6" and 4.5
 * becomes " · $4.50".
 */
function priceOf({ money, currency }: OrderState): string {
  if (money === undefined || !currency) return '';
  const look = { style: 'currency', currency, currencyDisplay: 'narrowSymbol' } as const;
  const minimumFractionDigits = Number.isInteger(money) ? 0 : 2;
  return ` · ${money.toLocaleString('en-US', { ...look, minimumFractionDigits })}`;
}

const onIos = ({ orderNo, productId, receipt }: Purchase) => ({ orderNo, productId, checkStr: receipt });
/**
 * The purchase token is the order number, because consume compares it with that.
 */
const onAndroid = ({ orderNo, receipt }: Purchase) => ({
  originalJson: JSON.stringify({ orderNo }),
  signature: receipt,
  purchaseToken: orderNo,
  accountIdentifiers: { zza: orderNo },
});

/**
 * Simulates a phone's app store: it asks the user but charges no money, and keeps purchases until the app confirms the
 * delivery, even if the page is closed meanwhile.
 */
export function createShop({ platform }: LaunchProperties, store: KeyValueStore): Readonly<Record<string, Apis>> {
  const worded: (purchase: Purchase) => object = platform === 'ios' ? onIos : onAndroid;
  const bought = async (): Promise<Purchase[]> => JSON.parse((await store.getItem(BOUGHT)) ?? '[]');
  const keep = (purchases: Purchase[]) => store.setItem(BOUGHT, JSON.stringify(purchases));

  const shop = {
    async pay({ orderNo, productId = '' }: { orderNo: string; productId?: string }) {
      // If the lookup fails, the sheet still opens, titled with the product ID and without a
      // price.
      const order: OrderState = await ask(orderNo, 'GET').catch(() => ({}));
      const hasAgreed = await askInSheet({
        title: (order.name ?? productId) + priceOf(order),
        note: inPageLanguage('This shop is for trying out: no money moves.', '这是试用商店，不会真的扣款。'),
        yes: inPageLanguage('Buy', '购买'),
        no: inPageLanguage('Cancel', '取消'),
      });
      if (!hasAgreed) throw { code: 'cancel' };
      const { receipt } = await ask(orderNo, 'POST');
      if (!receipt) throw { code: 'item_unavailable' };
      const purchase = { orderNo, productId, receipt };
      // Stored before pay returns: if the page closes before the delivery, queryPurchases can
      // still find it.
      await keep([...(await bought()), purchase]);
      return { data: worded(purchase) };
    },
    queryPurchases: async () => ({ data: (await bought()).map(worded) }),
    async consume({ orderNo, purchaseToken = orderNo }: { orderNo?: string; purchaseToken?: string }) {
      // An unknown token leaves the list as it was.
      await keep((await bought()).filter((purchase) => purchase.orderNo !== purchaseToken));
    },
    destroy: () => ({}),
  };
  return { [platform === 'ios' ? 'iosPay' : 'google']: shop };
}
