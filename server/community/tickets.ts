import { randomUUID } from 'node:crypto';
import type { Logins } from './logins';
import type { Account } from './world';

const LASTS_MS = 600_000;
const LOST_ANSWER_MS = 15_000;

interface Ticket {
  account: Account;
  /** The phone that logs in; its requests to the community's gateway don't name it yet. */
  phone?: string;
}

/**
 * One-time tokens that pass a login from one server to the next. Each works once, and again for a moment, as the answer
 * may get lost.
 */
export class Tickets {
  private readonly given = new Map<string, Ticket & { at: number; until: number }>();
  constructor(
    private readonly now: () => number,
    private readonly logins: Logins,
  ) {}

  give(account: Account, phone?: string): string {
    const ticket = randomUUID();
    const at = this.now();
    this.given.set(ticket, { account, phone, at, until: at + LASTS_MS });
    return ticket;
  }
  use(ticket = ''): Ticket | undefined {
    const known = this.given.get(ticket);
    if (!known || known.until < this.now() || !this.logins.accepts(known.account, known.at)) return undefined;
    known.until = Math.min(known.until, this.now() + LOST_ANSWER_MS);
    return known;
  }
}
