import type { SyncData } from '../records';

/** The same id is sent sometimes as a number, sometimes as text. */
export type Id = number | string;
/** For data that is passed on unread. */
export type Loose = Record<string, unknown>;

/**
 * A request to the community's server. App and server both name it by its row in the tables beside this file, so that "find
 * references" leads from a button to the server's rule.
 *
 * A row says what is sent and what comes back: `to<Sent, Reply>(path)`. Callers and the server's reply take both types from
 * it, so that a renamed field is a type error at whoever reads or sends it. Without `Reply` it is an envelope of record
 * changes, as for all rows of controllers; without `Sent`, our server reads nothing of what is sent. Fields are optional if
 * other servers than ours may leave them out, `unknown` stands for a reply that nobody reads.
 *
 * A controller gets a method for each row of the table that it names (`addRequests`). Rows whose method does more than send
 * them stand in other tables, or alone.
 */
export interface Request {
  path: string;
  /** Parameters that are sent with every request. */
  fixed?: object;
  /** The reply contains the whole list and replaces the current members. */
  isWhole?: boolean;
  /**
   * After a lost answer the gateway retries the request, and the server carries it out only once. With 'paid', the
   * user's next identical attempt also counts as such a retry, so that nobody pays twice.
   */
  once?: 'sent' | 'paid';
}
/** A request with the types of its parameters and of its reply. */
export interface RequestWith<Sent extends object, Reply = SyncData> extends Request {
  /** Only for the type checker: no row has it. */
  readonly types: { sent: Sent; reply: Reply };
}
/** What a row promises, for code that sends the request by itself. */
export type ReplyTo<Row> = Row extends RequestWith<infer _Sent, infer Reply> ? Reply : never;
/** A request without parameters. */
export interface BareRequest<Reply = SyncData> extends RequestWith<object, Reply> {
  isBare: true;
}

const row = <Row extends Request>(given: Omit<Row, 'types'>) => given as Row;
export const to = <Sent extends object = object, Reply = SyncData>(path: string, fixed?: object) =>
  row<RequestWith<Sent, Reply>>({ path, fixed });
/** A request that others notice, such as the removal of a guest. */
export const once = <Sent extends object = object, Reply = SyncData>(path: string) =>
  row<RequestWith<Sent, Reply>>({ path, once: 'sent' });
/** A request that costs the user something, or that is refused the second time, such as a claim for a single reward. */
export const paid = <Sent extends object = object, Reply = SyncData>(path: string, fixed?: object) =>
  row<RequestWith<Sent, Reply>>({ path, fixed, once: 'paid' });

/** What a request is about, by its path. */
const things = new Map<string, (sent: never) => string>();
/**
 * A request that sets one thing, such as the user's own microphone, to what it says, or that asks for it. A later one about
 * the same thing makes it superfluous, whether it has arrived or not, and its caller can do without an answer of its own
 * (`lastWish.ts` in `src/model`). So `thing` names all that it concerns.
 */
export function about<Sent extends object, Reply>(
  thing: (sent: Sent) => string,
  request: RequestWith<Sent, Reply>,
): RequestWith<Sent, Reply> {
  things.set(request.path, thing);
  return request;
}
export const thingOf = (path: string, sent: object = {}): string | undefined => things.get(path)?.(sent as never);

export const whole = <Sent extends object = object>(path: string) => row<RequestWith<Sent>>({ path, isWhole: true });
export const ask = <Reply = SyncData>(path: string) => row<BareRequest<Reply>>({ path, isBare: true });
export const askWhole = (path: string) => row<BareRequest>({ path, isBare: true, isWhole: true });

/** One page of a list. */
export interface Page {
  currentPage: number;
  pageSize: number;
}
