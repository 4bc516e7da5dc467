import { ke } from '../../../framework';
import type { PrivateMessageParams } from '../messaging/privateMessage';
import type { LocalFile, Words } from './Outbox';

/** Where a message is on its way from the press to the server. */
export type State =
  /** Its picture or video is being uploaded; later messages overtake it. */
  | 'uploading'
  /** It is sent after all earlier ones. */
  | 'waiting'
  /** It is being moderated and sent. */
  | 'onItsWay'
  /** The server has it. */
  | 'sent'
  /** The server doesn't want it, so only the user can send it again. */
  | 'refused'
  /** The connection was lost: it waits for the next one, and still looks as if it were being sent. */
  | 'paused'
  /** It could not be sent, and is marked so. The next connection sends it again, or the user. */
  | 'failed';
/** How an attempt to send a message ends. */
export type Outcome = Extract<State, 'sent' | 'refused' | 'failed'>;

/** A message that the server hasn't confirmed. */
interface Entry {
  readonly id: string;
  state: State;
  /** What is sent; missing until its file has been uploaded. */
  words?: Words;
  /** The app's own copy of its file, and when the upload has arrived. */
  copy?: LocalFile;
  uploadedAt?: number;
  /** The user has been told that its file can't be uploaded. */
  isReported?: boolean;
  /** The app itself has written it: it is sent like this, without moderation. */
  how?: Partial<PrivateMessageParams>;
  /** The result of the moderation, which may be requested ahead. */
  verdict?: Promise<number>;
  /** How often it could not be sent despite a connection. */
  failures: number;
}

export type Ready = Entry & { words: Words };

const SENDING: readonly State[] = ['uploading', 'waiting', 'onItsWay', 'paused'];
/** During a shorter disconnection no message is marked as failed. */
const MARKED_AFTER_MS = 2000;
/** After this many failures despite a connection, a message no longer blocks the others. */
export const MOST_FAILURES = 5;

/** The unsent messages of a conversation; kept when the user leaves and returns. */
export class SendQueue {
  private readonly entries = new Map<string, Entry>();
  /** The running attempt; resolves when the queue is empty or the connection is lost. */
  run?: Promise<void>;
  private pauseTimer?: ke.Timer;

  /** Undefined for what has been sent or deleted, and for what an earlier run of the app has left. */
  get(id: string): Entry | undefined {
    return this.entries.get(id);
  }
  put(id: string, news: Partial<Entry>): void {
    this.entries.set(id, Object.assign(this.entries.get(id) ?? { id, state: 'failed', failures: 0 }, news));
  }
  isSending(id: string): boolean {
    const state = this.get(id)?.state;
    return !!state && SENDING.includes(state);
  }
  /** The waiting messages, in the order in which they are sent. Ids are chronological. */
  get inOrder(): Ready[] {
    const fails = ({ failures }: Entry): boolean => failures >= MOST_FAILURES;
    return [...this.entries.values()]
      .filter((entry): entry is Ready => entry.state === 'waiting' && !!entry.words)
      .sort((a, b) => Number(fails(a)) - Number(fails(b)) || (a.id < b.id ? -1 : 1));
  }
  forget(id: string): void {
    this.entries.delete(id);
  }

  end(entry: Entry, outcome: Outcome): void {
    entry.state = outcome;
    if (outcome === 'sent') this.forget(entry.id);
  }
  /** This message could not be sent: it and all later ones wait for the next attempt, and are marked after a while. */
  pause(failed: Entry, show: () => void): void {
    for (const entry of [failed, ...this.inOrder]) entry.state = 'paused';
    this.pauseTimer = ke.setTimeout(() => {
      this.endPause();
      show();
    }, MARKED_AFTER_MS);
  }
  /** Those that could go on are waiting again; the user may resend the others. */
  endPause(): void {
    ke.clearTimeout(this.pauseTimer);
    for (const entry of this.entries.values()) if (entry.state === 'paused') entry.state = 'failed';
  }
}

const queues = new WeakMap<ke.IM.RoomCtrl, SendQueue>();
export function sendQueueOf(room: ke.IM.RoomCtrl): SendQueue {
  const queue = queues.get(room) ?? new SendQueue();
  queues.set(room, queue);
  return queue;
}
