import { CFG_ID } from '../src/data/messages';
import type { Request, RequestWith } from '../src/data/requests/request';
import type { Account, World } from './community/world';

export type { Account };

/** To the app, each role is a separate server, identified by the first part of the path. */
export type Role = 'community' | 'account' | 'sdk';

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

/** What has arrived: any field may be missing. */
type Arrived<Sent> = { readonly [Field in keyof Sent]?: Exclude<Sent[Field], null> };
type FieldOf<Named, Field> = Named extends unknown
  ? Field extends keyof Named
    ? Named[Field]
    : string extends keyof Named
      ? Named[keyof Named]
      : never
  : never;
/** A reply without fields that its row doesn't name: a renamed one would seem to be a missing optional one. */
type Exactly<Given, Named> = unknown extends Named
  ? Given
  : [Named] extends [never]
    ? never
    : Given extends readonly (infer Item)[]
      ? readonly Exactly<Item, FieldOf<Named, number>>[]
      : Given extends object
        ? { [Field in keyof Given]: Exactly<Given[Field], FieldOf<Named, Field>> }
        : Given;

type Run<Body, Reply = unknown> = (call: Call<Body>) => Reply;
/** A request of the community by its row in `src/data/requests`, or a path of another server. */
type Answered<Body> =
  [request: Request, run: Run<Body>] | [role: Exclude<Role, 'community'>, path: string, run: Run<Body>];
/** Registers the reply to a request with the types of its row. */
type Answer = <Sent extends object, Reply, Given extends Reply>(
  request: RequestWith<Sent, Reply>,
  run: Run<Arrived<Sent>, Exactly<Given, Reply> | Promise<Exactly<Given, Reply>>>,
) => void;
/** The same for older rows, which don't know their types. */
type OlderAnswer<Body, Reply> = <Sent = Body>(request: Request, run: Run<Sent, Reply>) => void;

/** Registers replies with the same effect. */
class Replies {
  constructor(
    protected readonly routes: Map<string, Route>,
    private readonly effect: Effect,
  ) {}

  /** Registers the reply to a request that requires a login. */
  on<Body>(...answered: Answered<Body>): void {
    this.add(answered, false);
  }
  /** Registers the reply to a request without a login. */
  open<Body>(...answered: Answered<Body>): void {
    this.add(answered, true);
  }
  private add<Body>(answered: Answered<Body>, isOpen: boolean): void {
    const [role, path, run] =
      answered.length === 2 ? (['community', answered[0].path, answered[1]] as const) : answered;
    const key = `${role} ${path}`;
    if (this.routes.has(key)) throw new Error(`"${key}" is answered twice`);
    this.routes.set(key, { run: run as Handler, isOpen, effect: this.effect });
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

  /** Registers replies of the community: `on` those that change something, `reads` all others. */
  community(): { on: Answer; reads: Answer };
  community<Body, Reply = unknown>(): { on: OlderAnswer<Body, Reply>; reads: OlderAnswer<Body, Reply> };
  community<Body>() {
    const registering = (replies: Replies) => (request: Request, run: Run<Body>) => replies.on(request, run);
    return { on: registering(this), reads: registering(this.reads) };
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
