import { CFG_ID } from '../src/data/messages';
import type { Request, RequestWith } from '../src/data/requests/request';
import type { AccountRequests } from '../src/framework/requests/account';
import type { PlatformRequests } from '../src/framework/requests/platform';
import type { AnswerAt, SentAt } from '../src/framework/requests/row';
import type { Account, World } from './community/world';
import type { Arrived, Promised } from './rowTypes';

export type { Account };

/** To the app, each role is a separate server, identified by the first part of the path. */
export type Role = 'community' | 'account' | 'sdk';

/** What the other two servers are asked, by path. */
interface Others {
  account: AccountRequests;
  sdk: PlatformRequests;
}

export interface Call<Body = Record<string, never>> {
  world: World;
  path: string;
  method?: string;
  body: Body;
  query: URLSearchParams;
  headers: Readonly<Record<string, string | undefined>>;
  /** The network address of the phone. */
  address: string;
  /** The user, identified by the request's token; a path that requires a login is refused before it gets here. */
  me: Account;
}

/** Who asks, where the rest of the request doesn't matter. */
export type Reader = Pick<Call, 'world' | 'me'>;

/** An error code that the app knows, with the parameters of its message. */
export class Refusal extends Error {
  constructor(
    readonly code: number,
    readonly param?: unknown,
    /** Data that the app needs to continue. */
    readonly data: unknown = null,
  ) {
    super(`refused with ${code}`);
  }
}
/** Returns the thing, or refuses the request with the error code if it doesn't exist. */
export function found<Thing>(thing: Thing | undefined, otherwise: number): Thing {
  if (thing) return thing;
  throw new Refusal(otherwise);
}
export const { NEED_LOGIN, NOTHING_STORED } = CFG_ID.c_msgCode;
/** The app tells the user about the ban and offers customer service. */
export const { BANNED_USER_LOGIN } = CFG_ID.c_msgCode;
/** For requests that our own app never sends. The app would show code 1 as a success. */
export const DENIED = 201;

export type Handler = (call: Call<never>) => unknown;
/** What a reply does to the community. */
type Effect =
  | 'changes'
  /** It only reads, or at most notes that somebody has looked: it needn't wait until that is stored, nor until it can be. */
  | 'reads'
  /** It lets somebody in, even while nothing can be stored: at worst they have to log in again after a restart. */
  | 'enters';
interface Route {
  run: Handler;
  isOpen: boolean;
  effect: Effect;
}

/** So that the type checker looks at what is returned, instead of taking it for what it should be. */
type Anything = object | string | number | boolean | undefined;
interface Register {
  /** A request of the community, by its row: this says what arrives, and what has to be returned. */
  <Sent extends object, Reply, Given extends Reply | Promise<Reply> | Anything>(
    request: RequestWith<Sent, Reply>,
    run: (call: Call<Arrived<Sent>>) => Given & NoInfer<Promised<Given, Reply>>,
  ): void;
  /** A request to another server, by its path in the table of that server. */
  <
    Other extends keyof Others,
    Path extends keyof Others[Other],
    Reply extends AnswerAt<Others[Other], Path>,
    Given extends Reply | Promise<Reply> | Anything,
  >(
    role: Other,
    path: Path,
    run: (
      call: Call<Arrived<SentAt<Others[Other], Path>>>,
    ) => Given & NoInfer<Promised<Given, AnswerAt<Others[Other], Path>>>,
  ): void;
}
type Registered = [request: Request, run: Handler] | [role: Role, path: string, run: Handler];

/** Registers replies with the same effect. */
class Replies {
  /** Registers the reply to a request that requires a login. */
  readonly on: Register = (...registered: Registered) => this.add(registered, false);
  /** Registers the reply to a request without a login. */
  readonly open: Register = (...registered: Registered) => this.add(registered, true);

  constructor(
    protected readonly routes: Map<string, Route>,
    private readonly effect: Effect,
  ) {}

  private add(registered: Registered, isOpen: boolean): void {
    const [role, path, run] =
      registered.length === 2 ? (['community', registered[0].path, registered[1]] as const) : registered;
    const key = `${role} ${path}`;
    if (this.routes.has(key)) throw new Error(`"${key}" is answered twice`);
    this.routes.set(key, { run, isOpen, effect: this.effect });
  }
}

/** Publishing paths end in the ids of channel and game, which no reply needs. */
export const withoutPublisher = (path: string): string => path.replace(/\/kscl\/.*$/, '');

/** Registers replies, by default those that change something, and finds them. */
export class Router extends Replies {
  readonly reads = new Replies(this.routes, 'reads');
  readonly enters = new Replies(this.routes, 'enters');
  constructor(private readonly remembered = new Map<string, object>()) {
    super(new Map(), 'changes');
  }

  /** For replies that require a login: `on` for those that change something, `reads` for all others. */
  community(): { on: Register; reads: Register } {
    return { on: this.on, reads: this.reads.on };
  }

  /** What replies remember between requests; it is stored with the community, under that name. */
  remember<Thing extends object>(name: string, fresh: Thing): Thing {
    const thing = (this.remembered.get(name) as Thing | undefined) ?? fresh;
    this.remembered.set(name, thing);
    return thing;
  }

  /** All registered paths, with their server. */
  get all(): (readonly [role: Role, path: string, run: Handler])[] {
    return [...this.routes].map(([key, { run }]) => {
      const [role, path = ''] = key.split(' ');
      return [role as Role, path, run];
    });
  }

  /** Without a reply of its own, a page's path is answered like that of the data model. */
  find(server: string, path: string): Route | undefined {
    const key = `${server} ${withoutPublisher(path)}`;
    return this.routes.get(key) ?? this.routes.get(`${key}/common`);
  }
}

/** How each server formats success and failure. */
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
