import { get, post } from './client';
import { Api } from './endpoints';

/** Sends a record; the caller states the type of the answer. */
export type Send = <Data = unknown>(record?: object) => Promise<Data>;
type PathName = { [Name in keyof typeof Api]: (typeof Api)[Name] extends string ? Name : never }[keyof typeof Api];

export const posting =
  (path: string, loading = false): Send =>
  (record) =>
    post(path, record, loading);
export const getting =
  (path: string, loading = false): Send =>
  (record) =>
    get(path, record, loading);

const named =
  (make: typeof posting) =>
  <const Name extends PathName>(...names: Name[]): { readonly [Each in Name]: Send } =>
    Object.fromEntries(names.map((name) => [name, make(Api[name])])) as { [Each in Name]: Send };

/** Operations with the same names as their entries in the table of endpoints. */
export const postingTo = named(posting);
export const gettingFrom = named(getting);
