import { BALANCES, CURRENCY } from '../../src/data/config/currency';
import { FIRST_TOP_UP, ITEM_TYPE, ITEMS } from '../../src/data/config/items';
import type { Amount } from '../../src/data/config/table';
import { HOUR_MS } from '../../src/data/durations';
import { CFG_ID } from '../../src/data/messages';
import { idAfter } from '../ids';
import { Refusal } from '../router';
import { dayOf } from './calendar';
import type { Account } from './world';

const { MONEY_NOT_ENOUGH, AMOUNT_IS_LESS_THAN, BACKAGE_ITEM_NOT_ENOUGH, NOT_FOR_TEENAGERS } = CFG_ID.c_msgCode;

/** The type of rented backgrounds. They are listed among the backgrounds for parties, not in the backpack. */
export const BACKGROUND = 3;

/** An item that somebody owns. */
export interface Belonging {
  id: number;
  itemId: number;
  count: number;
  btype: number;
  isUse: number;
  createTime: number;
  /** When a wearable item expires. */
  endTime?: number;
}

/** Teenagers can only read. Their app offers nothing else, but theirs is not the only one. */
export function checkAge({ teenagerCode }: Account): void {
  if (teenagerCode) throw new Refusal(NOT_FOR_TEENAGERS);
}

/** Deducts money, or throws if the balance is too low. */
export function pay(account: Account, [item, count]: Amount): void {
  checkAge(account);
  const { wallet } = account;
  const pocket = BALANCES[item];
  if (!pocket) return;
  if (!(count >= 0) || wallet[pocket] < count)
    throw new Refusal(item === CURRENCY.gold ? AMOUNT_IS_LESS_THAN : MONEY_NOT_ENOUGH);
  wallet[pocket] -= count;
}

/** Adds money to the wallet and items to the backpack; points raise the grade. */
export function receive(account: Account, amounts: readonly Amount[], now: number): void {
  for (const [item, count] of amounts) {
    const pocket = BALANCES[item];
    if (pocket) account.wallet[pocket] += count;
    else if (item === CURRENCY.points) account.points += count;
    else if (item === CURRENCY.charm) account.charm += count;
    else keep(account, item, count, now);
  }
}
function keep(account: Account, itemId: number, count: number, now: number): void {
  const { btype = 1, expire, itemType } = ITEMS.rows[itemId] ?? {};
  const isVoucher = itemType === ITEM_TYPE.giftRoll;
  if (expire && !isVoucher) return void lend(account, { itemId, btype, hours: expire * count }, now);
  // Vouchers from different days expire on different days.
  const isAlike = ({ createTime }: Belonging) => !isVoucher || dayOf(createTime) === dayOf(now);
  const known = account.belongings.find((thing) => thing.itemId === itemId && isAlike(thing));
  if (known) known.count += count;
  else add(account, { itemId, count, btype, createTime: now, ...(expire && { endTime: now + expire * HOUR_MS }) });
}
const add = ({ belongings }: Account, thing: Omit<Belonging, 'id' | 'isUse'>): unknown =>
  belongings.push({ id: idAfter(belongings.map(({ id }) => id)), isUse: 0, ...thing });

interface Loan {
  itemId: number;
  btype: number;
  hours: number;
}
/** Adds time to an item, starting from its current end; returns the new end. */
export function lend(account: Account, { itemId, btype, hours }: Loan, now: number): number {
  const known = account.belongings.find((thing) => thing.itemId === itemId);
  const endTime = Math.max(now, known?.endTime ?? 0) + hours * HOUR_MS;
  if (known) Object.assign(known, { count: 1, endTime });
  else add(account, { itemId, count: 1, btype, createTime: now, endTime });
  return endTime;
}
/** Uses the items that expire first. */
export function consumeItem(account: Account, itemId: number, count: number, now: number): void {
  checkAge(account);
  const { belongings } = account;
  const things = belongings.filter((owned) => owned.itemId === itemId && (owned.endTime ?? now) >= now);
  const total = things.reduce((sum, thing) => sum + thing.count, 0);
  if (!(count > 0) || total < count) throw new Refusal(BACKAGE_ITEM_NOT_ENOUGH);
  let left = count;
  for (const thing of things) {
    const taken = Math.min(left, thing.count);
    thing.count -= taken;
    left -= taken;
  }
}

/** A user's valid medals, which others see beside the name. */
export const medalsOf = ({ belongings }: Account, now: number): { configDataId: number }[] =>
  belongings
    .filter(({ itemId, endTime = now }) => ITEMS.rows[itemId]?.itemType === ITEM_TYPE.medal && endTime >= now)
    .map(({ itemId: configDataId }) => ({ configDataId }));
export const hasToppedUp = ({ belongings }: Account): boolean =>
  belongings.some(({ itemId }) => itemId === FIRST_TOP_UP);

export const walletTot = ({ wallet }: Account) => ({
  list: Object.entries(BALANCES).map(([type, pocket]) => ({ type: Number(type), money: wallet[pocket] })),
});
export const packageTot = ({ belongings }: Account) => ({
  list: belongings.filter(({ btype }) => btype !== BACKGROUND).map((thing) => ({ ...thing })),
});
