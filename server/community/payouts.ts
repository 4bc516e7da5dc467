import { PER_DIAMOND } from '../../src/data/config/currency';
import { LIMITS } from '../../src/data/config/limits';
import { ASSISTANT_NOTICE } from '../../src/data/config/notices';
import { WITHDRAWAL_OBSTACLES, type WithdrawalObstacle } from '../../src/data/config/withdrawals';
import { CFG_ID } from '../../src/data/messages';
import { later } from '../failures';
import { Refusal } from '../router';
import { dayInChina, isMonday, mondayOf, monthOf } from './calendar';
import { diamondsOf, type Gift } from './gifts';
import { isMinor } from './orders';
import type { Account, World } from './world';

/**
 * Earnings equal the charm points of gifts. This many points are worth one yuan, which is half of what the giver paid.
 */
const CHARM_PER_YUAN = 200;
const MOST_YUAN_A_MONTH = 100_000;
/** The simulated bank is fast and works every day. */
const BANK_MS = 60_000;
/** Payout accounts at this domain don't exist. */
const NOWHERE = /@nowhere\./;
const TO_PAYMENT_PLATFORM = 2;

const STATE = { inReview: 1, failed: 2, arrived: 3 } as const;
const IS_CHECKED = '1';
const { c_msgCode } = CFG_ID;

export interface Withdrawal {
  withdrawId: string;
  paymentPlatform: number;
  account: string;
  money: number;
  withdrawStatus: number;
  withdrawTime: number;
  endTime?: number;
  description?: string;
  /** What performers of an agency have earned, in diamonds. */
  dmd?: number;
}

/** Earnings from gifts and their payouts; the bank is simulated. */
export class Payouts {
  private readonly withdrawals = new Map<number, Withdrawal[]>();
  /** When users last looked at their earnings. */
  private readonly looks = new Map<number, number>();
  private readonly start = Date.now();
  /** Up to which time agencies have paid their performers. */
  private readonly paidUntil = new Map<number, number>();
  constructor(private readonly world: World) {}

  /** Newest first. */
  of({ id }: Account): readonly Withdrawal[] {
    return this.withdrawals.get(id) ?? [];
  }
  /** The gifts that the user is paid for, newest first. Surprise boxes stay closed: nobody is paid by chance. */
  paidGifts({ id }: Account): Gift[] {
    const paid = this.world.gifts.receivedBy(id).filter(({ from, isFree }) => from !== id && !isFree);
    return paid.map((given) => {
      const { boxId, earned } = given;
      const gift = boxId && earned ? { ...given, itemId: boxId, worth: earned } : given;
      const { covered, count, worth } = gift;
      return covered ? { ...gift, count: covered, worth: (worth * covered) / count } : gift;
    });
  }
  earned(
    me: Account,
    counts: (gift: Gift) => boolean = () => true,
    worthOf: (gift: Gift) => number = ({ worth }) => worth,
  ): number {
    const sum = this.paidGifts(me)
      .filter(counts)
      .reduce((total, gift) => total + worthOf(gift), 0);
    // Gifts for gold are worth fractions of a diamond, whose sum is seldom exact.
    return Math.round(sum * PER_DIAMOND) / PER_DIAMOND;
  }
  look({ id }: Account): void {
    this.looks.set(id, this.world.now());
  }
  hasNews(me: Account): boolean {
    const since = this.looks.get(me.id) ?? this.start;
    return this.earned(me, ({ time }) => time > since) > 0;
  }
  /** The total of successful withdrawals, in yuan. */
  taken(me: Account, counts: (withdrawal: Withdrawal) => boolean = () => true): number {
    const kept = this.of(me).filter((each) => each.withdrawStatus !== STATE.failed && counts(each));
    return kept.reduce((sum, { money }) => sum + money, 0);
  }
  /** Without what the user's agency pays them for. */
  left(me: Account): number {
    const own = this.earned(me) - (me.orgId ? this.earned(me, this.isOwed(me)) : 0);
    return own - (me.forfeited ?? 0) - this.taken(me) * CHARM_PER_YUAN;
  }
  leftYuan(me: Account): number {
    return Math.floor(this.left(me) / CHARM_PER_YUAN);
  }
  /** What the user can withdraw now: the rest has to wait for another month. */
  payableYuan(me: Account): number {
    const month = monthOf(dayInChina(this.world.now()));
    const paid = this.taken(me, ({ withdrawTime }) => monthOf(dayInChina(withdrawTime)) === month);
    return Math.min(this.leftYuan(me), Math.max(0, MOST_YUAN_A_MONTH - paid));
  }
  /** Withdrawals are accepted on Mondays. */
  isPayday(): boolean {
    return isMonday(dayInChina(this.world.now()));
  }

  /** Requires a verified identity. */
  bind(me: Account, account?: string): void {
    if (account && me.card?.isRealName !== IS_CHECKED) throw new Refusal(c_msgCode.REALNAME_AUTHENTICATION_FAILED);
    me.payoutAccount = account;
  }
  /** Why the user can't withdraw now; undefined if they can. */
  refusalReason(me: Account): WithdrawalObstacle | undefined {
    const week = mondayOf(dayInChina(this.world.now()));
    const isRecent = ({ withdrawTime, withdrawStatus, dmd }: Withdrawal) =>
      dmd === undefined && withdrawStatus !== STATE.failed && mondayOf(dayInChina(withdrawTime)) === week;
    if (this.of(me).some(isRecent)) return 'week';
    const obstacle = this.obstacle(me, this.payableYuan(me));
    if (obstacle) return obstacle;
    if (this.world.bans.isPunished(me)) return 'penalty';
    // Checked last: the user can verify their identity and link an account on any day.
    return this.isPayday() ? undefined : 'day';
  }
  /** What the user lacks for any payout, however long ago the last one was. */
  private obstacle(me: Account, yuan: number): WithdrawalObstacle | undefined {
    // Checked first: nobody should verify their identity only to learn that the balance is too low.
    if (yuan < LIMITS.withdrawal) return 'amount';
    if (me.card?.isRealName !== IS_CHECKED) return 'name';
    return me.payoutAccount ? undefined : 'account';
  }

  /** Withdraws the whole balance, up to the limit of the month. */
  withdraw(me: Account): Withdrawal {
    const refusalReason = this.refusalReason(me);
    if (refusalReason) throw new Refusal(WITHDRAWAL_OBSTACLES[refusalReason].message);
    return this.payOut(me, this.payableYuan(me));
  }
  private payOut(me: Account, money: number): Withdrawal {
    const now = this.world.now();
    if (isMinor(me, now)) throw new Refusal(c_msgCode.MINOR_RESTRICTIONS_WITHDRAW);
    const withdrawal: Withdrawal = {
      withdrawId: `W${now}${me.id}`,
      paymentPlatform: TO_PAYMENT_PLATFORM,
      account: me.payoutAccount ?? '',
      money,
      withdrawStatus: STATE.inReview,
      withdrawTime: now,
    };
    this.withdrawals.set(me.id, [withdrawal, ...this.of(me)]);
    this.tell(me, withdrawal);
    this.sendToBank(me, withdrawal);
    return withdrawal;
  }
  private sendToBank(me: Account, withdrawal: Withdrawal): void {
    later(BANK_MS, () => this.settle(me, withdrawal));
  }
  /** After a restart. */
  resume(): void {
    for (const [id, all] of this.withdrawals) {
      const owner = this.world.accounts.get(id);
      const open = all.filter(({ withdrawStatus }) => withdrawStatus === STATE.inReview);
      for (const withdrawal of open) if (owner) this.sendToBank(owner, withdrawal);
    }
  }
  /** The bank reports a payment as successful, or the money is returned. */
  settle(me: Account, withdrawal: Withdrawal): void {
    const hasFailed = NOWHERE.test(withdrawal.account);
    withdrawal.endTime = this.world.now();
    withdrawal.withdrawStatus = hasFailed ? STATE.failed : STATE.arrived;
    if (hasFailed) withdrawal.description = 'payment_failed_hint';
    this.tell(me, withdrawal);
  }
  private tell(me: Account, withdrawal: Withdrawal): void {
    const { withdrawId, account, money, withdrawStatus, withdrawTime, description: msg } = withdrawal;
    const expandData = { withdrawId, account, money, withdrawStatus, withdrawTime, sendTime: this.world.now(), msg };
    this.world.notes.add(me.id, 'sysQgHelper', { more: { showStatus: ASSISTANT_NOTICE.withdrawal, expandData } });
  }

  /** From now on the agency pays this user; earlier earnings are paid out or given up. */
  join(me: Account, orgId: number | string): void {
    if (me.orgId) throw new Refusal(c_msgCode.JOINED_THE_MCN);
    if (!this.world.agencies.isInviting(me.id, orgId)) throw new Refusal(c_msgCode.JOINED_THE_MCN_EXPIRED);
    // This is the last chance to be paid, so it comes on any day and has no limit.
    const rest = this.leftYuan(me);
    if (!this.obstacle(me, rest)) this.payOut(me, rest);
    this.forfeit(me, this.left(me));
    me.orgId = orgId;
    this.paidUntil.set(me.id, this.world.now());
    this.world.agencies.welcome(me.id, orgId);
  }
  /** A payment that the bank returned during the membership can be withdrawn again. */
  leave(me: Account): void {
    this.payPerformer(me);
    me.orgId = undefined;
  }
  private forfeit(me: Account, charm: number): void {
    me.forfeited = (me.forfeited ?? 0) + charm;
  }
  private isOwed({ id }: Account): (gift: Gift) => boolean {
    const since = this.paidUntil.get(id) ?? this.start;
    return ({ time }) => time > since;
  }
  /** The agency's debt to its performer, in diamonds. */
  owed(me: Account): number {
    return this.earned(me, this.isOwed(me), diamondsOf);
  }
  payPerformer(me: Account): void {
    const dmd = Math.floor(this.owed(me));
    if (!me.orgId || !dmd) return;
    const now = this.world.now();
    this.forfeit(me, this.earned(me, this.isOwed(me)));
    this.paidUntil.set(me.id, now);
    me.wallet.dmd += dmd;
    const payment: Withdrawal = {
      withdrawId: `A${now}${me.id}`,
      paymentPlatform: TO_PAYMENT_PLATFORM,
      account: this.world.agencies.nameOf(me.orgId),
      money: 0,
      dmd,
      withdrawStatus: STATE.arrived,
      withdrawTime: now,
      endTime: now,
    };
    this.withdrawals.set(me.id, [payment, ...this.of(me)]);
  }
}
