import type { Id } from '../data/requests/request';

/** Servers send the same id sometimes as a number, sometimes as text. */
export type { Id };

export const isSame = (a: Id | null | undefined, b: Id | null | undefined): boolean =>
  a !== undefined && a !== null && String(a) === String(b);

/** Each of them once, in the order in which they came. */
export const distinct = (ids: readonly Id[]): Id[] => [...new Map(ids.map((id) => [String(id), id])).values()];
