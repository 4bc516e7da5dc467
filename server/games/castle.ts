import { createDecipheriv, createHash, randomBytes, randomUUID } from 'node:crypto';
import { Refusal } from '../router';
import { guests, portraitOf } from './guests';

const STALE_MS = 60_000;

interface Proof {
  content: string;
  ms: number;
  sign: string;
}

/** The castle's own server: it believes the app about who plays, and remembers how far they got. */
export class Castle {
  /** Shared with the app; a new pair at every start. */
  readonly keys = { appKey: randomUUID(), appEncryptKey: randomBytes(8).toString('hex') };
  private readonly best = new Map<string, number>();
  private readonly visitors = new Map<string, string>();

  constructor(private readonly appId: string) {}

  readonly guests = guests;
  readonly portraitOf = portraitOf;

  enter({ content, ms, sign }: Proof): { nick: string; ticket: string; best: number } {
    const { appKey, appEncryptKey } = this.keys;
    const expected = createHash('md5').update(`${this.appId}|${appKey}|content=${content}&ms=${ms}`).digest('hex');
    if (sign !== expected || Math.abs(Date.now() - ms) > STALE_MS) throw new Refusal(1);
    const cipher = createDecipheriv('aes-128-ecb', appEncryptKey, null);
    const user = JSON.parse(cipher.update(content, 'base64', 'utf8') + cipher.final('utf8')) as {
      id: string;
      nick: string;
    };
    const ticket = randomUUID();
    this.visitors.set(ticket, user.id);
    return { nick: user.nick, ticket, best: this.best.get(user.id) ?? 1 };
  }
  remember({ ticket, night }: { ticket: string; night: number }): void {
    const user = this.visitors.get(ticket);
    if (!user) throw new Refusal(1);
    this.best.set(user, Math.max(this.best.get(user) ?? 1, Number(night) || 1));
  }
}
