/** Servers send the same id now as a number, now as text. */
export type Id = number | string;

export const isSame = (a: Id | null | undefined, b: Id | null | undefined): boolean =>
  a !== undefined && a !== null && String(a) === String(b);
