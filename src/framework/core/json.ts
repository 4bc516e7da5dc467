/** Parses JSON text; nothing if it is invalid or "null". */
export function fromJson<Value = unknown>(text: unknown): Value | undefined {
  // Common in an empty store, and far cheaper than an exception.
  if (text === undefined || text === null || text === '') return undefined;
  try {
    return (JSON.parse(String(text)) as Value | null) ?? undefined;
  } catch {
    return undefined;
  }
}

/** Parses a record from JSON text; an empty record if there is none. */
export function recordFromJson<Fields extends object = Record<string, unknown>>(text: unknown): Partial<Fields> {
  const value = fromJson<Fields>(text);
  return typeof value === 'object' && !Array.isArray(value) ? value : {};
}
