import { ke } from '../../../framework';
import type { LocalFile, Words } from './Outbox';

/** During a shorter disconnection no message is marked as failed. */
const MARKED_AFTER_MS = 2000;
/** After this many failures despite a connection, a message no longer blocks the others. */
const MOST_FAILURES = 5;

/** The unsent messages of a conversation; kept when the user leaves and returns. */
export class SendQueue {
  /** Messages are sent in order, even if moderating one takes long. */
  readonly waiting = new Map<string, Words>();
  /** Running uploads and videos under review; they don't block the queue. */
  readonly files = new Set<string>();
  /** The app's own copies of files, until their messages are sent, and when their uploads have arrived. */
  readonly copies = new Map<string, LocalFile>();
  readonly uploadedAt = new Map<string, number>();
  /** Files whose failure was already reported to the user. */
  readonly reported = new Set<string>();
  /** Messages whose content is in memory, not only in storage. */
  readonly inMemory = new Set<string>();
  /** Results of the moderation, requested ahead for the next messages in the queue. */
  readonly verdicts = new Map<string, Promise<number>>();
  /** The running attempt; resolves when the queue is empty or the connection is lost. */
  run?: Promise<void>;
  /** Messages that wait for a reconnection and aren't marked as failed yet. */
  private paused = new Set<string>();
  private pauseTimer?: ke.Timer;
  private readonly failures = new Map<string, number>();

  isSending(id: string): boolean {
    return this.waiting.has(id) || this.files.has(id) || this.paused.has(id);
  }
  /** The ids in the queue, in the order in which they are sent. Ids are chronological. */
  get inOrder(): string[] {
    const fails = (id: string): boolean => (this.failures.get(id) ?? 0) >= MOST_FAILURES;
    return [...this.waiting.keys()].sort((a, b) => Number(fails(a)) - Number(fails(b)) || (a < b ? -1 : 1));
  }
  forget(id: string): void {
    for (const ids of [this.waiting, this.files, this.copies, this.paused, this.verdicts]) ids.delete(id);
  }

  /** Counts a failure despite a connection. */
  fail(id: string): void {
    this.failures.set(id, (this.failures.get(id) ?? 0) + 1);
  }
  /** A message could not be sent: all later ones wait for the next attempt, and are marked after a while. */
  pause(show: () => void): void {
    this.paused = new Set(this.waiting.keys());
    this.waiting.clear();
    this.pauseTimer = ke.setTimeout(() => {
      this.paused.clear();
      show();
    }, MARKED_AFTER_MS);
  }
  /** The paused messages are in the queue again; the user may resend those that aren't. */
  resume(): void {
    ke.clearTimeout(this.pauseTimer);
    this.paused.clear();
  }
}

const queues = new WeakMap<ke.IM.RoomCtrl, SendQueue>();
export function sendQueueOf(room: ke.IM.RoomCtrl): SendQueue {
  const queue = queues.get(room) ?? new SendQueue();
  queues.set(room, queue);
  return queue;
}
