/** The same id is sent sometimes as a number, sometimes as text. */
export type Id = number | string;
type Loose = Record<string, unknown>;

/**
 * A request to the community's server. App and server both name it by its row in the tables beside this file, so that "find
 * references" leads from a button to the server's rule.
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
/** A request with the parameters that callers pass. */
export interface RequestWith<Params extends object> extends Request {
  /** Only for the type checker. */
  params?: Params;
}
/** A request without parameters. */
export interface BareRequest extends Request {
  isBare: true;
}

export const to = <Params extends object = Loose>(path: string, fixed?: object): RequestWith<Params> => ({
  path,
  fixed,
});
/** A request that others notice, such as the removal of a guest. */
export const once = <Params extends object = Loose>(path: string): RequestWith<Params> => ({ path, once: 'sent' });
/** A request that costs the user something, or claims a reward that is given only once. */
export const paid = <Params extends object = Loose>(path: string, fixed?: object): RequestWith<Params> => ({
  path,
  fixed,
  once: 'paid',
});
export const whole = <Params extends object = Loose>(path: string): RequestWith<Params> => ({ path, isWhole: true });
export const ask = (path: string): BareRequest => ({ path, isBare: true });
export const askWhole = (path: string): BareRequest => ({ path, isBare: true, isWhole: true });
