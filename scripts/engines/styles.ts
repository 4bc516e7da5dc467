/*
 * Reports the declarations, selectors and at-rules of a style sheet that given browsers learned
 * late. `lateInStyles` walks the tree that postcss parses, and `lateInNode` chooses the check for
 * each node. A declaration is looked up by its property, then by its layout, then by its value,
 * unless the same rule holds a fallback. Names that the compatibility data doesn't list raise no
 * complaint.
 */
import type { Identifier } from '@mdn/browser-compat-data';
import postcss, { type ChildNode, type Container, type Declaration } from 'postcss';
import { complaint, FEATURES, lateIn, type Oldest, partsOf, type Source } from './features';

const { 'at-rules': AT_RULES, properties: PROPERTIES, selectors: SELECTORS, types: TYPES } = FEATURES.css;

/** By name; a feature of several words lists them in its description. */
const wordsOf = (type?: Identifier): [string, Identifier][] =>
  partsOf(type).flatMap(([name, feature]) => {
    const words = feature.__compat?.description?.matchAll(/<code>([\w-]+)/g) ?? [];
    return [name, ...Array.from(words, ([, word = '']) => word)].map((word): [string, Identifier] => [word, feature]);
  });
const UNITS = new Map(wordsOf(TYPES?.length));
/**
 * Where a name occurs twice, the later entry wins, so a type itself goes before a part of another
 * type.
 */
const FUNCTIONS = new Map([...partsOf(TYPES).flatMap(([, type]) => wordsOf(type)), ...partsOf(TYPES)]);

const PREFIX = /^-(webkit|moz)-/;

function lateInValue(oldest: Oldest, { prop, value }: Declaration): string | undefined {
  // Words in addresses and quoted texts are no keywords.
  const plain = value.replace(/url\([^)]*\)|"[^"]*"|'[^']*'/g, '');
  // Keywords are looked up below their property, functions and units in the tables above.
  // `min(100cqw, 3px)` gives the function `min` and the units `cqw` and `px`, but no keyword.
  const words = [
    ...Array.from(
      plain.matchAll(/(?<![\w#.-])[a-z][\w-]*(?![\w(-])/g),
      ([word]) => PROPERTIES?.[prop]?.[word] as Identifier | undefined,
    ),
    ...Array.from(plain.matchAll(/([\w-]+)\(/g), ([, name = '']) => FUNCTIONS.get(name)),
    ...Array.from(plain.matchAll(/(?<![\w#-])[\d.]+([a-z]+)/g), ([, unit = '']) => UNITS.get(unit)),
  ];
  return words.map((feature) => lateIn(oldest, feature)).find(Boolean);
}
/** Some properties, such as `gap`, came to grids first. So a grid has to say what it is in the same rule. */
const layoutOf = ({ parent }: Declaration): string =>
  parent?.some((other) => other.type === 'decl' && other.prop === 'display' && /grid/.test(other.value))
    ? 'grid'
    : 'flex';
function lateInDeclaration(oldest: Oldest, declaration: Declaration): string | undefined {
  const { prop } = declaration;
  // A prefix is split off only if the data doesn't list the property with it. Without one,
  // `slice(undefined)` keeps the whole name.
  const [prefix] = PROPERTIES?.[prop] ? [] : (prop.match(PREFIX) ?? []);
  const property = PROPERTIES?.[prop.slice(prefix?.length)];
  return (
    lateIn(oldest, property, prefix) ??
    lateIn(oldest, property?.[`${layoutOf(declaration)}_context`]) ??
    lateInValue(oldest, declaration)
  );
}
/** An older browser drops it, and keeps another one of the same rule. */
const hasFallback = (oldest: Oldest, { prop, parent }: Declaration): boolean =>
  !!parent?.some(
    (other) =>
      other.type === 'decl' &&
      other.prop.replace(PREFIX, '') === prop.replace(PREFIX, '') &&
      !lateInDeclaration(oldest, other),
  );

function lateInNode(oldest: Oldest, node: ChildNode): string | undefined {
  // The search for a fallback meets this declaration too. That changes nothing: if it isn't late,
  // both ways end in `undefined`.
  if (node.type === 'decl') return hasFallback(oldest, node) ? undefined : lateInDeclaration(oldest, node);
  if (node.type === 'rule') {
    // One colon or two make no difference: `a:has(b)` asks for `has`, `a::before` for `before`.
    const parts = Array.from(node.selector.matchAll(/::?([\w-]+)/g), ([, name = '']) => SELECTORS?.[name]);
    if (node.parent?.type === 'rule') parts.push(SELECTORS?.nesting);
    return parts.map((part) => lateIn(oldest, part)).find(Boolean);
  }
  if (node.type !== 'atrule') return undefined;
  const rule = AT_RULES?.[node.name];
  // `(min-width: 9px)` asks for `width`, as the data is searched without `min-` and `max-`.
  const asked = Array.from(
    node.params.matchAll(/\(\s*(?:min-|max-)?([\w-]+)/g),
    ([, name = '']) => rule?.[name] as Identifier | undefined,
  );
  return [rule, ...asked].map((part) => lateIn(oldest, part)).find(Boolean);
}

/** What of a style sheet the oldest browsers don't know, except inside of `@supports`, which says that it may be missing. */
export function lateInStyles(oldest: Oldest, source: Source): string[] {
  const read = (parent: Container): string[] =>
    (parent.nodes ?? []).flatMap((node) => {
      if (node.type === 'atrule' && node.name === 'supports') return [];
      const late = lateInNode(oldest, node);
      const name = node.type === 'decl' ? node.prop : node.type === 'atrule' ? `@${node.name}` : 'the selector';
      // What is inside of a late node isn't read any more, so a nested rule counts once, whatever
      // it contains.
      if (late) return complaint(source, node.source?.start?.offset ?? 0, name, late);
      return 'nodes' in node ? read(node) : [];
    });
  return read(postcss.parse(source.text));
}
