import { Recent } from '../recent';

/** Answers to requests that came with an id of their own: what is sent again is answered again, but not done again. */
export class OnceOnly<Answer> {
  private readonly answers = new Recent<string, Promise<Answer>>(5000);

  run(senderId: number, onceId: unknown, act: () => Promise<Answer>): Promise<Answer> {
    const key = `${senderId} ${onceId}`;
    const known = this.answers.get(key);
    if (known) return known;
    const answer = Promise.resolve().then(act);
    this.answers.set(key, answer);
    // What was refused may be tried again.
    answer.catch(() => this.answers.delete(key));
    return answer;
  }
}
