import { ROOM_ACTIONS } from '../data/requests/parties';
import { thingOf } from '../data/requests/request';
import { ke } from '../framework';
import { isRepeatable, RETRY_DELAYS_MS } from './repeatable';

/** What an answer says about its request. */
interface Outcome {
  isDone: boolean;
  /** The answer was lost, or the server is just restarting. */
  mayPass: boolean;
  /** Grows with everything that the server carries out, if it numbers that. */
  asOf?: number;
}
type Ask<Answer> = (sent: object | undefined, take: (answer: Answer) => void) => void;

interface Wish<Answer> {
  tell(answer: Answer): void;
  failure?: Answer;
}
interface Deed {
  asOf: number;
  repeat(): void;
}
interface Thing<Answer> {
  /** The requests whose callers still wait, the oldest first. */
  readonly waiting: Wish<Answer>[];
  underway: number;
  /** Of what the server has carried out: the user's newest wish, and what it did last. */
  newest?: Deed;
  last?: Deed;
}

/**
 * Sends a client's requests, each at once, and again if its answer is lost. Of those about the same thing, such as the user's
 * microphone, the newest one counts: only that is repeated, and its success answers the older ones.
 */
export class LastWish<Answer> {
  private readonly things = new Map<string, Thing<Answer>>();
  private answers = 0;

  constructor(private readonly read: (answer: Answer) => Outcome) {}

  send(path: string, sent: object | undefined, ask: Ask<Answer>, done: (answer: Answer) => void): void {
    const login = ke.getGMgr();
    const name = thingOf(path, sent) ?? '';
    const thing = this.things.get(name) ?? { waiting: [], underway: 0 };
    if (name) this.things.set(name, thing);
    const { waiting } = thing;
    const returnToPage = ke.rememberPage();
    const wish: Wish<Answer> = {
      tell(answer) {
        returnToPage();
        done(answer);
      },
    };
    waiting.push(wish);
    thing.underway++;

    const succeed = (answer: Answer, asOf = ++this.answers): void => {
      const repeat = (): void => {
        // With the same id, a server would take it for the request that it has already carried out.
        const again = sent && 'onceId' in sent ? { ...sent, onceId: ke.genUk() } : sent;
        this.send(path, again, ask, () => {});
      };
      const deed = { asOf, repeat };
      const answered = waiting.splice(0, waiting.indexOf(wish) + 1);
      // Otherwise a newer one has succeeded before, and the caller already knows.
      if (answered.length) thing.newest = deed;
      if (!thing.last || thing.last.asOf < asOf) thing.last = deed;
      for (const { tell } of answered) tell(answer);
      // An older request was longer on its way. Nobody is put back on a seat, as that would open their microphone.
      const isUndone = thing.last !== thing.newest && !waiting.length && path !== ROOM_ACTIONS.takeSeat.path;
      if (isUndone && ke.getGMgr() === login) thing.newest?.repeat();
    };
    const fail = (answer: Answer): void => {
      wish.failure = answer;
      // While a newer one is under way, it may not matter. Each caller takes back its own change, so the newest goes first.
      for (let last = waiting.at(-1); last?.failure; last = waiting.at(-1)) {
        waiting.pop();
        last.tell(last.failure);
      }
    };
    const mayRepeat = (): boolean => waiting.at(-1) === wish && ke.getGMgr() === login && isRepeatable(path, sent);
    const attempt = ([pause, ...later]: readonly number[]): void =>
      ask(sent, (answer) => {
        const { isDone, mayPass, asOf } = this.read(answer);
        const end = (): void => {
          if (!--thing.underway) this.things.delete(name);
          if (isDone) succeed(answer, asOf);
          else fail(answer);
        };
        if (pause && mayPass && mayRepeat()) ke.setTimeout(() => (mayRepeat() ? attempt(later) : end()), pause);
        else end();
      });
    attempt(RETRY_DELAYS_MS);
  }
}
