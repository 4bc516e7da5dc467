import { BALANCES } from '../../data/config/currency';
import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import type { Id } from '../../model/ids';
import { packageFor } from '../../model/wallet/recharge';
import { reportRechargeOpened } from '../../ui/community/diamonds';
import { modal } from '../../ui/panels/modal';
import { TIPPAY_TYPE } from './places';

interface Amount {
  id?: number;
  name?: string;
  count?: number;
}
interface Exchange {
  id?: Id;
  consume?: Amount[];
  exchanges?: Amount[];
}
interface Price {
  type?: number | string;
  money?: number;
}

/** The type of exchange offers that sell each currency: 1 gold, 2 beans. */
const SELLS: Readonly<Record<string, number>> = { [TIPPAY_TYPE.GOLD]: 1, [TIPPAY_TYPE.VOSTABEANS]: 2 };
const ON_SALE = 1;
const FIRST = 1;

const countOf = (amounts: readonly Amount[] | undefined): number => Math.trunc(Number(amounts?.[0]?.count ?? 0));

/** Copies of the records' data, by type. */
export function byType<Data extends { type?: number }>(records: readonly { data: Data }[]): Record<number, Data[]> {
  const groups: Record<number, Data[]> = {};
  for (const { data } of records) groups[data.type ?? 0] = [...(groups[data.type ?? 0] ?? []), { ...data }];
  return groups;
}

export const currentOffers = () => ({
  exchangeDict: byType(G.exchangeMgr.getModMbs({ appliedRange: ON_SALE })),
  rechargeDict: byType(G.rechargeMgr.ownOffers()),
});

/** How to get more gold or beans; `money` is the price in diamonds. */
export interface Help {
  exchangesImg?: string;
  exchangeData?: Exchange;
  /** The package of diamonds that covers the price. */
  amountId: Id;
  money: number;
  /** Why the user needs it: the dialog says so, as it would lie over a toast. */
  reason?: string;
}
interface Need {
  tipPay?: Price;
  giftCount: number;
  diamondsCount: number;
}

/** Finds an exchange offer that covers the price, and whether the user has enough diamonds for it. */
export function findExchange(need: Need, done: (isShort: boolean, help: Help) => void): void {
  const { tipPay = {}, giftCount, diamondsCount } = need;
  const price = (tipPay.money ?? 0) * giftCount;
  const offers = (currentOffers().exchangeDict[SELLS[tipPay.type ?? 0] ?? 0] ?? []) as Exchange[];
  const real = offers.filter(({ exchanges }) => exchanges?.length);
  const chosen = real.find(({ exchanges }) => countOf(exchanges) >= price) ?? real.at(-1);
  // No exchange is available, so the user can only buy diamonds.
  if (!chosen) return done(true, { amountId: packageFor(price), money: price });
  const { id, consume, exchanges } = chosen;
  const money = countOf(consume);
  const help = { exchangesImg: `dy/exchange/${id}.png`, exchangeData: { consume, exchanges, id } };
  done(diamondsCount < money, { ...help, amountId: packageFor(money), money });
}

const RECHARGE_DELAY_MS = 500;
const openRecharge = (amountId: Id, reason?: string): void => void modal.show('recharge', { amountId, reason });

const { MONEY_NOT_ENOUGH, AMOUNT_IS_LESS_THAN } = CFG_ID.c_msgCode;
const TOO_LITTLE: readonly number[] = [MONEY_NOT_ENOUGH, AMOUNT_IS_LESS_THAN];
const isTooLittle = ({ code }: ke.NetError): boolean => TOO_LITTLE.includes(Number(code));

/** Opens the recharge page or, if there are enough diamonds, the exchange. */
export function openMoney(isRecharge: boolean, help?: Partial<Help>): void {
  const { exchangeData, exchangesImg = '', reason } = help ?? {};
  if (isRecharge || !exchangeData) return openRecharge(packageFor(help?.money), reason);
  // After a lost answer the exchange may have succeeded: nobody then needs to buy diamonds.
  const cb = (error?: ke.NetError) => {
    if (error && isTooLittle(error)) ke.setTimeout(() => openRecharge(help?.amountId ?? FIRST), RECHARGE_DELAY_MS);
  };
  modal.show('exchange', { exchangeData, exchangesImg, reason, cb });
}

const SHORT_OF: Readonly<Record<string, 'lack_of_balance' | 'not_enough_vosta_beans' | 'Insufficient_diamonds'>> = {
  [TIPPAY_TYPE.GOLD]: 'lack_of_balance',
  [TIPPAY_TYPE.VOSTABEANS]: 'not_enough_vosta_beans',
  [TIPPAY_TYPE.DIAMOND]: 'Insufficient_diamonds',
};
/** The user's balance in a currency; undefined if only the server knows it. */
export function balanceOf(type: number | string | undefined): number | undefined {
  const field = BALANCES[Number(type)];
  const balance = field && G.accCtrl.data[field];
  return balance === undefined ? undefined : Number(balance);
}

/** Tells the user that their balance is too low, and offers to recharge. */
export function showLowBalance(tipPay: Price, giftCount = 1, people = 1): void {
  const { type = 0, money = 0 } = tipPay;
  const reason = G.LANG[SHORT_OF[type] ?? 'Insufficient_diamonds'];
  // The diamonds offered are enough for one receiver.
  if (!SELLS[type]) return openMoney(true, { money: money * giftCount, reason });
  const diamondsCount = balanceOf(TIPPAY_TYPE.DIAMOND) ?? 0;
  findExchange({ tipPay, giftCount: giftCount * people, diamondsCount }, (isShort, help) =>
    openMoney(isShort, { ...help, reason }),
  );
}

/**
 * After a failed request: offers to recharge if the server says that the balance is too low, which another phone may
 * have caused. Returns whether it did.
 */
export function handleLowBalance(error: ke.NetError, tipPay: Price = {}, giftCount = 1, people = 1): boolean {
  // Elsewhere, only the reason appears.
  if (!isTooLittle(error) || ke.isPageLeft()) return false;
  ke.quietly(error);
  const lead = () => showLowBalance(tipPay, giftCount, people);
  G.walletMgr.receiveList({}, lead, ke.regardless(lead));
  return true;
}

/** Whether the user can pay a price. If not, offers to recharge and reports the page to the statistics. */
export function canPay(price: Price, place: Id): boolean {
  const balance = balanceOf(price.type);
  if (balance === undefined || balance >= (price.money ?? 0)) return true;
  reportRechargeOpened(place);
  showLowBalance(price);
  return false;
}
