import type { SqlValue } from '../../../host/contract';

/** An SQL statement; its values are bound, never inserted into the text. */
export interface Statement {
  sql: string;
  values?: readonly SqlValue[];
}

/** Builds statements for the cache database. */
export interface Builder {
  /** The name of the operation; "runSql" for handwritten SQL. */
  readonly operation?: string;
  build(): Statement[];
}
