import type { Database, SqlRow, SqlValue } from '../../host/contract';
import { host } from './host';

/** Only names that the app itself defines may become part of a statement; values are always bound. */
export function sqlName(name: string): string {
  if (!/^\w+$/.test(name)) throw new Error(`no name of a table or column: ${name}`);
  return `"${name}"`;
}

/** A database file, opened when it is first needed; a failed opening is retried at the next use. */
export class DatabaseFile {
  private opening?: Promise<Database>;

  constructor(
    private readonly name: string,
    private readonly prepare?: (database: Database) => Promise<unknown>,
  ) {}

  open(): Promise<Database> {
    this.opening ??= this.start().catch((error: unknown) => {
      this.opening = undefined;
      throw error;
    });
    return this.opening;
  }
  private async start(): Promise<Database> {
    const database = await host().openDatabase(this.name);
    await this.prepare?.(database);
    return database;
  }
  async run<Row = SqlRow>(sql: string, values: readonly SqlValue[] = []): Promise<Row[]> {
    return (await (await this.open()).execute(sql, values)) as Row[];
  }
  async close(): Promise<void> {
    const database = await this.opening?.catch(() => undefined);
    this.opening = undefined;
    await database?.close();
  }
}
