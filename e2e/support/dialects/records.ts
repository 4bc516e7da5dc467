import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { RECORDS } from '../../../src/data/records';

export type Plain = Record<string, unknown>;
/** Returns the record as another server would send it. `fields` are its promised fields, in the order of their numbers. */
export type ChangeRecord = (record: Plain, fields: readonly string[], name: string) => Plain;

/**
 * One line for each record: its name and the fields that all servers know, in the order of their numbers. Written down
 * apart from the app's own table, as a field that moves there would still suit a server that reads the same table.
 */
const PROMISED = new Map(
  readFileSync(join(import.meta.dirname, 'fields.txt'), 'utf8')
    .trim()
    .split('\n')
    .map((line) => {
      const [name = '', ...fields] = line.split(' ');
      return [name, fields] as const;
    }),
);
const typesOf = (name: string): Readonly<Record<string, string>> => Reflect.get(RECORDS, name);

const mapped = (values: object, change: (value: unknown, key: string) => unknown): Plain =>
  Object.fromEntries(Object.entries(values).map(([key, value]) => [key, change(value, key)]));

/** Changes all records in the data; `type` is written as in the app's table. */
export function eachRecord(data: unknown, type: string, change: ChangeRecord): unknown {
  if (typeof data !== 'object' || !data) return data;
  const inner = (of: string) => (item: unknown) => eachRecord(item, of, change);
  if (type.endsWith('[]')) return Array.isArray(data) ? data.map(inner(type.slice(0, -2))) : data;
  if (type.startsWith('{')) return mapped(data, inner(type.slice(1, -1)));
  const fields = PROMISED.get(type);
  if (!fields) return data;
  const types = typesOf(type);
  const record = mapped(data, (value, field) => inner(types[field] ?? '')(value));
  return change(record, fields, type);
}
