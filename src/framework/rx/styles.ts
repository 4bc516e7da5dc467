import type { ImageStyle, TextStyle, ViewStyle } from 'react-native';

/** A style may carry more than styles: properties that a widget spreads into its view. */
export type Style = ViewStyle & TextStyle & ImageStyle & { [property: `$${string}`]: unknown };
/** A name, several names with commas, a style, or a list of these; what is empty or unknown adds nothing. */
export type StyleInput = string | Partial<Style> | false | null | undefined | readonly StyleInput[];

export interface StyleMgr {
  set(name: string, style?: Partial<Style>, bases?: readonly string[]): void;
  /** A fresh style, which the caller may change. */
  use(...given: StyleInput[]): Partial<Style>;
  /** The same for views, which only read it: the same names give the same object. */
  read(given: StyleInput): Readonly<Partial<Style>>;
  /** Names that were asked for and that no sheet has registered; most of them are misspelt. */
  readonly missing: ReadonlySet<string>;
  /** Names that two sheets have registered; the later one holds. */
  readonly repeated: ReadonlySet<string>;
}

/** Styles by name. A later registration of a name replaces the earlier one whole. */
export function createStyleMgr(): StyleMgr {
  const styles = new Map<string, Partial<Style>>();
  const shared = new Map<string, Partial<Style>>();

  const missing = new Set<string>();
  const repeated = new Set<string>();

  function layNamed(target: Partial<Style>, name: string): void {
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
    repeated,
    set(name, style = {}, bases = []) {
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
