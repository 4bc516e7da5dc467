/**
 * Rules that the type checker can't express: code and types are imported only from where the table in ARCHITECTURE.md
 * allows it, no feature leads back to itself (`features.ts`), no two doors publish the same name, no field initialiser
 * overwrites what construction hooks have set, replies read no profile but their own user's, buttons get the promises of
 * their handlers, colours in the palette are used by name, and ids are compared whether they are numbers or texts
 * (`ids.ts`). Prints all violations and fails if there are any.
 */
import { readFileSync } from 'node:fs';
import { basename, dirname, join, relative, resolve } from 'node:path';
import { readsThatLeadBack } from './features';
import { looseComparisons } from './ids';
import { home, moduleFile, publishedBy, ROOT, sources } from './sources';

/** Every layer may import types from these: they define the types of `G`, screens, dialogs, events and styles. */
const TYPE_TABLES = new Set(
  ['doors', 'events', 'modals', 'screens', 'styles'].map((name) => join(ROOT, 'src/app', name)),
);
const IMPORT =
  /^(?:import|export)\s+(type\s+)?(?:[^'"]*?\sfrom\s+)?['"](\.[^'"]+)['"]|\bimport\(\s*['"](\.[^'"]+)['"]\s*\)/gm;

const offences: string[] = [];

interface Import {
  path: string;
  isType: boolean;
  /** The beginning of a message about it. */
  line: string;
}
const importsOf = (file: string): Import[] =>
  [...readFileSync(file, 'utf8').matchAll(IMPORT)].map(([, type, plain, lazy]) => ({
    path: resolve(dirname(file), plain ?? lazy ?? ''),
    isType: !!type,
    line: `${relative(ROOT, file)} imports ${plain ?? lazy}`,
  }));
const isIn = (path: string, folders: readonly string[]): boolean =>
  folders.some((folder) => path.startsWith(join(ROOT, folder, '/')) || path === join(ROOT, folder));

/** Files with this name are only for tests, which may start a community. */
const isForTests = (file: string): boolean => basename(file) === 'testing.ts';
for (const file of sources(join(ROOT, 'src'))) {
  const from = home(file);
  for (const { path, isType, line } of importsOf(file)) {
    if (isType && TYPE_TABLES.has(path)) continue;
    const target = home(path);
    if (!isIn(path, ['src'])) {
      if (!isForTests(file)) offences.push(`${line}: the app can't use what lies outside of src`);
    } else if (target.layer > from.layer) {
      offences.push(`${line}: that layer stands below its own in the table; read it from G`);
    } else if (target.feature !== from.feature && target.feature && from.feature) {
      offences.push(`${line}: a feature reads another from G; shared types belong in a layer below`);
    }
  }
}

const FOR_SERVER = ['server', 'src/data', 'src/host', 'art'];
const TYPES_FOR_SERVER = ['src/framework/im', 'src/framework/requests'];
for (const file of sources(join(ROOT, 'server'))) {
  for (const { path, isType, line } of importsOf(file)) {
    if (isIn(path, isType ? [...FOR_SERVER, ...TYPES_FOR_SERVER] : FOR_SERVER)) continue;
    offences.push(`${line}: the server shares only tables, protocols and sounds with the app`);
  }
}

/** What replies say about others comes from the records made for their reader (`faceFor` and its neighbours). */
const PROFILE_OF_OTHERS = /\bownProfile\((?!me\))[^)]*\)/g;
for (const file of sources(join(ROOT, 'server/replies'))) {
  for (const [call] of readFileSync(file, 'utf8').matchAll(PROFILE_OF_OTHERS)) {
    offences.push(`${relative(ROOT, file)}: ${call} may be about somebody else; ask \`world.recordFor(reader, …)\``);
  }
}

/**
 * Matches classes with construction hooks, which all have a `__className`. The hooks run before field initialisers,
 * which would overwrite their values.
 */
const HOOKED_CLASS = /^(?:export )?(?:abstract )?class [^{]+\{[^}]*?static (?:override )?__className[\s\S]*?^\}/gm;
const FIELD = /^ {2}(?:(?:private|protected|public|readonly|override) )*(\w+)(?:: [^=\n]+)? = (?!\(|async|\w+ =>)/gm;
for (const file of sources(join(ROOT, 'src'))) {
  for (const [body] of readFileSync(file, 'utf8').matchAll(HOOKED_CLASS)) {
    for (const [, field] of body.matchAll(FIELD)) {
      offences.push(`${relative(ROOT, file)}: set "${field}" in ctor_b, not where it is declared`);
    }
  }
}

/** A button waits for the promise that its handler returns; `void` throws it away. */
const PROMISE_LOST = /\bonPress\w*=\{[^{}]*=> void (\w+)/g;
for (const file of sources(join(ROOT, 'src'))) {
  for (const [, name] of readFileSync(file, 'utf8').matchAll(PROMISE_LOST)) {
    offences.push(`${relative(ROOT, file)}: the button should get the promise of "${name}", without "void"`);
  }
}

/** Colours in quotes or in a class like "c_#333"; style sheets of web pages have neither and can't use the palette. */
const COLOUR = /['"`_](#(?:[0-9a-f]{6}|[0-9a-f]{3})\b|rgb\(\d+, ?\d+, ?\d+\))/gi;
const PALETTE = join(ROOT, 'src/ui/colours.ts');
function inFull(colour: string): string {
  const parts = colour.startsWith('rgb')
    ? colour.match(/\d+/g)?.map((part) => Number(part).toString(16).padStart(2, '0'))
    : [];
  if (parts?.length) return `#${parts.join('')}`.toUpperCase();
  return (colour.length === 4 ? colour.replace(/\w/g, '$&$&') : colour).toUpperCase();
}
/** Also the parts of gradients, like "SOFT_GRADIENT[0]". */
const named = new Map(
  [...readFileSync(PALETTE, 'utf8').matchAll(/^export const (\w+) = (\[?)(.*#.*);/gm)].flatMap(
    ([, name, list, colours = '']) =>
      [...colours.matchAll(/#\w+/g)].map(([colour], at) => [inFull(colour), list ? `${name}[${at}]` : name] as const),
  ),
);
for (const file of ['ui', 'features', 'app'].flatMap((layer) => sources(join(ROOT, 'src', layer)))) {
  if (file === PALETTE) continue;
  for (const [, colour = ''] of readFileSync(file, 'utf8').matchAll(COLOUR)) {
    const name = named.get(inFull(colour));
    if (name) offences.push(`${relative(ROOT, file)}: ${colour} is ${name} of src/ui/colours.ts`);
  }
}

const list = ['doors', 'laterDoors'].map((name) => readFileSync(join(ROOT, `src/app/${name}.ts`), 'utf8')).join('\n');
const publishers = new Map<string, string>();
for (const [, path = ''] of list.matchAll(/^import \* as \w+ from '([^']+)'/gm)) {
  const door = moduleFile(resolve(ROOT, 'src/app', path));
  if (!door) continue;
  for (const name of publishedBy(door)) {
    const other = publishers.get(name);
    if (other) offences.push(`G.${name} is published by ${other} and by ${path}`);
    else publishers.set(name, path);
  }
}
offences.push(...readsThatLeadBack(), ...looseComparisons(ROOT));

for (const offence of offences) console.error(offence);
process.exitCode = offences.length ? 1 : 0;
