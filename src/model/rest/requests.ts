import type { OlderRequest, RequestWith } from '../../data/requests/request';
import { ke } from '../../framework';
import { get, post } from './client';
import { ROWS } from './endpoints';

/** Sends a record; the caller states the type of the answer. */
export type Send = <Data = unknown>(record?: object) => Promise<Data>;
/** Sends what the row of a request names, and resolves with its reply. */
type Sends<Sent extends object, Reply> =
  Partial<Sent> extends Sent ? (sent?: Sent) => Promise<Reply> : (sent: Sent) => Promise<Reply>;
type Rows = typeof ROWS;

/** Makes a request from its row. */
interface Request {
  <Sent extends object, Reply>(row: RequestWith<Sent, Reply>, loading?: boolean): Sends<Sent, Reply>;
  /** Older rows have no types: each caller states that of the answer. */
  (path: string, loading?: boolean): Send;
  <Sent extends object, Reply>(path: string, loading?: boolean): (sent: Sent) => Promise<Reply>;
}
const through =
  (ask: typeof post): Request =>
  (row: RequestWith<object> | string, loading = false): Send => {
    const { path, once } = typeof row === 'string' ? { path: row } : row;
    return (record) => ask(path, once === 'sent' ? { ...record, onceId: ke.genUk() } : record, loading);
  };
export const posting = through(post);
export const getting = through(get);
const orEmpty =
  (ask: typeof post): typeof post =>
  async <Rows>(...asked: Parameters<typeof post>) => {
    const rows = await ask<Rows>(...asked);
    return Array.isArray(rows) ? rows : ([] as Rows);
  };
/** For replies that are lists: a server may also send nothing, or an empty record, instead of an empty one. */
export const listing = through(orEmpty(post));
export const gettingList = through(orEmpty(get));

/** Made from the table, so that "go to definition" on an operation finds its row. */
type Named<Name extends keyof Rows> = {
  readonly [Each in keyof Pick<Rows, Name>]: Rows[Each] extends OlderRequest
    ? Send
    : Rows[Each] extends RequestWith<infer Sent, infer Reply>
      ? Sends<Sent, Reply>
      : never;
};
const named =
  (make: Request) =>
  <const Name extends keyof Rows>(...names: Name[]): Named<Name> =>
    Object.fromEntries(names.map((name) => [name, make(ROWS[name])])) as Named<Name>;

/** Operations with the same names as their entries in `Api`. */
export const postingTo = named(posting);
export const gettingFrom = named(getting);
export const listingFrom = named(listing);
