import type { Identifier } from '@mdn/browser-compat-data';
import { type ESTree, parseSync, Visitor } from 'vite';
import { complaint, FEATURES, lateIn, type Oldest, partsOf, type Source } from './features';

const { api: API, javascript: LANGUAGE, webassembly } = FEATURES;
const { builtins: BUILTINS, classes: CLASSES, operators: OPERATORS, regular_expressions: PATTERNS } = LANGUAGE;

interface Member {
  owner: Identifier;
  feature: Identifier;
}
/** What objects have, by its name; what a class has itself is named like "AbortSignal.timeout". */
const MEMBERS = new Map<string, Member[]>();
for (const [type, owner] of [webassembly.api, BUILTINS?.Intl, API, BUILTINS].flatMap(partsOf)) {
  for (const [key, feature] of partsOf(owner)) {
    const name = key.replace(/_static$/, '');
    MEMBERS.set(`${type}.${name}`, [{ owner, feature }]);
    if (name === key) MEMBERS.set(name, [...(MEMBERS.get(name) ?? []), { owner, feature }]);
  }
}
const globalOf = (name: string): Identifier | undefined => API?.[name] ?? BUILTINS?.[name] ?? API?.Window?.[name];

const SYNTAX = new Map<string, Identifier | undefined>([
  ['??=', OPERATORS?.nullish_coalescing_assignment],
  ['||=', OPERATORS?.logical_or_assignment],
  ['&&=', OPERATORS?.logical_and_assignment],
]);

interface Use {
  at: number;
  name: string;
  /** The browsers that get it too late. */
  late: string;
  /** What a script may bring itself, or ask for before it uses it. */
  kind: 'syntax' | 'global' | 'method';
}
interface Reading {
  source: Source;
  uses: Use[];
  /** Methods that it brings. */
  methods: string[];
  /** What other scripts may import from it. */
  declared: string[];
}

function read(oldest: Oldest, source: Source): Reading {
  const { program, errors } = parseSync(source.file.replace(/(\.\w+)?(\?.*)?$/, '.js'), source.text);
  if (errors[0]) throw new Error(`${source.file}: ${errors[0].message}`);
  const uses: Use[] = [];
  const methods: string[] = [];
  const [used, properties] = [new Set<ESTree.Node>(), new Set<ESTree.Node>()];
  /** What is named without being called: declared, or asked for before its use. */
  const [names, members] = [new Set<unknown>(), new Set<unknown>()];
  /** Code that goes on otherwise if something is missing. */
  const attempts: ESTree.Node[] = [];

  const note = (name: string, { start: at }: ESTree.Node, late?: string, kind: Use['kind'] = 'syntax'): void => {
    if (late) uses.push({ name, at, late, kind });
  };
  const noteGlobal = (node: ESTree.Node, feature = globalOf): void => {
    if (node.type !== 'Identifier') return;
    used.add(node);
    note(node.name, node, lateIn(oldest, feature(node.name)), 'global');
  };
  const noteMethod = (node: ESTree.MemberExpression): void => {
    const { object, property } = node;
    if (property.type !== 'Identifier' || node.computed) return;
    used.add(property);
    const { name } = property;
    const own = object.type === 'Identifier' ? MEMBERS.get(`${object.name}.${name}`) : undefined;
    // The type of an object can't be seen: it is one of those that the oldest browsers know.
    const found = (own ?? MEMBERS.get(name) ?? []).filter(({ owner }) => !lateIn(oldest, owner));
    const late = found.map(({ feature }) => lateIn(oldest, feature));
    if (late.every(Boolean)) note(name, property, late[0], 'method');
  };

  new Visitor({
    CallExpression({ callee, optional }) {
      if (callee.type === 'MemberExpression' && !optional) noteMethod(callee);
      else if (!optional) noteGlobal(callee);
    },
    NewExpression({ callee }) {
      noteGlobal(callee, (name) => API?.[name]?.[name] ?? globalOf(name));
    },
    MemberExpression({ object, property, computed }) {
      if (!used.has(object)) noteGlobal(object);
      if (!computed) properties.add(property);
    },
    Identifier(node) {
      if (!used.has(node)) (properties.has(node) ? members : names).add(node.name);
    },
    BinaryExpression({ operator, left }) {
      if (operator === 'in' && left.type === 'Literal') members.add(left.value);
    },
    Property({ key, value }) {
      if (key.type === 'Identifier' && value.type.includes('Function')) methods.push(key.name);
    },
    MethodDefinition({ key }) {
      if (key.type === 'Identifier') methods.push(key.name);
    },
    AssignmentExpression(node) {
      const { left, right, operator } = node;
      note(operator, node, lateIn(oldest, SYNTAX.get(operator)));
      if (left.type === 'MemberExpression' && left.property.type === 'Identifier' && right.type.includes('Function'))
        methods.push(left.property.name);
    },
    TryStatement({ block, handler }) {
      if (handler) attempts.push(block);
    },
    StaticBlock(node) {
      note('static {}', node, lateIn(oldest, CLASSES?.static?.initialization_blocks));
    },
    PropertyDefinition(node) {
      note('a field of a class', node, lateIn(oldest, CLASSES?.public_class_fields));
    },
    Literal(node) {
      const isLate = 'regex' in node && /\(\?<[=!]/.test(node.regex.pattern);
      if (isLate) note('(?<=', node, lateIn(oldest, PATTERNS?.lookbehind_assertion));
    },
  }).visit(program);
  const declared = program.body.flatMap((node) => {
    if (node.type === 'VariableDeclaration')
      return node.declarations.flatMap(({ id }) => (id.type === 'Identifier' ? id.name : []));
    return (node.type === 'FunctionDeclaration' || node.type === 'ClassDeclaration') && node.id ? node.id.name : [];
  });
  const isAskedFor = ({ name, at, kind }: Use): boolean =>
    kind !== 'syntax' &&
    (members.has(name) ||
      (kind === 'global' && names.has(name)) ||
      attempts.some(({ start, end }) => start < at && at < end));
  return { source, uses: uses.filter((use) => !isAskedFor(use)), methods, declared };
}

/**
 * What scripts that run together use although the oldest browsers lack it. What they bring, ask for or `try` counts as
 * there. Two things pass unseen: a late method whose name an older type or a script has too, such as `map` for iterators,
 * and late properties that nobody calls.
 */
export function lateInScripts(oldest: Oldest, sources: readonly Source[]): string[] {
  const readings = sources.map((source) => read(oldest, source));
  const methods = new Set(readings.flatMap((reading) => reading.methods));
  const declared = new Set(readings.flatMap((reading) => reading.declared));
  const isBrought = ({ name, kind }: Use): boolean => methods.has(name) || (kind === 'global' && declared.has(name));
  return readings.flatMap(({ source, uses }) =>
    uses.filter((use) => !isBrought(use)).map(({ name, at, late }) => complaint(source, at, name, late)),
  );
}
