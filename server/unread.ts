type Body = Readonly<Record<string, unknown>>;

/** What requests say and no reply reads: the app says "done", and nothing has happened. */
export class Unread {
  private readonly said = new Map<string, Set<string>>();
  private readonly read = new Map<string, Set<string>>();

  private static of(sets: Map<string, Set<string>>, path: string): Set<string> {
    const known = sets.get(path) ?? new Set();
    sets.set(path, known);
    return known;
  }
  /** The same body, which notes what is read of it. */
  watch<Said extends object>(path: string, body: Said): Said {
    if (body instanceof FormData) return body;
    const read = Unread.of(this.read, path);
    return new Proxy(body, {
      get(target, name) {
        read.add(String(name));
        return Reflect.get(target, name);
      },
    });
  }
  /** A request that was granted; whoever is refused may not have been heard out. */
  granted(path: string, body: object): void {
    for (const name in body as Body) Unread.of(this.said, path).add(name);
  }
  /** By their paths. */
  list(): Record<string, string[]> {
    const fields = [...this.said].map(([path, said]) => {
      const left = [...said].filter((name) => !this.read.get(path)?.has(name));
      return [path, left.sort()] as const;
    });
    return Object.fromEntries(fields.filter(([, left]) => left.length));
  }
}
