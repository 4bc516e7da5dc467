type Fields = Map<string, Set<string>>;

const noted = (fields: Fields, path: string): Set<string> => {
  const known = fields.get(path) ?? new Set();
  fields.set(path, known);
  return known;
};

/** What requests say and no reply reads: the app says "done", and nothing has happened. */
export class Unread {
  private readonly said: Fields = new Map();
  private readonly read: Fields = new Map();

  /** A reply reads a field. */
  note(path: string, field: string): void {
    noted(this.read, path).add(field);
  }
  /** A request was granted; whoever is refused may not have been heard out. */
  granted(path: string, body: unknown): void {
    if (typeof body !== 'object' || body instanceof FormData) return;
    for (const field in body) noted(this.said, path).add(field);
  }
  /** By their paths. */
  list(): Record<string, string[]> {
    const fields = [...this.said].map(([path, said]) => {
      const left = [...said].filter((field) => !this.read.get(path)?.has(field));
      return [path, left.sort()] as const;
    });
    return Object.fromEntries(fields.filter(([, left]) => left.length));
  }
}
