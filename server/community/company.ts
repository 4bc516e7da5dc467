import { EXPOSURE } from '../../src/data/config/recharge';
import { Refusal } from '../router';
import { pay } from './wallet';
import type { Account, World } from './world';

const DAY_MS = 86_400_000;

export interface Star {
  id: number;
  from: number;
  content: string;
  time: number;
  /** Who has picked it up and not yet answered or thrown it back. */
  heldBy?: number;
}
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
  status: number;
  updateTime: number;
  /** What its owner has paid for it to be seen, and until when it is. */
  light?: Light;
}
const STARS = [
  '如果可以重来，你想回到哪一天？',
  "I sing in the shower and I'm proud of it.",
  '今天被陌生人夸了，开心了一整天。',
  'What song are you hiding from your friends?',
  '想找一个人，一起数到一百颗星星。',
  "It's 2 a.m. and the kettle is my best friend.",
];
const CARDS = [
  'Looking for somebody to cook with',
  '缺一个一起看展的朋友',
  'Duo queue? I play support',
  '会弹吉他，不会聊天',
  'New in town. Show me the best noodles?',
  '周末爬山，差一个会拍照的人',
  'Board games on Thursdays, winner picks the music',
  '想学做菜，先从番茄炒蛋开始',
];
/** The first of them have paid to be seen first. */
const LIT_MS = 7 * DAY_MS;
const LIT_PRICES = [1640, 580];
const MINUTE_MS = 60_000;
const DIAMOND = 4;
const NO_CARD = 1;

/** Strangers' messages and cards on the wall. */
export class Company {
  readonly stars: Star[] = [];
  readonly cards = new Map<number, Card>();
  /** Who has ever paid for a card to be seen. */
  readonly buyers = new Set<number>();

  constructor(private readonly world: World) {
    const [, ...people] = world.accounts.values();
    for (const [index, content] of STARS.entries()) this.throwStar(people[index * 2] ?? world.guide, content);
    for (const [index, content] of CARDS.entries()) {
      const photo = index % 3 === 2 ? '' : `custom/scene/600x800/${700 + index}.svg`;
      const card = this.putCard(people[index * 3] ?? world.guide, content, photo);
      const totalPrice = LIT_PRICES[index];
      if (!totalPrice) continue;
      const light = { totalPrice, timeType: 5, startTime: world.now() - DAY_MS, endTime: world.now() + LIT_MS };
      this.cards.set(card.accountId, { ...card, light });
    }
  }

  throwStar({ id: from }: Account, content: string): Star {
    const star = { id: this.stars.length + 1, from, content, time: this.world.now() };
    this.stars.push(star);
    return star;
  }
  pickStar({ id }: Account): Star | undefined {
    const free = this.stars.filter(({ from, heldBy }) => from !== id && heldBy === undefined);
    const star = free[Math.floor(Math.random() * free.length)];
    if (star) star.heldBy = id;
    return star;
  }

  putCard({ id: accountId }: Account, content: string, imageUrl: string): Card {
    const card = { id: `card-${accountId}`, accountId, content, imageUrl, status: 1, updateTime: this.world.now() };
    this.cards.set(accountId, { ...this.cards.get(accountId), ...card });
    return card;
  }

  /** Cards that are paid for now, the highest sum first. */
  lit(): (Card & { light: Light })[] {
    const now = this.world.now();
    return [...this.cards.values()]
      .flatMap((card) => (card.light && card.light.endTime > now ? [{ ...card, light: card.light }] : []))
      .sort((one, other) => other.light.totalPrice - one.light.totalPrice);
  }
  /** Where a card would stand with that sum. */
  placeFor(owner: number, totalPrice: number): number {
    return (
      this.lit().filter(({ accountId, light }) => accountId !== owner && light.totalPrice >= totalPrice).length + 1
    );
  }
  /** Buys time, a better place, or both; whoever does so for the first time pays less. */
  light(owner: Account, timeType: number, bid: number): void {
    const card = this.cards.get(owner.id);
    const offer = EXPOSURE.rows[timeType];
    const running = this.lit().find(({ accountId }) => accountId === owner.id)?.light;
    const isKnown = offer?.gear_Type === 1 || (!timeType && running);
    if (!card || !isKnown || !Number.isInteger(bid) || bid < 0 || (!offer && !bid)) throw new Refusal(NO_CARD);
    const full = offer?.diamond ?? 0;
    pay(owner, [DIAMOND, (this.buyers.has(owner.id) ? full : (offer?.first_Offer ?? full)) + bid]);
    this.buyers.add(owner.id);
    const startTime = running?.startTime ?? this.world.now();
    card.light = {
      totalPrice: (running?.totalPrice ?? 0) + full + bid,
      timeType: offer ? timeType : (running?.timeType ?? 0),
      startTime,
      endTime: offer ? startTime + (offer.duration ?? 0) * MINUTE_MS : (running?.endTime ?? startTime),
    };
  }
}
