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
