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
}

/** Who is logged in on which phone, by the token that the phone sends with its requests. */
export class Logins {
  private readonly byToken = new Map<string, Login>();
  private readonly everybody = new Set<number>();
  /** Notifies the user's phones whose login has been ended by another one. */
  reportEnded: (accountId: number) => void = () => {};
  constructor(private readonly accounts: ReadonlyMap<number, Account>) {}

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
  /** Whether this user has ever logged in. */
  hasSeen(accountId: number): boolean {
    return this.everybody.has(accountId);
  }
  /** The phones on which a user is logged in. */
  phonesOf({ id }: Account): string[] {
    return [...this.byToken.values()].flatMap(({ accountId, device }) => (accountId === id && device ? [device] : []));
  }

  /** Logs the user out on all phones. */
  endAll({ id }: Account): void {
    this.endWhere(({ accountId }) => accountId === id);
  }
  /** Logs the user out on all phones but the one with this login. */
  endOthers({ id }: Account, own: string | undefined, phone: string | undefined): void {
    this.endWhere(({ accountId, device }, token) => accountId === id && token !== own && !(device && device === phone));
    this.reportEnded(id);
  }
  /** Logs out on one phone only. */
  end({ id }: Account, own: string | undefined, phone: string | undefined): void {
    this.endWhere(
      ({ accountId, device }, token) => token === own || (accountId === id && !!device && device === phone),
    );
  }
  private endWhere(isMeant: (login: Login, token: string) => boolean): void {
    for (const [token, login] of this.byToken) if (isMeant(login, token)) this.byToken.delete(token);
  }
}
