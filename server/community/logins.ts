import { randomUUID } from 'node:crypto';
import type { Account } from './world';

interface Login {
  accountId: number;
  /**
   * There is a token for the account server and one for the community. Banned users get a third kind that allows
   * nothing: every answer to it explains the ban.
   */
  kind: 'account' | 'community' | 'shutOut';
  /** The phone that has logged in. */
  device?: string;
  /** The language of the app there. */
  lang?: string;
}

/** `isElsewhere`: another phone has ended it, and this one has to be told. */
type Listener = (token: string, isElsewhere: boolean) => void;

/**
 * Who is logged in on which phone, by the token that the phone sends with its requests. Everything that a phone has opened
 * or been given with its login ends with it.
 */
export class Logins {
  private readonly byToken = new Map<string, Login>();
  private readonly everybody = new Set<number>();
  private readonly listeners = new Set<Listener>();
  /** When users last had to log in again on their other phones. */
  private readonly renewedAt = new Map<number, number>();
  constructor(
    private readonly accounts: ReadonlyMap<number, Account>,
    private readonly now: () => number,
  ) {}

  onEnd(listener: Listener): void {
    this.listeners.add(listener);
  }

  /** Returns the token. */
  start({ id }: Account, kind: Login['kind'], device?: string): string {
    const token = `${kind}-${randomUUID()}`;
    this.byToken.set(token, { accountId: id, kind, device });
    this.everybody.add(id);
    return token;
  }
  whoHas(token: string | undefined, kind: Login['kind']): Account | undefined {
    const login = this.byToken.get(token ?? '');
    return login?.kind === kind ? this.accounts.get(login.accountId) : undefined;
  }
  /** The language of the app with this login; some of its requests say it. */
  languageOf(token: string | undefined, said?: string): string | undefined {
    const login = this.byToken.get(token ?? '');
    if (login && said) login.lang = said;
    return login?.lang;
  }
  /** The phone that has this login. Those that don't say so count as one each. */
  phoneWith(token: string): string {
    return this.byToken.get(token)?.device || token;
  }
  /** Whether this user has ever logged in. */
  hasSeen(accountId: number): boolean {
    return this.everybody.has(accountId);
  }
  /** Whether what a phone proved at that time still leads to a login. */
  accepts({ id }: Account, provedAt: number): boolean {
    return provedAt >= (this.renewedAt.get(id) ?? 0);
  }
  tokensOf(userId: number): string[] {
    return [...this.byToken].flatMap(([token, { accountId }]) => (accountId === userId ? [token] : []));
  }
  /** The phones on which a user is logged in. */
  phonesOf({ id }: Account): string[] {
    return [...this.byToken.values()].flatMap(({ accountId, device }) => (accountId === id && device ? [device] : []));
  }

  /** Logs the user out on all phones. */
  endAll({ id }: Account): void {
    this.renewedAt.set(id, this.now());
    this.endWhere(({ accountId }) => accountId === id);
  }
  /** Logs the user out everywhere but with this login. Which phone a login is from doesn't count: any phone can name it. */
  endOthers({ id }: Account, own: string | undefined): void {
    this.renewedAt.set(id, this.now());
    this.endWhere(({ accountId }, token) => accountId === id && token !== own, true);
  }
  /** Logs out on one phone only. */
  end({ id }: Account, own: string | undefined, phone: string | undefined): void {
    this.endWhere(
      ({ accountId, device }, token) => token === own || (accountId === id && !!device && device === phone),
    );
  }
  private endWhere(isMeant: (login: Login, token: string) => boolean, isElsewhere = false): void {
    for (const [token, login] of this.byToken) {
      if (!isMeant(login, token)) continue;
      this.byToken.delete(token);
      for (const listener of this.listeners) listener(token, isElsewhere);
    }
  }
}
