import { Recent } from '../recent';

/** Makes requests with an id idempotent: a repeated request gets the first answer and is not carried out again. */
export class OnceOnly {
  /** As text, since what was answered may change later. */
  private readonly answers = new Recent<string, string>(5000);
  readonly #running = new Map<string, Promise<unknown>>();

  run<Answer>(senderId: number, onceId: unknown, act: () => Promise<Answer>): Promise<Answer> {
    const key = `${senderId} ${onceId}`;
    const known = this.answers.get(key);
    if (known !== undefined) return Promise.resolve(JSON.parse(known));
    const answer = (this.#running.get(key) as Promise<Answer> | undefined) ?? this.carryOut(key, act);
    this.#running.set(key, answer);
    return answer;
  }
  private async carryOut<Answer>(key: string, act: () => Promise<Answer>): Promise<Answer> {
    try {
      const answer = await Promise.resolve().then(act);
      this.answers.set(key, JSON.stringify(answer));
      return answer;
    } finally {
      // A refused request may be retried.
      this.#running.delete(key);
    }
  }
}
