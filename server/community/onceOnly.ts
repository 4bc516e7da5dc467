import { MINUTE_MS } from '../../src/data/durations';

/** Phones repeat a request whose answer was lost within seconds. */
const LASTS_MS = 10 * MINUTE_MS;
const MOST_EACH = 50;
/** In characters. After a longer answer, a repeated request gets an empty one, and still isn't carried out again. */
const LONGEST = 100_000;

/** Makes requests with an id idempotent: a repeated request gets the first answer and is not carried out again. */
export class OnceOnly {
  /** By user, so that nobody's requests make the server forget those of others. As text, since what was answered may change. */
  private readonly answers = new Map<number, Map<string, { text: string; at: number }>>();
  readonly #running = new Map<string, Promise<unknown>>();

  run<Answer>(senderId: number, onceId: unknown, act: () => Promise<Answer>): Promise<Answer> {
    const id = String(onceId);
    const key = `${senderId} ${id}`;
    const known = this.answers.get(senderId)?.get(id);
    if (known) return Promise.resolve(JSON.parse(known.text));
    const answer = (this.#running.get(key) as Promise<Answer> | undefined) ?? this.carryOut(senderId, id, act);
    this.#running.set(key, answer);
    return answer;
  }
  private async carryOut<Answer>(senderId: number, id: string, act: () => Promise<Answer>): Promise<Answer> {
    try {
      const answer = await Promise.resolve().then(act);
      const text = JSON.stringify(answer);
      this.keep(senderId, id, text.length <= LONGEST ? text : '{}');
      return answer;
    } finally {
      // A refused request may be retried.
      this.#running.delete(`${senderId} ${id}`);
    }
  }
  private keep(senderId: number, id: string, text: string): void {
    const own = this.answers.get(senderId) ?? new Map<string, { text: string; at: number }>();
    this.answers.set(senderId, own.set(id, { text, at: Date.now() }));
    for (const [earlier, { at }] of own) {
      if (own.size > MOST_EACH || at < Date.now() - LASTS_MS) own.delete(earlier);
    }
  }
}
