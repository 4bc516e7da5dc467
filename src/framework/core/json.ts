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

/**
 * Servers write null for what there isn't, but default values only replace undefined: so each null becomes undefined, in
 * place. The field stays, as storing it clears the old value, and an empty entry of a keyed map still removes a record.
 */
export function nullsToUndefined<Value>(value: Value): Value {
  if (typeof value !== 'object' || value === null) return value ?? (undefined as Value);
  const fields = value as Record<string, unknown>;
  for (const key in fields) {
    const field = fields[key];
    if (field === null) fields[key] = undefined;
    else if (typeof field === 'object') nullsToUndefined(field);
  }
  return value;
}
