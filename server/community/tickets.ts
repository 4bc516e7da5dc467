import { randomUUID } from 'node:crypto';
import type { Logins } from './logins';
import type { Account } from './world';

const LASTS_MS = 600_000;
const LOST_ANSWER_MS = 15_000;

/**
 * One-time tokens that pass a login from one server to the next. Each works once, and again for a moment, as the answer
 * may get lost.
 */
export class Tickets {
  private readonly given = new Map<string, { account: Account; at: number; until: number }>();
  constructor(
    private readonly now: () => number,
    private readonly logins: Logins,
  ) {}

  give(account: Account): string {
    const ticket = randomUUID();
    const at = this.now();
    this.given.set(ticket, { account, at, until: at + LASTS_MS });
    return ticket;
  }
  use(ticket = ''): Account | undefined {
    const known = this.given.get(ticket);
    if (!known || known.until < this.now() || !this.logins.accepts(known.account, known.at)) return undefined;
    known.until = Math.min(known.until, this.now() + LOST_ANSWER_MS);
    return known.account;
  }
}
