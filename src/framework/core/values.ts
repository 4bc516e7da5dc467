export const OBJ = {
  merge<Target extends object, Source extends object>(target: Target, source?: Source | null): Target & Source {
    return Object.assign(target, source);
  },

  isEmpty(value: unknown): boolean {
    if (value === undefined || value === null || value === '') return true;
    return typeof value === 'object' && Object.keys(value).length === 0;
  },

  /** The value at a dotted path, or nothing if a part of the path is missing. */
  getValue(from: unknown, path: string): unknown {
    if (!path.includes('.')) return typeof from === 'object' && from !== null ? Reflect.get(from, path) : undefined;
    let value = from;
    for (const key of path.split('.')) {
      if (typeof value !== 'object' || value === null) return undefined;
      value = Reflect.get(value, key);
    }
    return value;
  },
};

export const ARR = {
  /** A sorted copy by the given fields, each "name", "name:asc" or "name:desc"; equal rows keep their order. */
  sort<Row extends object>(list: readonly Row[], fields: readonly string[]): Row[] {
    const order = fields.map((field) => {
      const [key = '', direction] = field.split(':');
      return { key, sign: direction === 'desc' ? -1 : 1 };
    });
    return [...list].sort((a, b) => {
      for (const { key, sign } of order) {
        const result = compare(Reflect.get(a, key), Reflect.get(b, key));
        if (result) return result * sign;
      }
      return 0;
    });
  },
};

function compare(a: unknown, b: unknown): number {
  if (a === b) return 0;
  if (a === undefined || a === null) return -1;
  if (b === undefined || b === null) return 1;
  return a < b ? -1 : 1;
}

export const PATH = {
  /** The extension with its dot, or an empty text. */
  extname(path: string): string {
    return /[^/](\.[^./]*)$/.exec(path)?.[1] ?? '';
  },
  basename(path: string, extension = ''): string {
    const name = path.slice(path.lastIndexOf('/') + 1);
    return extension && name.endsWith(extension) ? name.slice(0, -extension.length) : name;
  },
};

export const NUM = {
  clamp: (value: number, min: number, max: number): number => Math.min(max, Math.max(min, value)),
};
