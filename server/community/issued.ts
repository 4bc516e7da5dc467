import type { Logins } from './logins';

/** What phones get for their login, such as the keys of a game: always the same, until that login ends. */
export class Issued<Thing> {
  private readonly byLogin = new Map<string, Thing>();
  constructor(
    logins: Logins,
    private readonly create: () => Thing,
  ) {
    logins.onEnd((login) => this.byLogin.delete(login));
  }

  to(login: string): Thing {
    const thing = this.byLogin.get(login) ?? this.create();
    this.byLogin.set(login, thing);
    return thing;
  }
  /** The login that has got such a thing. */
  loginWith(isMeant: (thing: Thing) => boolean): string | undefined {
    return [...this.byLogin].find(([, thing]) => isMeant(thing))?.[0];
  }
}
