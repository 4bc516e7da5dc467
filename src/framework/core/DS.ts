/** Field name to its number, or to "number:type". */
export type FieldList = Readonly<Record<string, number | string>>;

interface Field {
  name: string;
  read: (value: unknown) => unknown;
}
interface Schema {
  keys: string[];
  /** Fields by name and by number; those whose values need no reading are absent. */
  fields: Map<string, Field>;
}

const declared = new Map<string, FieldList>();
const compiled = new Map<string, Schema>();
const PLAIN = /^(Date|String|Number|Boolean|string|number|boolean|any)(\[\])*$|^[\d\s|'"]+$/;

const asIs = (value: unknown): unknown => value;

function readerOf(type: string | undefined, space: string): (value: unknown) => unknown {
  const text = type?.replace(/\s+/g, '') ?? '';
  if (!text || PLAIN.test(text)) return asIs;
  if (text.endsWith('[]')) {
    const item = readerOf(text.slice(0, -2), space);
    if (item === asIs) return asIs;
    return (value) => (Array.isArray(value) ? value.map(item) : value);
  }
  const map = /^\{\[[^\]]*\]:(.+?);?\}$/.exec(text);
  if (map) {
    const item = readerOf(map[1], space);
    if (item === asIs) return asIs;
    return (value) => (isRecord(value) ? mapValues(value, item) : value);
  }
  const name = space + text;
  return (value) => (isRecord(value) && declared.has(name) ? decode(value, schemaOf(name)) : value);
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

function mapValues(record: Record<string, unknown>, read: (value: unknown) => unknown): Record<string, unknown> {
  const result: Record<string, unknown> = {};
  for (const key in record) result[key] = read(record[key]);
  return result;
}

function schemaOf(name: string): Schema {
  let schema = compiled.get(name);
  if (schema) return schema;
  schema = { keys: [], fields: new Map() };
  // Kept before its fields are read: records may hold records of their own kind.
  compiled.set(name, schema);
  const space = name.slice(0, name.lastIndexOf('.') + 1);
  const numbered = Object.entries(declared.get(name) ?? {}).map(([field, position]) => {
    const [number = '', ...type] = String(position).split(':');
    return { field, number, type: type.join(':') };
  });
  numbered.sort((a, b) => Number(a.number) - Number(b.number));
  for (const { field, number, type } of numbered) {
    const read = readerOf(type, space);
    schema.keys.push(field);
    schema.fields.set(number, { name: field, read });
    if (read !== asIs) schema.fields.set(field, { name: field, read });
  }
  return schema;
}

/** Fields may come under their names or their numbers; unknown ones are kept, missing ones stay missing. */
function decode(data: Record<string, unknown>, { fields }: Schema): Record<string, unknown> {
  const record: Record<string, unknown> = {};
  for (const key in data) {
    const value = data[key];
    const field = fields.get(key);
    if (!field) record[key] = value;
    else record[field.name] = value === null || value === undefined ? value : field.read(value);
  }
  return record;
}

/** The record schemas: what the server sends under which name, and of what kind. */
export const DS = {
  genKeyWhenSetSingleEnabled: true,
  setSingle(name: string, fields: FieldList): void {
    declared.set(name, fields);
    compiled.delete(name);
  },
  /** Field names in the order of their numbers. */
  getKeys: (name: string): string[] => schemaOf(name).keys,
  deCode(data: unknown, name: string, _flag?: boolean): Record<string, unknown> {
    return isRecord(data) ? decode(data, schemaOf(name)) : {};
  },
};
