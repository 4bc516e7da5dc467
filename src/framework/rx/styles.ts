import type { ImageStyle, TextStyle, ViewStyle } from 'react-native';

/** Besides styles it may hold properties that a widget passes to its view. */
export type Style = ViewStyle & TextStyle & ImageStyle & { [property: `$${string}`]: unknown };
/**
 * A style name, several names separated by commas, a style, or a list of these; empty and unknown entries are ignored.
 */
export type StyleInput = string | Partial<Style> | false | null | undefined | readonly StyleInput[];

interface StyleMgr {
  /** Delays the registration until a style is first read: the first screens need none. */
  later(register: () => void): void;
  set(name: string, style?: Partial<Style>, bases?: readonly string[]): void;
  /** A new style object, which the caller may change. */
  use(...given: StyleInput[]): Partial<Style>;
  /** The same for views, which only read it: equal input gives the same object. */
  read(given: StyleInput): Readonly<Partial<Style>>;
  /** Requested names that no sheet has registered; most are misspelt. */
  readonly missing: ReadonlySet<string>;
  /** Names that two sheets have registered; the later one wins. */
  readonly repeated: ReadonlySet<string>;
}

const isList = (given: object): given is readonly StyleInput[] => Array.isArray(given);

/** Styles by name. Registering a name again replaces the whole style. */
export function createStyleMgr(): StyleMgr {
  const styles = new Map<string, Partial<Style>>();
  const shared = new Map<string, Partial<Style>>();

  const missing = new Set<string>();
  const repeated = new Set<string>();

  const waiting: (() => void)[] = [];
  let isRegistering = false;
  /** In order, as sheets build on earlier ones. */
  function registerWaiting(): void {
    if (isRegistering || !waiting.length) return;
    isRegistering = true;
    try {
      for (const register of waiting.splice(0)) register();
    } finally {
      isRegistering = false;
    }
  }

  function layNamed(target: Partial<Style>, name: string): void {
    registerWaiting();
    const style = styles.get(name);
    if (style) Object.assign(target, style);
    else if (name) missing.add(name);
  }
  function lay(target: Partial<Style>, given: StyleInput): void {
    if (!given) return;
    if (typeof given === 'string') {
      for (const name of given.split(',')) layNamed(target, name.trim());
    } else if (Array.isArray(given)) for (const item of given) lay(target, item);
    else Object.assign(target, given);
  }

  const mgr: StyleMgr = {
    missing,
    get repeated() {
      registerWaiting();
      return repeated;
    },
    later: (register) => void waiting.push(register),
    set(name, style = {}, bases = []) {
      registerWaiting();
      if (styles.has(name)) repeated.add(name);
      styles.set(name, { ...mgr.use(bases), ...style });
      shared.clear();
    },
    use(...given) {
      const result: Partial<Style> = {};
      for (const item of given) lay(result, item);
      return result;
    },
    read(given) {
      if (typeof given === 'object' && given && !isList(given)) return given;
      if (typeof given !== 'string') return mgr.use(given);
      const known = shared.get(given);
      if (known) return known;
      const style = mgr.use(given);
      shared.set(given, style);
      return style;
    },
  };
  return mgr;
}
