import { existsSync } from 'node:fs';
import type Sqlite from 'libsql';
import { openFile } from './openFile';
import { type Key, type Row, rowsOf, type Table } from './rows';

/** Reads a database into which nobody writes. What is damaged comes from its copy, as it was then. */
export class Source {
  /** How many rows came from the copy, and how often it had none for what is damaged. */
  restored = 0;
  lost = 0;
  private readonly file: Sqlite.Database;
  private readonly copy?: Sqlite.Database;

  constructor(path: string, copy = '') {
    this.file = openFile(path);
    if (existsSync(copy)) this.copy = openFile(copy);
  }

  /** All rows of a table that can be read, in order. */
  read<Content>(table: Table): Iterable<Row<Content>> {
    return rowsOf<Content>(table, asking(this.file), (after, before) => this.restore(table, after, before));
  }
  private *restore<Content>(table: Table, after?: Key, before?: Key): Iterable<Row<Content>> {
    const { restored } = this;
    if (this.copy) {
      // Stores have no lasting numbers.
      const range = table === 'records' || table === 'parts' ? [after, before] : [];
      for (const row of rowsOf<Content>(table, asking(this.copy), () => [], ...range)) {
        this.restored++;
        yield { ...row, isOld: true };
      }
    }
    if (restored === this.restored) this.lost++;
  }

  close(): void {
    this.file.close();
    this.copy?.close();
  }
}

const asking = (file: Sqlite.Database) => (query: string) => file.prepare(query).get();
