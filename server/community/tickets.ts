import { randomUUID } from 'node:crypto';
import type { Account } from './world';

const LASTS_MS = 600_000;
const LOST_ANSWER_MS = 15_000;

/**
 * One-time tokens that pass a login from one server to the next. Each works once, and again for a moment, as the answer
 * may get lost.
 */
export class Tickets {
  private readonly given = new Map<string, { account: Account; until: number }>();
  constructor(private readonly now: () => number) {}

  give(account: Account): string {
    const ticket = randomUUID();
    this.given.set(ticket, { account, until: this.now() + LASTS_MS });
    return ticket;
  }
  use(ticket = ''): Account | undefined {
    const known = this.given.get(ticket);
    if (!known || known.until < this.now()) return undefined;
    known.until = Math.min(known.until, this.now() + LOST_ANSWER_MS);
    return known.account;
  }
}
