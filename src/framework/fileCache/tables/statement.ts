import type { SqlValue } from '../../../host/contract';

/** Values travel beside the text and never become a part of it. */
export interface Statement {
  sql: string;
  values?: readonly SqlValue[];
}

/** Something that the cache database is asked to do. */
export interface Builder {
  /** What it does; "runSql" for a text that was written by hand. */
  readonly operation?: string;
  build(): Statement[];
}

export function quoted(name: string): string {
  if (!/^\w+$/.test(name)) throw new Error(`"${name}" can't be the name of a table or a column`);
  return `"${name}"`;
}
