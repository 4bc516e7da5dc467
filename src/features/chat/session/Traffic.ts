import { ke } from '../../../framework';
import type { Words } from './Outbox';

/** During a shorter disconnection no message is marked as failed. */
const MARKED_AFTER_MS = 2000;
/** After this many failures despite a connection, a message no longer blocks the others. */
const MOST_FAILURES = 5;

/** The unsent messages of a conversation; kept when the user leaves and returns. */
export class Traffic {
  /** Messages are sent in order, even if moderating one takes long. */
  readonly queue = new Map<string, Words>();
  /** Running uploads and videos under review; they don't block the queue. */
  readonly aside = new Set<string>();
  /** Files whose failure was already reported to the user. */
  readonly told = new Set<string>();
  /** Messages whose content is in memory, not only in storage. */
  readonly known = new Set<string>();
  /** Results of the moderation, requested ahead for the next messages in the queue. */
  readonly verdicts = new Map<string, Promise<number>>();
  /** The running attempt; resolves when the queue is empty or the connection is lost. */
  run?: Promise<void>;
  /** Messages that wait for a reconnection and aren't marked as failed yet. */
  private resting = new Set<string>();
  private rest?: ke.Timer;
  private readonly failures = new Map<string, number>();

  isSending(id: string): boolean {
    return this.queue.has(id) || this.aside.has(id) || this.resting.has(id);
  }
  /** The ids in the queue, in the order in which they are sent. Ids are chronological. */
  get inOrder(): string[] {
    const fails = (id: string): boolean => (this.failures.get(id) ?? 0) >= MOST_FAILURES;
    return [...this.queue.keys()].sort((a, b) => Number(fails(a)) - Number(fails(b)) || (a < b ? -1 : 1));
  }
  forget(id: string): void {
    for (const ids of [this.queue, this.aside, this.resting, this.verdicts]) ids.delete(id);
  }

  /** Counts a failure despite a connection. */
  fail(id: string): void {
    this.failures.set(id, (this.failures.get(id) ?? 0) + 1);
  }
  /** A message could not be sent: all later ones wait for the next attempt, and are marked after a while. */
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
export function trafficOf(room: ke.IM.RoomCtrl): Traffic {
  const traffic = traffics.get(room) ?? new Traffic();
  traffics.set(room, traffic);
  return traffic;
}
