import { Recent } from '../recent';

/** Makes requests with an id idempotent: a repeated request gets the first answer and is not carried out again. */
export class OnceOnly<Answer> {
  private readonly answers = new Recent<string, Promise<Answer>>(5000);

  run(senderId: number, onceId: unknown, act: () => Promise<Answer>): Promise<Answer> {
    const key = `${senderId} ${onceId}`;
    const known = this.answers.get(key);
    if (known) return known;
    const answer = Promise.resolve().then(act);
    this.answers.set(key, answer);
    // A refused request may be retried.
    answer.catch(() => this.answers.delete(key));
    return answer;
  }
}
