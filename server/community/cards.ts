import { CURRENCY } from '../../src/data/config/currency';
import { LIMITS } from '../../src/data/config/limits';
import { EXPOSURE } from '../../src/data/config/recharge';
import { DAY_MS, MINUTE_MS } from '../../src/data/durations';
import { CFG_ID } from '../../src/data/messages';
import { tallPhoto } from '../prints/addresses';
import { DENIED, Refusal } from '../router';
import { inBothLanguages } from './reader';
import { pay } from './wallet';
import { isRude } from './words';
import type { Account, World } from './world';

const REVIEW_MS = 5000;
/** After this time the owner has to confirm the card. */
const FRESH_MS = 7 * DAY_MS;
const { shortest: SHORTEST, longest: LONGEST } = LIMITS.card;
/** One of the two offers: time at the top. The other is a better position there. */
const TIME = 1;

export const CARD = { inReview: 0, live: 1, refused: 2, hidden: 3, worn: 4, lit: 5, deleted: 6 } as const;
type Status = (typeof CARD)[keyof typeof CARD];
/** The actions, besides deleting, and the states of a card in which its owner may take them. */
const CHANGES: Readonly<Partial<Record<Status, readonly Status[]>>> = {
  [CARD.hidden]: [CARD.live],
  [CARD.live]: [CARD.hidden, CARD.worn],
};

interface Light {
  totalPrice: number;
  timeType: number;
  startTime: number;
  endTime: number;
}
export interface Card {
  id: string;
  accountId: number;
  content: string;
  imageUrl: string;
  status: Status;
  updateTime: number;
  /** The paid highlight and when it ends. */
  light?: Light;
}
const CARDS: readonly (readonly [content: string, picture?: Parameters<typeof tallPhoto>[0]])[] = [
  ['Looking for somebody to cook with', 'kitchen'],
  ['Looking for a friend to see exhibitions with', 'exhibition'],
  ['Duo queue? I play support', 'games'],
  ['I play the guitar better than I talk', 'guitar'],
  ['New in town. Show me the best noodles?', 'noodles'],
  ['Hiking this weekend, in need of somebody who takes good pictures', 'trail'],
  ['Board games on Thursdays, winner picks the music', 'boardGames'],
  ['I want to learn to cook. First lesson: eggs and tomatoes'],
];
/** The best paid ones at the start. */
const LIT_PRICES = [1640, 580];

/** The wall on which users look for company; each has one card. */
export class Cards {
  private readonly all = new Map<number, Card>();
  /** Users who have ever paid for a highlight. */
  readonly buyers = new Set<number>();

  constructor(private readonly world: World) {
    const people = [...world.accounts.values()].slice(1);
    const now = world.now();
    for (const [index, [content, picture]] of CARDS.entries()) {
      const imageUrl = picture ? tallPhoto(picture) : '';
      const card = inBothLanguages(this.put(people[index * 3] ?? world.guide, content, imageUrl), 'content');
      const totalPrice = LIT_PRICES[index];
      const light = totalPrice && { totalPrice, timeType: 5, startTime: now - DAY_MS, endTime: now + 7 * DAY_MS };
      // The wall is sorted by this time, so it may not depend on how long the loop takes.
      Object.assign(card, { status: CARD.live, updateTime: now, ...(light && { light }) });
    }
  }

  /** Creates or changes a card; others see it only after a review. */
  put({ id: accountId }: Account, content: string, imageUrl: string): Card {
    if (content.trim().length < SHORTEST || content.length > LONGEST) throw new Refusal(DENIED);
    const known = this.all.get(accountId);
    const isSame = known?.status === CARD.live && known.content === content && known.imageUrl === imageUrl;
    const status = isSame ? known.status : CARD.inReview;
    const card = {
      ...known,
      id: `card-${accountId}`,
      accountId,
      content,
      imageUrl,
      status,
      updateTime: this.world.now(),
    };
    this.all.set(accountId, card);
    return card;
  }
  change(owner: Account, status: number): void {
    const card = this.of(owner.id);
    const isOpen = status === CARD.deleted || CHANGES[status as Status]?.includes(card?.status as Status);
    if (!card || !isOpen) throw new Refusal(DENIED);
    card.status = status as Status;
    card.updateTime = this.world.now();
    // The next card has to be highlighted anew.
    if (status === CARD.deleted) card.light = undefined;
  }

  /** The simulated review is quick and rejects only rude words. */
  private review(): void {
    const now = this.world.now();
    for (const card of this.all.values()) {
      const age = now - card.updateTime;
      const isOld = card.status === CARD.live && age >= FRESH_MS && !this.isLit(card);
      // Simulated users always confirm theirs.
      if (isOld && this.world.isReal({ id: card.accountId })) card.status = CARD.worn;
      if (age >= REVIEW_MS) this.decide(card);
    }
  }
  private decide(card: Card): void {
    if (card.status !== CARD.inReview) return;
    const isFine = !isRude(card.content);
    card.status = isFine ? CARD.live : CARD.refused;
    this.world.notes.tell(card.accountId, isFine ? 'shumei_expand_card_pass' : 'shumei_expand_card_nopass', {});
  }

  of(accountId: number): Card | undefined {
    this.review();
    return this.all.get(accountId);
  }
  /** The cards that others may see. */
  live(): Card[] {
    this.review();
    return [...this.all.values()].filter(
      ({ status, accountId }) => status === CARD.live && this.world.whoOf([accountId]).length,
    );
  }
  isLit({ light }: Card): boolean {
    return !!light && light.endTime > this.world.now();
  }
  /** The highlighted cards, the highest price first. */
  lit(): (Card & { light: Light })[] {
    return this.live()
      .flatMap((card) => (card.light && this.isLit(card) ? [{ ...card, light: card.light }] : []))
      .sort((one, other) => other.light.totalPrice - one.light.totalPrice);
  }
  /** The position that a card would reach if its owner paid this much more. */
  placeFor(owner: Account, more: number): number {
    const card = this.all.get(owner.id);
    // What was paid for a highlight that has ended no longer counts.
    const total = (card && this.isLit(card) ? (card.light?.totalPrice ?? 0) : 0) + more;
    return 1 + this.lit().filter(({ accountId, light }) => accountId !== owner.id && light.totalPrice >= total).length;
  }

  /**
   * Buys time, a better position, or both. The first purchase is discounted; another phone may have made it meanwhile, so
   * that the price is no longer the one that the user has `agreed` to.
   */
  light(owner: Account, timeType: number, bid: number, agreed = Number.POSITIVE_INFINITY): void {
    const card = this.of(owner.id);
    // Nobody pays for a card that is refused afterwards.
    if (card) this.decide(card);
    if (card?.status === CARD.refused) throw new Refusal(CFG_ID.c_msgCode.SENSITIVE_WORD);
    if (!card || card.status === CARD.deleted || !Number.isInteger(bid) || bid < 0) throw new Refusal(DENIED);
    const running = this.isLit(card) ? card.light : undefined;
    const offer = EXPOSURE.rows[timeType];
    const buysTime = offer?.gear_Type === TIME && timeType > (running?.timeType ?? 0);
    const buysPlace = !timeType && !!running && bid > 0;
    if (!buysTime && !buysPlace) throw new Refusal(DENIED);
    const full = offer?.diamond ?? 0;
    const price = (this.buyers.has(owner.id) ? full : (offer?.first_Offer ?? full)) + bid;
    if (price > agreed) throw new Refusal(DENIED);
    pay(owner, [CURRENCY.diamond, price]);
    this.buyers.add(owner.id);
    // Whoever upgrades gets the whole time from now on.
    const startTime = (!offer && running?.startTime) || this.world.now();
    card.light = {
      totalPrice: (running?.totalPrice ?? 0) + full + bid,
      timeType: timeType || (running?.timeType ?? 0),
      startTime,
      endTime: offer ? startTime + (offer.duration ?? 0) * MINUTE_MS : (running?.endTime ?? startTime),
    };
    card.status = CARD.live;
  }
}
