import type { Account, World } from './community/world';

export type { Account };

/** Each role is a server of its own to the app, told apart by the first part of the path. */
export type Role = 'community' | 'account' | 'sdk';

export interface Call<Body = Record<string, never>> {
  world: World;
  path: string;
  method?: string;
  body: Body;
  query: URLSearchParams;
  headers: Readonly<Record<string, string | undefined>>;
  /** Who asks, by the token of the request; a path that needs a login is refused before it gets here. */
  me: Account;
}

/** A server's "no": a code that the app knows, and what its text needs. */
export class Refusal extends Error {
  constructor(
    readonly code: number,
    readonly param?: unknown,
    /** What the asker needs to go on from here. */
    readonly data: unknown = null,
  ) {
    super(`refused with ${code}`);
  }
}
/** What the asker meant; where there is no such thing, the server says no. */
export function found<Thing>(thing: Thing | undefined, otherwise: number): Thing {
  if (thing) return thing;
  throw new Refusal(otherwise);
}
export const LOGIN_EXPIRED = 10;
/** The app tells its user of it, and offers the customer service. */
export const SHUT_OUT = 4185;
/** What no app of ours asks for. The app's own number 1 would tell its user of a success. */
export const DENIED = 201;

export type Handler = (call: Call<never>) => unknown;
interface Route {
  run: Handler;
  open: boolean;
}

export class Router {
  private readonly routes = new Map<string, Route>();

  /** A path that only a logged-in user may ask. */
  on<Body>(role: Role, path: string, run: (call: Call<Body>) => unknown): void {
    this.add(role, path, run as Handler, false);
  }
  /** A path that needs no login. */
  open<Body>(role: Role, path: string, run: (call: Call<Body>) => unknown): void {
    this.add(role, path, run as Handler, true);
  }
  private add(role: Role, path: string, run: Handler, open: boolean): void {
    const key = `${role} ${path}`;
    if (this.routes.has(key)) throw new Error(`"${key}" is answered twice`);
    this.routes.set(key, { run, open });
  }

  /** Everything that is answered: the server's role, and the path there. */
  get all(): (readonly [role: Role, path: string, run: Handler])[] {
    return [...this.routes].map(([key, { run }]) => {
      const [role, path = ''] = key.split(' ');
      return [role as Role, path, run];
    });
  }

  /**
   * The publishing paths end in the ids of channel and game, which no reply depends on. What has no reply of its own
   * for single pages is answered as for the data model.
   */
  find(role: Role, path: string): Route | undefined {
    const key = `${role} ${path.replace(/\/kscl\/.*$/, '')}`;
    return this.routes.get(key) ?? this.routes.get(`${key}/common`);
  }
}

/** How each server says yes and no. */
export const ENVELOPES: Record<Role, { yes(data: unknown, asOf?: number): unknown; no(refusal: Refusal): unknown }> = {
  community: {
    yes: (data = {}, asOf) => ({ status: 1, data, asOf }),
    no: ({ code, param }) => ({ status: 0, msg: { code, param } }),
  },
  account: {
    yes: (data = {}) => ({ status: 0, data }),
    no: ({ code, param, data }) => ({ status: code, msg: param ?? '', data }),
  },
  sdk: {
    yes: (reply) => ({ status: 'success', ...(reply as object) }),
    no: ({ code, param }) => ({ status: 'fail', code, msg: param ?? '' }),
  },
};
