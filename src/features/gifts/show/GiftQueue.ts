import { ke } from '../../../framework';
import type { GiftSummary, Receiver } from '../summary';

/** The minimum price at which a gift is shown to the whole room, by currency. */
const SHOWN_FROM: Readonly<Record<number, number>> = { 1: 500, 3: 6000 };
const DIAMONDS = 30;
const PAUSE_MS = 200;

export interface Play {
  gift: GiftSummary;
  receiver: Receiver;
}

/** Queues the expensive gifts of a room; each is played once per receiver. */
export class GiftQueue extends ke.Emitter<{ playing: Play | undefined }> {
  static override __className = 'G.GiftQueue';
  private waiting!: Play[];
  private pause?: ke.Timer;
  /** Tells apart two plays of the same gift. */
  turn!: number;

  override ctor_b(): void {
    super.ctor_b();
    this.waiting = [];
    this.turn = 0;
  }
  override dtor_b(): void {
    ke.clearTimeout(this.pause);
    super.dtor_b();
  }

  add(gift: GiftSummary): void {
    const { type = 0, money = 0 } = gift.tipPay ?? {};
    if (money < (SHOWN_FROM[type] ?? DIAMONDS)) return;
    const receivers = (gift.recipientUsersArr ?? []).filter(({ accountId }) => accountId);
    this.waiting.push(...receivers.map((receiver) => ({ gift, receiver })));
    if (!this.data.playing && !this.pause) this.next();
  }
  private next(): void {
    this.pause = undefined;
    this.turn++;
    this.setData({ playing: this.waiting.shift() });
  }
  /** The current animation has ended. */
  end(): void {
    if (!this.data.playing) return;
    this.setData({ playing: undefined });
    this.pause = ke.setTimeout(() => this.next(), PAUSE_MS);
  }
  clear(): void {
    ke.clearTimeout(this.pause);
    this.pause = undefined;
    this.waiting = [];
    this.setData({ playing: undefined });
  }
}
