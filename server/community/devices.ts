import type { Account } from './world';

interface Login {
  account: Account;
  /** The login method that the app reports afterwards. */
  loginType: string;
}

/** The users who have logged in on each phone, the latest first. */
export class Devices {
  private readonly logins = new Map<string, Login[]>();

  /** Phones that don't say which one they are know nobody: they would all be the same. */
  of(device: string): readonly Login[] {
    return (device && this.logins.get(device)) || [];
  }
  private others(device: string, userId: number): Login[] {
    return this.of(device).filter(({ account }) => account.id !== userId);
  }
  enter(device: string, account: Account): void {
    const loginType = this.of(device).find((login) => login.account === account)?.loginType ?? '';
    this.logins.set(device, [{ account, loginType }, ...this.others(device, account.id)]);
  }
  /** Ignored for users who have never logged in there. */
  describe(device: string, userId: number, loginType: string): void {
    const login = this.of(device).find(({ account }) => account.id === userId);
    if (login) login.loginType = loginType;
  }
  forget(device: string, userId: number): void {
    this.logins.set(device, this.others(device, userId));
  }
  forgetEverywhere({ id }: Account): void {
    for (const device of this.logins.keys()) this.forget(device, id);
  }
}
