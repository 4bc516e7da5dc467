import { ke } from '../../../framework';
import type { Words } from './Outbox';

/** A short break of the connection marks nothing. */
const MARKED_AFTER_MS = 2000;
/** What has failed so often although there was a connection lets the others pass. */
const MOST_FAILURES = 5;

/** What is on its way in a conversation; who leaves it and comes back finds it there. */
export class Traffic {
  /** Messages leave in the order in which they were written, however long each is looked at. */
  readonly queue = new Map<string, Words>();
  /** Files that are being uploaded, and films that somebody looks at: nothing waits behind them. */
  readonly aside = new Set<string>();
  /** Files of which the user has heard that they did not get through. */
  readonly told = new Set<string>();
  /** Those of which this start of the app knows what they say. */
  readonly known = new Set<string>();
  /** Done when the queue is empty, or the connection gone. */
  run?: Promise<void>;
  /** Those that wait for the next connection, as long as it may come in a moment. */
  private resting = new Set<string>();
  private rest?: ke.Timer;
  private readonly failures = new Map<string, number>();

  isSending(id: string): boolean {
    return this.queue.has(id) || this.aside.has(id) || this.resting.has(id);
  }
  /** Ids grow with the time at which they were made. */
  get next(): string | undefined {
    const fails = (id: string): boolean => (this.failures.get(id) ?? 0) >= MOST_FAILURES;
    return [...this.queue.keys()].sort((a, b) => Number(fails(a)) - Number(fails(b)) || (a < b ? -1 : 1))[0];
  }
  forget(id: string): void {
    for (const ids of [this.queue, this.aside, this.resting]) ids.delete(id);
  }

  /** It could not leave although there was a connection. */
  fail(id: string): void {
    this.failures.set(id, (this.failures.get(id) ?? 0) + 1);
  }
  /** One could not leave: all wait behind it for the next try, and after a while the user sees that. */
  pause(show: () => void): void {
    this.resting = new Set(this.queue.keys());
    this.queue.clear();
    this.rest = ke.setTimeout(() => {
      this.resting.clear();
      show();
    }, MARKED_AFTER_MS);
  }
  goOn(): void {
    ke.clearTimeout(this.rest);
  }
}

const traffics = new WeakMap<ke.IM.RoomCtrl, Traffic>();
export function trafficIn(room: ke.IM.RoomCtrl): Traffic {
  const traffic = traffics.get(room) ?? new Traffic();
  traffics.set(room, traffic);
  return traffic;
}
