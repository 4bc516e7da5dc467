import { nullsToUndefined } from './json';

/** Field name to its number, or to "number:type". */
export type FieldList = Readonly<Record<string, number | string>>;

type Plain = Record<string, unknown>;
type Read = (value: unknown) => unknown;
interface Schema {
  keys: string[];
  /** The names of the fields by their numbers. */
  names: Map<string, string>;
  /** Fields that hold nested records, lists or maps. */
  nested: (readonly [name: string, read: Read])[];
}

const declared = new Map<string, FieldList | (() => FieldList)>();
const compiled = new Map<string, Schema>();
const PLAIN = /^(Date|String|Number|Boolean|string|number|boolean|any)(\[\])*$|^[\d\s|'"]+$/;

const asIs: Read = (value) => value;
/** Readers rely on names and numbers being plain values, so anything else the server sends here is dropped. */
const single: Read = (value) => (isObject(value) ? undefined : value);
/** A moment, in ms. Whatever servers send for one is read here, also in replies of the REST client. */
const time: Read = single;

function readerOf(type: string | undefined, space: string): Read {
  const text = type?.replace(/\s+/g, '') ?? '';
  if (!text || PLAIN.test(text)) return asIs;
  if (text === 'single') return single;
  if (text === 'time') return time;
  if (text.endsWith('[]')) {
    const item = readerOf(text.slice(0, -2), space);
    if (item === asIs) return asIs;
    return (value) => {
      if (Array.isArray(value)) for (let at = 0; at < value.length; at++) value[at] = item(value[at]);
      return value;
    };
  }
  const map = /^\{\[[^\]]*\]:(.+?);?\}$/.exec(text);
  if (map) {
    const item = readerOf(map[1], space);
    if (item === asIs) return asIs;
    return (value) => {
      if (isRecord(value)) for (const key in value) value[key] = item(value[key]);
      return value;
    };
  }
  const name = space + text;
  return (value) => (isRecord(value) && declared.has(name) ? decode(value, schemaOf(name)) : value);
}

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;
const isRecord = (value: unknown): value is Plain => isObject(value) && !Array.isArray(value);

function schemaOf(name: string): Schema {
  let schema = compiled.get(name);
  if (schema) return schema;
  schema = { keys: [], names: new Map(), nested: [] };
  // Stored before its fields are read, as records may contain records of their own kind.
  compiled.set(name, schema);
  const space = name.slice(0, name.lastIndexOf('.') + 1);
  const fields = declared.get(name) ?? {};
  const numbered = Object.entries(typeof fields === 'function' ? fields() : fields).map(([field, position]) => {
    const [number = '', ...type] = String(position).split(':');
    return { field, number, type: type.join(':') };
  });
  numbered.sort((a, b) => Number(a.number) - Number(b.number));
  for (const { field, number, type } of numbered) {
    const read = readerOf(type, space);
    schema.keys.push(field);
    schema.names.set(number, field);
    if (read !== asIs) schema.nested.push([field, read]);
  }
  return schema;
}

/** Numeric keys come before all others in an object, so the first key tells. */
function isNumbered(record: Plain, names: Schema['names']): boolean {
  for (const key in record) return names.has(key);
  return false;
}

/** Fields may arrive under their names or their numbers; unknown ones are kept, missing ones stay missing. */
function decode(given: Plain, { names, nested }: Schema): Plain {
  const record = isNumbered(given, names)
    ? Object.fromEntries(Object.entries(given).map(([key, value]) => [names.get(key) ?? key, value]))
    : given;
  for (const [name, read] of nested) {
    const value = record[name];
    if (value !== undefined) record[name] = read(value);
  }
  return record;
}

/** The record schemas: which fields the server sends, and their types. */
export const DS = {
  genKeyWhenSetSingleEnabled: true,
  /** Fields given as a function are built when the first such record arrives. */
  setSingle(name: string, fields: FieldList | (() => FieldList)): void {
    declared.set(name, fields);
    compiled.delete(name);
  },
  readTime: time,
  /** Field names in the order of their numbers. */
  getKeys: (name: string): string[] => schemaOf(name).keys,
  /** Takes over the given object: parts that need no change are not copied. Nulls become undefined. */
  deCode(data: unknown, name: string, _flag?: boolean): Record<string, unknown> {
    return isRecord(data) ? decode(nullsToUndefined(data), schemaOf(name)) : {};
  },
};
