const textOf = (value: unknown): string => (typeof value === 'object' ? JSON.stringify(value) : String(value));

/** The fields of a record that its signature covers, as "name=value" and in their order. */
export const signedFields = (record: object, skipped: readonly string[] = []): string[] =>
  Object.entries(record)
    .filter(([name, value]) => name !== 'sign' && value !== undefined && value !== null && !skipped.includes(name))
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .map(([name, value]) => `${name}=${textOf(value)}`);
