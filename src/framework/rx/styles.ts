import type { ImageStyle, TextStyle, ViewStyle } from 'react-native';
import type { StyleName } from '../../app/styles';

/** Besides styles it may hold properties that a widget passes to its view. */
export type Style = ViewStyle & TextStyle & ImageStyle & { [property: `$${string}`]: unknown };
/**
 * A style, the name of one, or a list of these; empty entries are ignored. Code outside this repository may also give
 * several names in one text, separated by commas, and unknown ones.
 */
export type StyleInput = StyleName | '' | Partial<Style> | false | null | undefined | readonly StyleInput[];
/** Styles by name. */
export type Sheet<Name extends string = string> = () => Readonly<Record<Name, Partial<Style>>>;

interface StyleMgr {
  /** Adds sheets. They are only read when a style is first asked for by name. */
  add(sheets: readonly Sheet[]): void;
  set(name: string, style?: Partial<Style>, bases?: readonly string[]): void;
  /** A new style object, which the caller may change. */
  use(...given: StyleInput[]): Partial<Style>;
  /** The same for views, which only read it: equal input gives the same object. */
  read(given: StyleInput): Readonly<Partial<Style>>;
  /** Requested names that no sheet has. */
  readonly missing: ReadonlySet<string>;
  /** Names that two sheets have; the later one wins. */
  readonly repeated: ReadonlySet<string>;
}

const isList = (given: object): given is readonly StyleInput[] => Array.isArray(given);

/** Styles by name. Setting a name again replaces the whole style. */
export function createStyleMgr(): StyleMgr {
  const styles = new Map<string, Partial<Style>>();
  const shared = new Map<string, Partial<Style>>();

  const missing = new Set<string>();
  const repeated = new Set<string>();

  const unread: Sheet[] = [];
  function readSheets(): void {
    if (unread.length) shared.clear();
    for (const sheet of unread.splice(0)) {
      for (const [name, style] of Object.entries(sheet())) {
        if (styles.has(name)) repeated.add(name);
        styles.set(name, style);
      }
    }
  }

  function mergeNamed(target: Partial<Style>, name: string): void {
    readSheets();
    const style = styles.get(name);
    if (style) Object.assign(target, style);
    else if (name) missing.add(name);
  }
  function lay(target: Partial<Style>, given: StyleInput): void {
    if (!given) return;
    if (typeof given === 'string') {
      for (const name of given.split(',')) mergeNamed(target, name.trim());
    } else if (isList(given)) for (const item of given) lay(target, item);
    else Object.assign(target, given);
  }

  const mgr: StyleMgr = {
    missing,
    get repeated() {
      readSheets();
      return repeated;
    },
    add: (sheets) => void unread.push(...sheets),
    set(name, style = {}, bases = []) {
      readSheets();
      if (styles.has(name)) repeated.add(name);
      const whole: Partial<Style> = {};
      for (const base of bases) mergeNamed(whole, base);
      styles.set(name, Object.assign(whole, style));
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
