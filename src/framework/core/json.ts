/** What a text of JSON says; nothing where it is none or says "null". */
export function fromJson<Value = unknown>(text: unknown): Value | undefined {
  try {
    return (JSON.parse(String(text ?? '')) as Value | null) ?? undefined;
  } catch {
    return undefined;
  }
}

/** The record that a text of JSON holds; an empty one where it holds none. */
export function recordFromJson<Fields extends object = Record<string, unknown>>(text: unknown): Partial<Fields> {
  const value = fromJson<Fields>(text);
  return typeof value === 'object' && !Array.isArray(value) ? value : {};
}
