import { CURRENCY, PER_DIAMOND } from '../../src/data/config/currency';
import { ITEM_TYPE, ITEMS, type Item } from '../../src/data/config/items';
import { LIMITS } from '../../src/data/config/limits';
import type { Amount } from '../../src/data/config/table';
import { DAY_MS } from '../../src/data/durations';
import { CFG_ID } from '../../src/data/messages';
import type { RecordOf } from '../../src/data/records';
import { anyOf } from '../anyOf';
import { Refusal } from '../router';
import type { Face } from './accountRecords';
import { beginOf, dayOf, isWithin, PERIODS, type Period } from './calendar';
import { frozen } from './frozen';
import { grouped } from './grouped';
import { consumeItem, pay, receive } from './wallet';
import type { Account, World } from './world';

const { BACKAGE_ITEM_NOT_ENOUGH: NO_SUCH_GIFT } = CFG_ID.c_msgCode;
/** Between gifts from earlier days, so that none came at the same time. */
const APART_MS = 5_003_000;
/** Only these types can be given; other belongings stay with their owner. */
const GIVEN: readonly unknown[] = [ITEM_TYPE.gift, ITEM_TYPE.avatarFrame, ITEM_TYPE.giftRoll];

export interface Gift {
  id: number;
  from: number;
  to: number;
  itemId: number;
  count: number;
  /** Charm points for the receiver, wealth points for the giver. */
  worth: number;
  time: number;
  roomId?: number;
  postId?: number;
  roleId?: number;
  /** The surprise box that contained it. */
  boxId?: number;
  /** What the box itself is worth: its receiver is paid for that, whatever was in it. */
  earned?: number;
  /** Given in an anonymous chat: the giver's identity must never be revealed. */
  isAnonymous?: boolean;
  /** Noted here only by earlier versions: see `told`. */
  isTold?: boolean;
  /** Not covered by diamonds that its giver has bought: it can't be paid out. */
  isFree?: boolean;
  /** How many of several gifts are covered, if not all. */
  covered?: number;
}
export type Place = Pick<Gift, 'roomId' | 'postId' | 'roleId' | 'isAnonymous'>;

export const countIn = (amounts: readonly Amount[] | undefined, item: number): number =>
  amounts?.find(([id]) => id === item)?.[1] ?? 0;

/** The price in diamonds; for gifts paid in gold it may be a fraction. */
export function diamondsOf({ itemId, count }: Gift): number {
  const [money, price] = ITEMS.rows[itemId]?.consume?.[0] ?? [CURRENCY.diamond, 0];
  return (price * count) / (money === CURRENCY.diamond ? 1 : PER_DIAMOND);
}

/** How many of these gifts are covered by the diamonds that their giver has bought; those then count as passed on. */
function passOn(from: Account, price: number, count: number): number {
  const { bought = 0 } = from;
  const covered = price && Math.min(count, Math.floor(bought / price));
  if (covered) from.bought = bought - covered * price;
  return covered;
}

/** A surprise box: bought like a gift, and opened when it is given. */
export const isBlindBox = ({ itemType, items }: Item): boolean => itemType === ITEM_TYPE.gift && !!items?.length;

/** The gifts of which one is in a surprise box, each with its chance in per cent. */
export function oddsOf(boxId: number): [itemId: number, percent: number][] {
  const { items = [] } = ITEMS.rows[boxId] ?? {};
  const inside = items.map(([id]) => id);
  return [...new Set(inside)].map((id) => [id, (100 * inside.filter((one) => one === id).length) / inside.length]);
}

/** All gifts that were ever given; gift walls, rankings and thanks are derived from them. */
export class Gifts {
  readonly all: Gift[] = [];
  readonly #byPost = grouped<Gift>(({ postId }) => postId);
  readonly #byParty = grouped<Gift>(({ roomId }) => roomId);
  /** The ids of those about which the receiver has a message. */
  private readonly told = new Set<number>();
  /** When users last opened their gift wall, and up to which time its gifts no longer count as new. */
  private readonly looks = new Map<number, { at: number; seenUntil: number }>();
  private readonly start: number;
  constructor(private readonly world: World) {
    this.start = world.now();
  }

  /** Gives the same to each receiver; all are paid together from the wallet, or with vouchers from the backpack. */
  give(from: Account, people: readonly Account[], itemId: number, count: number, place: Place = {}): Gift[] {
    const item = ITEMS.rows[itemId];
    if (!item || !GIVEN.includes(item.itemType) || !Number.isInteger(count) || count < 1 || count > LIMITS.gifts)
      throw new Refusal(NO_SUCH_GIFT);
    const isVoucher = item.itemType === ITEM_TYPE.giftRoll;
    const isBox = isBlindBox(item);
    const [inner, times = 1] = (isVoucher ? item.items?.[0] : isBox && anyOf(item.items ?? [])) || [itemId];
    const gift = ITEMS.rows[inner] ?? item;
    const now = this.world.now();
    if (isVoucher) consumeItem(from, itemId, count * people.length, now);
    else for (const [money, price] of item.consume ?? []) pay(from, [money, price * count * people.length]);
    const each = count * times;
    const multiplied = (amounts: readonly Amount[] = []): Amount[] => amounts.map(([id, worth]) => [id, worth * each]);
    const worth = countIn(gift.receiveGiftObtain, CURRENCY.charm) * each;
    const price = countIn(item.consume, CURRENCY.diamond);
    const isWorn = gift.itemType === ITEM_TYPE.avatarFrame;
    return people.map((to) => {
      // Everybody sees the levels, so the two of an anonymous chat could recognise each other by what it adds to them.
      if (!place.isAnonymous) {
        receive(to, multiplied(gift.receiveGiftObtain), now);
        receive(from, multiplied(gift.giftObtain), now);
        from.wealth += worth;
      }
      if (isWorn) this.handOver(to, inner, each, now);
      const covered = this.world.isReal(from) ? passOn(from, price, count) * times : price && each;
      const given: Gift = frozen({
        id: (this.all.at(-1)?.id ?? 0) + 1,
        from: from.id,
        to: to.id,
        itemId: inner,
        count: each,
        worth,
        time: now,
        ...place,
        ...(isBox && { boxId: itemId, earned: countIn(item.receiveGiftObtain, CURRENCY.charm) * count }),
        ...(covered < each && (covered ? { covered } : { isFree: true })),
      });
      this.all.push(given);
      return given;
    });
  }
  /** The latest gift outside of parties about which the receiver has no message yet; the caller sends it. */
  takeUntold(from: Account, to: Account): Gift | undefined {
    const gift = this.all.findLast(
      (one) => one.from === from.id && one.to === to.id && !this.isTold(one) && !one.roomId && !one.isAnonymous,
    );
    if (gift) this.tell(gift);
    return gift;
  }
  private isTold({ id, isTold }: Gift): boolean {
    return !!isTold || this.told.has(id);
  }
  /** The receiver gets a message about the gift. */
  tell({ id }: Gift): void {
    this.told.add(id);
  }
  /** Called after the gifts' messages were sent, since those about closeness follow in the same conversation. */
  bringCloser(given: readonly Gift[]): void {
    for (const { from, to, itemId, count, isAnonymous, roleId } of given) {
      // Notices about closeness contain both names. A gift for a character brings nobody closer to its circle's owner.
      if (isAnonymous || roleId) continue;
      const diamonds = countIn(ITEMS.rows[itemId]?.consume, CURRENCY.diamond) * count;
      this.world.bonds.gave(from, to, { diamonds, itemId, count });
    }
  }

  /** Adds wearable items to the receiver's backpack and notifies them. */
  private handOver(to: Account, itemId: number, count: number, now: number): void {
    receive(to, [[itemId, count]], now);
    this.world.notes.tell(to.id, 'G_PVT_CHAT_PACKAGE_NEW');
  }

  /** Adds a gift from earlier days, without payment. */
  remember(from: Account, to: Account, itemId: number, count: number, daysAgo: number, place?: Place): void {
    const { receiveGiftObtain, consume } = ITEMS.rows[itemId] ?? {};
    const worth = countIn(receiveGiftObtain, CURRENCY.charm) * count;
    const isFree = !countIn(consume, CURRENCY.diamond);
    const id = (this.all.at(-1)?.id ?? 0) + 1;
    const now = this.world.now();
    // On earlier days, at different times of that day: the rankings of a day must have somebody whenever the community starts.
    const time = daysAgo ? beginOf(dayOf(now) - daysAgo) + ((id * APART_MS) % DAY_MS) : now;
    // Those who are in a party got their gifts there.
    const room = place ? undefined : this.world.parties.withUser(to.id);
    if (room && !daysAgo) this.world.parties.addHearts(room, [{ to: to.id, worth }]);
    const where = place ?? { roomId: room?.id };
    this.all.push(
      frozen({ id, from: from.id, to: to.id, itemId, count, worth, time, ...where, ...(isFree && { isFree }) }),
    );
  }

  /** The giver, unless the gift is anonymous. */
  giverOf({ from, to, isAnonymous }: Gift): Partial<Face> & Pick<RecordOf<'IGiftWallDetail'>, 'isHide'> {
    const reader = this.world.accounts.get(to);
    return isAnonymous || !reader ? { isHide: 1 } : this.world.faceFor(reader, from);
  }

  /** Newest first. */
  receivedBy(id: number): Gift[] {
    const received = this.all.filter(({ to }) => to === id).reverse();
    return received.sort((one, other) => other.time - one.time);
  }

  /**
   * Gifts that the user has received for the first time since last opening the wall; they stay new while it is open.
   */
  newOnWall(id: number, isPreview: boolean): ReadonlySet<number> {
    const { at, seenUntil } = this.looks.get(id) ?? { at: this.start, seenUntil: this.start };
    const until = isPreview ? at : seenUntil;
    this.looks.set(id, { at: isPreview ? at : this.world.now(), seenUntil: until });
    const known = new Set<number>();
    const fresh = new Set<number>();
    for (const { to, itemId, time, roleId } of this.all) {
      if (to === id && !roleId) (time <= until ? known : fresh).add(itemId);
    }
    return new Set([...fresh].filter((itemId) => !known.has(itemId)));
  }

  /** The total value by giver or by receiver, the highest first. */
  ranking(
    side: 'from' | 'to',
    counts: (gift: Gift) => boolean,
    gifts: readonly Gift[] = this.all,
  ): [id: number, worth: number][] {
    const sums = new Map<number, number>();
    for (const gift of gifts) if (counts(gift)) sums.set(gift[side], (sums.get(gift[side]) ?? 0) + gift.worth);
    return [...sums].filter(([id]) => !this.world.isGone(id)).sort(([, a], [, b]) => b - a);
  }
  /** The same for those who have given gifts for a post. */
  giversFor(postId: unknown): [id: number, worth: number][] {
    return this.ranking('from', () => true, this.#byPost(this.all, Number(postId)));
  }
  /** The call value that gifts have given a post. */
  callValueOf(postId: number): number {
    return this.#byPost(this.all, postId).reduce((sum, { worth }) => sum + worth, 0);
  }
  inParty(roomId: number): readonly Gift[] {
    return this.#byParty(this.all, roomId);
  }
  /** Selects the gifts that were given in a period, or this many days ago. */
  isGiven(when: Period | 'event' | number): (gift: Gift) => boolean {
    if (when === 'event') {
      const isNow = isWithin(this.world.eventDays);
      // As its rules say: in a party or under a post.
      return ({ time, roomId, postId }) => !!(roomId || postId) && isNow(time);
    }
    const today = dayOf(this.world.now());
    const day = today - Number(when);
    const counts = isWithin(typeof when === 'number' ? [day, day] : PERIODS[when](today));
    return ({ time }) => counts(time);
  }
  /** The same for public lists: gifts from anonymous chats would tell their givers whom they talk to. */
  isFrom(when: Period | 'event' | number): (gift: Gift) => boolean {
    const isGiven = this.isGiven(when);
    return (gift) => !gift.isAnonymous && isGiven(gift);
  }
}
