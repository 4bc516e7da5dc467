import type { RequestWith } from '../../data/requests/request';
import { ke } from '../../framework';
import { onceOnly } from '../onceOnly';
import { get, post } from './client';
import { ROWS } from './endpoints';

/** Sends what the row of a request names, and resolves with its reply. */
type Sends<Sent extends object, Reply> =
  Partial<Sent> extends Sent ? (sent?: Sent) => Promise<Reply> : (sent: Sent) => Promise<Reply>;

const through =
  (ask: typeof post) =>
  /** Makes a request from its row. */
  <Sent extends object, Reply>({ path, once }: RequestWith<Sent, Reply>, loading = false) =>
    ((sent?: Sent) => {
      if (once === 'paid') return onceOnly({ path, sent }, (onceId) => ask(path, { ...sent, onceId }, loading));
      return ask(path, once ? { ...sent, onceId: ke.genUk() } : sent, loading);
    }) as Sends<Sent, Reply>;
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

type Rows = typeof ROWS;
/** Made from the table, so that "go to definition" on an operation finds its row. */
type Named<Name extends keyof Rows> = {
  readonly [Each in keyof Pick<Rows, Name>]: Rows[Each] extends RequestWith<infer Sent, infer Reply>
    ? Sends<Sent, Reply>
    : never;
};
const named =
  (make: typeof posting) =>
  <const Name extends keyof Rows>(...names: Name[]): Named<Name> =>
    Object.fromEntries(names.map((name) => [name, make<object, unknown>(ROWS[name])])) as Named<Name>;

/** Operations with the same names as their entries in `ROWS`. */
export const postingTo = named(posting);
export const gettingFrom = named(getting);
export const listingFrom = named(listing);
