import { randomUUID } from 'node:crypto';
import { LIMITS } from '../../src/data/config/limits';
import { productOf, RECHARGE } from '../../src/data/config/recharge';
import type { Amount } from '../../src/data/config/table';
import { DAY_MS } from '../../src/data/durations';
import { ownProfile } from './accountRecords';
import { dateOf, dayInChina } from './calendar';
import { inReadersLanguage } from './reader';
import type { Account } from './world';

export interface Order {
  no: string;
  /** A secret that only the buyer's app and the payment page know. */
  sign: string;
  accountId: number;
  name: string;
  /** Its id in the phone's shop. */
  product: string;
  money: number;
  currency: string;
  /** The price in yuan, for limits that apply to all currencies. */
  yuan: number;
  payType?: number;
  goods: readonly Amount[];
  state: 'open' | 'paid' | 'delivered';
  /** Whether this is the buyer's first purchase. */
  isFirst?: boolean;
  /** When it was paid, in ms. */
  paidAt?: number;
}

const MONTH_MS = 30 * DAY_MS;
/** The monthly spending limit for users below an age, in yuan. */
const PER_MONTH: readonly (readonly [age: number, yuan: number])[] = [
  [8, 0],
  [16, 200],
  [18, 400],
];

/** The age of whoever was born on a day like "20040229". */
function yearsSince(day: string, now: number): number {
  if (!/^\d{8}/.test(day)) return Number.POSITIVE_INFINITY;
  const today = dateOf(dayInChina(now)).replaceAll('-', '');
  return Math.floor((Number(today) - Number(day.slice(0, 8))) / 10_000);
}
/** Digits 7 to 14 of an identity card are the date of birth. */
const bornByCard = ({ card }: Account): string => card?.credentialsNumber?.slice(6) ?? '';
const bornByWord = (account: Account): string => ownProfile(account).birthday?.replace(/\D/g, '') ?? '';
/** By the identity card, or by their own word where nobody has seen one. */
export const isMinor = (account: Account, now: number): boolean =>
  yearsSince(bornByCard(account) || bornByWord(account), now) < LIMITS.adult;

/** Purchases for real money: each order is paid once and delivered once. */
export class Orders {
  private readonly all = new Map<string, Order>();
  constructor(
    private readonly whenPaid: (accountId: number) => void,
    private readonly whoIs: (accountId: number) => Account | undefined,
  ) {}

  open(accountId: number, offerId: number, { currency = 'CNY', payType }: Partial<Order>): Order | undefined {
    const offer = RECHARGE.rows[offerId];
    const money = offer && Reflect.get(offer, `cost_${currency.toLowerCase()}`);
    if (!offer || typeof money !== 'number') return undefined;
    const no = `V${Date.now()}${this.all.size}`;
    const { items: goods, cost_cny: yuan } = offer;
    const name = inReadersLanguage({ en: offer.name, zh: offer.name.replace(' Diamonds', '钻石') });
    const sign = randomUUID();
    const product = productOf(offer);
    const order: Order = { no, sign, accountId, name, product, money, currency, yuan, payType, goods, state: 'open' };
    this.all.set(no, order);
    return order;
  }
  get(no: string): Order | undefined {
    return this.all.get(no);
  }
  /** Requires the order's sign. */
  find(no = '', sign?: unknown): Order | undefined {
    const order = this.all.get(no);
    return order?.sign === sign ? order : undefined;
  }
  pay(order: Order): void {
    if (order.state !== 'open') return;
    Object.assign(order, { state: 'paid', paidAt: Date.now() });
    this.whenPaid(order.accountId);
  }
  /** The buyer's age and limit if they are too young for this order; undefined if they may pay. */
  tooYoungFor({ accountId, yuan, currency }: Order): { age: number; fee: number } | undefined {
    const now = Date.now();
    const buyer = this.whoIs(accountId);
    if (!buyer) return undefined;
    // Only in China could adults show a card against a birthday that they have made up.
    const age = yearsSince(bornByCard(buyer) || (currency === 'CNY' ? bornByWord(buyer) : ''), now);
    const limit = PER_MONTH.find(([below]) => age < below);
    if (!limit) return undefined;
    const paid = [...this.all.values()].filter((order) => order.accountId === accountId && order.paidAt);
    const spent = paid.filter(({ paidAt = 0 }) => now - paidAt < MONTH_MS).reduce((sum, order) => sum + order.yuan, 0);
    const [, fee] = limit;
    return spent + yuan > fee ? { age, fee } : undefined;
  }
  private of(accountId: number): Order[] {
    return [...this.all.values()].filter((order) => order.accountId === accountId);
  }
  /** Nothing has been delivered to this user yet, so the first purchase still includes the bonus. */
  isNewcomer(accountId: number): boolean {
    return !this.of(accountId).some(({ state }) => state === 'delivered');
  }
  /** They have paid for something that they haven't got yet. */
  isOwed(accountId: number): boolean {
    return this.of(accountId).some(({ state }) => state === 'paid');
  }
  /** Returns a user's paid orders and marks them as delivered. */
  deliver(accountId: number): Order[] {
    const paid = this.of(accountId).filter(({ state }) => state === 'paid');
    const [first] = paid;
    if (first && this.isNewcomer(accountId)) first.isFirst = true;
    for (const order of paid) order.state = 'delivered';
    return paid;
  }
}
