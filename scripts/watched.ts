/**
 * Compares what a component reads of a record with what makes it render again, the list of its `useData`. A field that is
 * missing there stays as it was on the screen, also where a part of the page shows it that the component passes the record to
 * in the same file. One that is left out on purpose has a comment "Not watched: name, …".
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { parseSync } from 'vite';
import { RECORDS } from '../src/data/records';

interface Node {
  type: string;
  start: number;
  end: number;
  [part: string]: unknown;
}
const isNode = (value: unknown): value is Node => typeof (value as Node | null)?.type === 'string';
const partsOf = (node: Node): Node[] => Object.values(node).flat().filter(isNode);
const isFunction = ({ type }: Node): boolean => /^(Arrow)?Function(Expression|Declaration)$/.test(type);
/** The name of an identifier, or of the last one in a chain. */
const nameOf = (node: unknown): string => {
  const { name, property } = (node ?? {}) as Node;
  return String(name ?? (property as Node | undefined)?.name);
};

/** Controllers of records have these as their own members, besides those in `data`. */
const FIELDS = new Set(Object.values(RECORDS).flatMap((record) => Object.keys(record)));
FIELDS.delete('data');
/** A record keeps them for life. */
const IS_ID = /^id$|Id$/;
/** Functions that are called while the component renders; all others run later, when they read what is true then. */
const CALLED_AT_ONCE = /^(filter|find|flatMap|map|some|every|useMemo)$/;

interface Watch {
  component: Node;
  record: string;
  /** Undefined if it watches all, or a list that stands elsewhere. */
  fields?: string[];
  start: number;
}

/** What a file's components show without watching it. */
function unwatchedIn(code: string, file: string): string[] {
  /** Without "G.", as components also write "const { accCtrl } = G". */
  const textOf = ({ start, end }: Node): string => code.slice(start, end).replace(/^G\.|[?!]/g, '');
  const program = parseSync(file, code).program as unknown as Node;
  /** Long lists stand beside the component: "const WATCHED = ['name', …] as const". */
  const lists = new Map<string, unknown>();
  const functions = new Map<string, Node>();
  for (const statement of partsOf(program)) {
    const declared = (statement.declaration ?? statement) as Node & { declarations?: Node[] };
    if (isFunction(declared)) functions.set(nameOf(declared.id), declared);
    for (const { id, init } of declared.declarations ?? []) {
      lists.set(nameOf(id), (init as Node | null)?.expression);
      if (isNode(init) && isFunction(init)) functions.set(nameOf(id), init);
    }
  }

  const watches: Watch[] = [];
  const findWatches = (node: Node, component?: Node): void => {
    if (component && node.type === 'CallExpression' && /^use(Data|User)$/.test(nameOf(node.callee))) {
      const [record, given] = node.arguments as Node[];
      const list = (lists.get(nameOf(given)) ?? given) as Node | undefined;
      const fields = (list?.elements as Node[] | undefined)?.map(({ value }) => String(value));
      if (record) watches.push({ component, record: textOf(record), fields, start: node.start });
    }
    for (const part of partsOf(node)) findWatches(part, isFunction(node) ? node : component);
  };
  findWatches(program);

  /** What the component calls the record's data, as in "const person = user.data" or "const { data } = user". */
  const namesOfData = (node: Node, record: string): string[] => {
    const own: string[] = [];
    if (node.type === 'VariableDeclarator' && isNode(node.init)) {
      const { properties = [] } = node.id as Node & { properties?: Node[] };
      const source = textOf(node.init);
      if (source === `${record}.data`) own.push(textOf(node.id as Node));
      if (source === record)
        own.push(...properties.filter(({ key }) => nameOf(key) === 'data').map(({ value }) => nameOf(value)));
    }
    return [...own, ...partsOf(node).flatMap((part) => namesOfData(part, record))];
  };
  /** What a function or a component of this file calls the record that is passed to it. */
  const passedTo = (node: Node, record: string): (readonly [Node, string])[] => {
    const owner = functions.get(nameOf(node.callee ?? node.name));
    const [first, ...others] = (owner?.params ?? []) as Node[];
    const isInItself = !!owner && node.start > owner.start && node.end < owner.end;
    if (!owner || !first || isInItself) return [];
    if (node.type === 'CallExpression') {
      const at = (node.arguments as Node[]).findIndex((given) => textOf(given) === record);
      const name = [first, ...others][at];
      return name?.type === 'Identifier' ? [[owner, nameOf(name)]] : [];
    }
    const props = ((node.attributes ?? []) as Node[]).filter(
      ({ value }) => isNode(value) && isNode(value.expression) && textOf(value.expression) === record,
    );
    return ((first.properties ?? []) as Node[])
      .filter(({ key }) => props.some(({ name }) => nameOf(name) === nameOf(key)))
      .map(({ value }) => [owner, nameOf(value)]);
  };
  /** The fields of this record that are read while the component renders. */
  const readIn = (node: Node, record: string, data: readonly string[]): string[] => {
    const take = (from: Node, names: readonly string[]): string[] => {
      const source = textOf(from);
      if (data.includes(source)) return [...names];
      return source === record ? names.filter((name) => FIELDS.has(name)) : [];
    };
    const own: string[] = [];
    if (node.type === 'MemberExpression' && !node.computed) own.push(...take(node.object as Node, [nameOf(node)]));
    if (node.type === 'VariableDeclarator' && (node.id as Node).type === 'ObjectPattern' && isNode(node.init)) {
      const names = ((node.id as Node).properties as Node[]).map(({ key }) => nameOf(key));
      // "record.data ?? {}"
      own.push(...take((node.init.left as Node | undefined) ?? node.init, names));
    }
    for (const [owner, name] of passedTo(node, record)) own.push(...unwatchedBy(owner, name));
    const isCalledAtOnce = node.type === 'CallExpression' && CALLED_AT_ONCE.test(nameOf(node.callee));
    const inside = partsOf(node).filter((part) => isCalledAtOnce || !isFunction(part));
    return [...own, ...inside.flatMap((part) => readIn(part, record, data))];
  };

  const unwatchedBy = (component: Node, record: string): string[] => {
    const same = watches.filter((other) => other.component === component && other.record === record);
    if (same.some(({ fields }) => !fields)) return [];
    const whole = code.slice(code.lastIndexOf('\n\n', component.start), component.end);
    const left = /Not watched: (\w+)(?: and (\w+))?/.exec(whole) ?? [];
    const watched = [...same.flatMap(({ fields }) => fields), ...left];
    const data = [`${record}.data`, ...namesOfData(component, record)];
    return readIn(component, record, data).filter((name) => !watched.includes(name) && !IS_ID.test(name));
  };
  return watches.flatMap(({ component, record, start }) => {
    if (watches.find((other) => other.component === component && other.record === record)?.start !== start) return [];
    const line = code.slice(0, start).split('\n').length;
    return [...new Set(unwatchedBy(component, record))].map(
      (name) => `${file}:${line} shows "${name}" of ${record}, but doesn't watch it`,
    );
  });
}

const SOURCES = join(import.meta.dirname, '../src');
const offences = readdirSync(SOURCES, { recursive: true, encoding: 'utf8' })
  .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
  .flatMap((file) => {
    const code = readFileSync(join(SOURCES, file), 'utf8');
    return /use(Data|User)\(/.test(code) ? unwatchedIn(code, file) : [];
  });
for (const offence of offences) console.error(offence);
process.exitCode = offences.length ? 1 : 0;
