import { randomUUID } from 'node:crypto';
import { RECHARGE } from '../../src/data/config/recharge';
import type { Amount } from '../../src/data/config/table';

export interface Order {
  no: string;
  /** Only the buyer's app and the pay page know it. */
  sign: string;
  accountId: number;
  name: string;
  money: number;
  currency: string;
  payType?: number;
  goods: readonly Amount[];
  state: 'open' | 'paid' | 'delivered';
}

/** What people buy for money: an order is paid once, and brings its goods once. */
export class Orders {
  private readonly all = new Map<string, Order>();

  open(accountId: number, offerId: number, { currency = 'CNY', payType }: Partial<Order>): Order | undefined {
    const offer = RECHARGE.rows[offerId];
    const money = offer && Reflect.get(offer, `cost_${currency.toLowerCase()}`);
    if (!offer || typeof money !== 'number') return undefined;
    const no = `V${Date.now()}${this.all.size}`;
    const { name, items: goods } = offer;
    const order: Order = { no, sign: randomUUID(), accountId, name, money, currency, payType, goods, state: 'open' };
    this.all.set(no, order);
    return order;
  }
  get(no: string): Order | undefined {
    return this.all.get(no);
  }
  /** For whoever knows the order's sign. */
  find(no = '', sign?: unknown): Order | undefined {
    const order = this.all.get(no);
    return order?.sign === sign ? order : undefined;
  }
  pay(order: Order): void {
    if (order.state === 'open') order.state = 'paid';
  }
  /** The paid orders of one person; from now on they count as delivered. */
  deliver(accountId: number): Order[] {
    const paid = [...this.all.values()].filter((order) => order.accountId === accountId && order.state === 'paid');
    for (const order of paid) order.state = 'delivered';
    return paid;
  }
}
