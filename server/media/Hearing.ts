import type { Signal } from '../../src/host/browser/voice/protocol';
import { later } from '../failures';
import type { MediaRoom } from './MediaRoom';
import type { Handle } from './MediaServer';
import type { Feed } from './Speech';
import { Steps } from './Steps';

/** In a crowded room a phone may take long to answer. */
const ANSWER_MS = 20_000;

/** Everything that one phone receives: all speakers over a single connection, which stays open while they change. */
export class Hearing {
  private state: 'quiet' | 'calling' | 'connected' = 'quiet';
  private handle?: Handle;
  private call = 0;
  private timer?: NodeJS.Timeout;
  private wanted: readonly Feed[] = [];
  /** The streams by their position in the connection. */
  private carried: readonly (Feed | null)[] = [];
  private readonly steps = new Steps('Hearing over the media server', () => {
    if (!this.carried.length) this.end();
  });

  constructor(
    private readonly room: MediaRoom,
    private readonly signal: (signal: Signal) => void,
  ) {}

  hear(feeds: readonly Feed[]): void {
    this.steps.add(() => {
      this.wanted = feeds;
      return this.update();
    });
  }
  take({ call, description, candidate, wasAway }: Signal): void {
    this.steps.add(() => {
      const isOver = call !== this.call;
      if (candidate) return isOver || this.handle?.trickle(candidate);
      if (description) return isOver || this.start(description.sdp);
      // Calls again only if the phone has lost its connection; a call that is on its way is not repeated.
      if (wasAway || this.state !== 'calling') return this.callAnew();
    });
  }

  private async update(): Promise<void> {
    const missing = this.wanted.filter((feed) => !this.carried.includes(feed));
    if (!missing.length || this.state === 'calling') return;
    // A stream that has ended keeps its position until the next speaker needs it, which saves a renegotiation.
    const over = this.carried.filter((feed) => feed && !this.wanted.includes(feed));
    const isChange = !!this.handle;
    if (!isChange) this.call++;
    this.handle ??= await this.room.attach();
    const request = isChange
      ? { request: 'update', subscribe: missing.map(found), ...(over.length && { unsubscribe: over.map(found) }) }
      : { request: 'join', ptype: 'subscriber', autoupdate: false, streams: missing.map(found) };
    const { streams = [], description } = await this.handle.ask({ ...request, room: await this.room.number });
    const known = [...this.wanted, ...this.carried];
    this.carried = streams.map(
      ({ feed_id, feed_mid }) => known.find((feed) => feed?.feed === feed_id && feed?.mid === feed_mid) ?? null,
    );
    this.state = 'calling';
    this.timer = later(ANSWER_MS, () => this.steps.add(() => this.callAnew()));
    const carried = this.carried.map((feed) => feed && { id: feed.id, sound: feed.sound });
    this.signal({ call: this.call, description, streams: carried, isChange });
  }
  private async start(sdp?: string): Promise<void> {
    if (this.state !== 'calling') return;
    await this.handle?.ask({ request: 'start' }, { type: 'answer', sdp });
    clearTimeout(this.timer);
    this.state = 'connected';
    await this.update();
  }
  private callAnew(): Promise<void> {
    this.end();
    return this.update();
  }

  private end(): void {
    clearTimeout(this.timer);
    this.handle?.close();
    this.handle = undefined;
    this.state = 'quiet';
    this.carried = [];
  }
  close(): void {
    this.steps.add(() => this.end());
  }
}

const found = (feed: Feed | null) => ({ feed: feed?.feed, mid: feed?.mid });
