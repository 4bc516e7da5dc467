import type { Offered } from './application/abilities';
import type { Foreground } from './Foreground';

/** A purchase that the app hasn't confirmed yet. The shop remembers it, even if the app is removed. */
export interface Sale {
  orderNo: string;
  productId: string;
  receipt: string;
  /** Somebody else, such as a parent, still has to allow it. */
  isPending: boolean;
}
/**
 * How a purchase ends. Of "lost" ones, which are paid, and of "forgotten" ones, which are not, the app never hears; the
 * last four are codes that it gets.
 */
export type Outcome = 'paid' | 'lost' | 'forgotten' | 'pending' | 'cancel' | 'failure' | 'item_unavailable';

const THINK_MS = 500;
/** The app is in front again before it gets the answer. */
const ANSWER_MS = 100;
/** How shops name products. */
const PRODUCT = /^[a-z0-9][a-z0-9_.]*$/;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));
const refuse = (code: string): Promise<never> => Promise.reject(Object.assign(new Error(code), { code }));

/** The phone's shop, which takes no money, and the part of the native application that passes it on to the app. */
export class Shop {
  /** What becomes of the next purchases; those after them are paid. */
  readonly outcomes: Outcome[] = [];
  constructor(
    private readonly isIOS: boolean,
    private readonly url: string,
    private readonly sales: Sale[],
    private readonly foreground: Foreground,
  ) {}

  /** Allows whatever is pending. The app isn't told. */
  allow(): void {
    for (const sale of this.sales) sale.isPending = false;
  }

  get ability(): Offered['pay'] {
    const api: NonNullable<Offered['pay']>[string] = {
      pay: async ({ orderNo, productId }) => ({ data: await this.sell(String(orderNo), String(productId)) }),
      queryPurchases: () => ({ data: this.sales.filter(({ isPending }) => !isPending).map((sale) => this.tell(sale)) }),
      consume: ({ orderNo, purchaseToken }) => this.forget(this.isIOS ? orderNo : purchaseToken),
    };
    return { [this.isIOS ? 'iosPay' : 'google']: api };
  }

  private async sell(orderNo: string, productId: string): Promise<Record<string, string>> {
    if (!PRODUCT.test(productId)) return refuse('item_unavailable');
    // Android's sells nothing twice before the first purchase was confirmed.
    if (!this.isIOS && this.sales.some((sale) => sale.productId === productId)) return refuse('item_already_owned');
    const outcome = this.outcomes.shift() ?? 'paid';
    this.foreground.cover();
    await pause(THINK_MS);
    const sale = { orderNo, productId, receipt: await this.receiptOf(orderNo), isPending: outcome === 'pending' };
    if (['paid', 'lost', 'pending'].includes(outcome)) this.sales.push(sale);
    this.foreground.comeBack();
    await pause(ANSWER_MS);
    if (outcome === 'paid') return this.tell(sale);
    return outcome === 'lost' || outcome === 'forgotten' ? new Promise(() => {}) : refuse(outcome);
  }
  private async receiptOf(orderNo: string): Promise<string> {
    const reply = await fetch(`${this.url}/test/shop?order=${encodeURIComponent(orderNo)}`, { method: 'POST' });
    const { receipt = '' } = (await reply.json()) as { receipt?: string };
    return receipt;
  }
  private forget(order: unknown): Promise<never> | undefined {
    const place = this.sales.findIndex(({ orderNo }) => orderNo === order);
    if (place < 0) return refuse('item_not_owned');
    this.sales.splice(place, 1);
    return undefined;
  }
  private tell({ orderNo, productId, receipt }: Sale): Record<string, string> {
    if (this.isIOS) return { orderNo, productId, checkStr: receipt };
    const originalJson = JSON.stringify({ productId, purchaseToken: orderNo, obfuscatedAccountId: orderNo });
    return { signature: receipt, originalJson, purchaseToken: orderNo, mOrderNo: orderNo };
  }
}
