import { get, post } from './client';
import { Api } from './endpoints';

/** Sends a record; the caller states the type of the answer. */
export type Send = <Data = unknown>(record?: object) => Promise<Data>;
type PathName = { [Name in keyof typeof Api]: (typeof Api)[Name] extends string ? Name : never }[keyof typeof Api];

/** Makes a request from its path, with the types of what is sent and of the reply's data. */
interface Request {
  /** Without types: each caller states that of the answer. */
  (path: string, loading?: boolean): Send;
  <Sent extends object, Reply>(path: string, loading?: boolean): (sent: Sent) => Promise<Reply>;
}
const through =
  (ask: typeof post): Request =>
  (path: string, loading = false): Send =>
  (record) =>
    ask(path, record, loading);
export const posting = through(post);
export const getting = through(get);
const orEmpty =
  (ask: typeof post): typeof post =>
  async <Rows>(...asked: Parameters<typeof post>) =>
    (await ask<Rows>(...asked)) ?? ([] as Rows);
/** For replies that are lists: a server may also send nothing instead of an empty one. */
export const listing = through(orEmpty(post));
export const gettingList = through(orEmpty(get));

/** Made from the table, so that "go to definition" on an operation finds its path. */
type Named<Table, Name extends keyof Table> = { readonly [Each in keyof Pick<Table, Name>]: Send };
const named =
  (make: Request) =>
  <const Name extends PathName>(...names: Name[]): Named<typeof Api, Name> =>
    Object.fromEntries(names.map((name) => [name, make(Api[name])])) as Named<typeof Api, Name>;

/** Operations with the same names as their entries in `Api`. */
export const postingTo = named(posting);
export const gettingFrom = named(getting);
export const listingFrom = named(listing);
