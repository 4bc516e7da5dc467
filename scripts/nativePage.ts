/**
 * Compares docs/native.md with the code: its marked blocks repeat types, versions and settings. Fails if one differs;
 * with "--write" it updates them. The rest of the page is written by hand.
 */
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { productOf, RECHARGE } from '../src/data/config/recharge';
import { LOCAL_KEYS } from '../src/host/browser/keys';
import type { Deployment, DeploymentKeys } from '../src/host/contract';

const ROOT = join(import.meta.dirname, '..');
const PAGE = 'docs/native.md';
const read = (path: string): string => readFileSync(join(ROOT, path), 'utf8');
const fromJson = (path: string) => JSON.parse(read(path)) as { version: string; dependencies: Record<string, string> };

const COMMENT = String.raw`(?:^/\*\*(?:(?!\*/)[\s\S])*\*/\n)?`;

/** A type with the comment above it, copied from the code. */
function typeOf(file: string, name: string): string {
  const declaration = `^(?:export )?(?:interface ${name}\\b(?:.*{}|[\\s\\S]*?^})|type ${name} =[\\s\\S]*?;)$`;
  const [found] = read(file).match(new RegExp(COMMENT + declaration, 'm')) ?? [];
  if (!found) throw new Error(`${file} has no type ${name}`);
  return found.replace(/^export /m, '');
}

function table(head: readonly string[], rows: readonly (readonly string[])[]): string {
  const widths = head.map((_title, column) => Math.max(...[head, ...rows].map((cells) => cells[column]?.length ?? 0)));
  const line = (cells: readonly string[]) =>
    `| ${widths.map((width, at) => (cells[at] ?? '').padEnd(width)).join(' | ')} |`;
  return [line(head), line(widths.map((width) => '-'.repeat(width))), ...rows.map(line)].join('\n');
}

const versionOf = (name: string): string => fromJson(`node_modules/${name}/package.json`).version;

/** Packages with native code that is linked into the application. */
function libraries(): string {
  const isNative = (name: string) =>
    ['ios', 'android'].some((folder) => existsSync(join(ROOT, 'node_modules', name, folder)));
  const names = Object.keys(fromJson('package.json').dependencies).filter(isNative);
  return table(
    ['library', 'version'],
    names.map((name) => [`\`${name}\``, versionOf(name)]),
  );
}

/** A version in React Native's own catalogue for Gradle. */
const versionInGradle = (name: string): string =>
  read('node_modules/react-native/gradle/libs.versions.toml').match(new RegExp(`^${name} = "(.+)"$`, 'm'))?.[1] ?? '';

/** The tool versions with which React Native is built. */
function tools(): string {
  const [, ios = ''] =
    read('node_modules/react-native/scripts/cocoapods/helpers.rb').match(/min_ios_version_supported\s+return '(.+)'/) ??
    [];
  const rows = [
    ['React Native', versionOf('react-native')],
    ['Hermes, whose bytecode the bundles are', versionOf('hermes-compiler')],
    ['iOS, from', ios],
    ['Android, from API', versionInGradle('minSdk')],
    ['compileSdk, targetSdk', `${versionInGradle('compileSdk')}, ${versionInGradle('targetSdk')}`],
    ['Android NDK', versionInGradle('ndkVersion')],
    ['Kotlin', versionInGradle('kotlin')],
    ['Fresco', versionInGradle('fresco')],
  ];
  const missing = rows.find(([, version]) => !version);
  if (missing) throw new Error(`No version was found for "${missing[0]}"`);
  return table(['', 'version'], rows);
}

/** The command for an empty project that fits this version of React Native. */
function project(): string {
  const options = `--version ${versionOf('react-native')} --package-name com.vimbo.app --skip-install`;
  return ['```sh', `npx @react-native-community/cli init vimbo ${options}`, '```'].join('\n');
}

/** Gives the libraries' builds the Android plugin of React Native. */
function plugin(): string {
  const force = `resolutionStrategy.force("com.android.tools.build:gradle:${versionInGradle('agp')}")`;
  return ['```groovy', `subprojects { buildscript.configurations.configureEach { ${force} } }`, '```'].join('\n');
}

/** The settings by which a phone finds the community of `npm start`. */
function deployment(): string {
  const host = 'localhost:5173';
  const names = ['community', 'account', 'sdk', 'files', 'im', 'notices', 'voices', 'pages'] as const;
  const servers = Object.fromEntries(names.map((name) => [name, `${host}/${name}`]));
  const { appId, appIdAnalytics, imPayloadKey, payReferer, provedCode } = LOCAL_KEYS;
  const keys: DeploymentKeys = { appId, appIdAnalytics, imPayloadKey, payReferer, provedCode };
  const settings: Deployment = {
    isHttps: false,
    servers: { ...servers, resources: host } as Deployment['servers'],
    keys,
  };
  return ['```json', JSON.stringify(settings, undefined, 2), '```'].join('\n');
}

/** The products that the shops have to sell. */
const products = (): string =>
  table(
    ['id', 'name', 'US dollars', 'yuan'],
    Object.values(RECHARGE.rows).map((offer) => [
      `\`${productOf(offer)}\``,
      offer.name,
      String(offer.cost_usd),
      String(offer.cost_cny),
    ]),
  );

const FILLS: Readonly<Record<string, (...words: string[]) => string>> = {
  types: (file = '', ...names) => ['```ts', names.map((name) => typeOf(file, name)).join('\n\n'), '```'].join('\n'),
  libraries,
  project,
  plugin,
  tools,
  deployment,
  products,
};

/** Checks that every requested permission is explained. */
function checkPermissions(page: string): void {
  const files = readdirSync(join(ROOT, 'src'), { recursive: true, encoding: 'utf8' });
  for (const file of files.filter((name) => /(?<!\.test)\.tsx?$/.test(name))) {
    for (const [, name = ''] of read(join('src', file)).matchAll(/'android\.permission\.(\w+)'/g)) {
      if (!page.includes(name)) throw new Error(`src/${file} asks for ${name}, which ${PAGE} does not explain`);
    }
  }
}

/** Checks that the page contains every type of the host, except internal ones. */
function checkTypes(page: string): void {
  const marked = [...page.matchAll(/<!-- types (.+) -->/g)].flatMap(([, words = '']) => words.split(' '));
  for (const file of ['abilities', 'events', 'nativeSide', 'requests']) {
    for (const [, name = ''] of read(`src/host/${file}.ts`).matchAll(/^(?:export )?interface (\w+).*{$/gm)) {
      if (!marked.includes(name)) throw new Error(`${PAGE} lacks the type ${name} of src/host/${file}.ts`);
    }
  }
}

const page = read(PAGE);
const filled = page.replace(/(<!-- (\w+)(.*) -->\n)[\s\S]*?(<!-- end -->)/g, (_all, start, name, words, end) => {
  const fill = FILLS[name];
  if (!fill) throw new Error(`${PAGE} wants "${name}", which nothing fills`);
  return `${start}\n${fill(...words.trim().split(' ').filter(Boolean))}\n\n${end}`;
});
checkPermissions(page);
checkTypes(page);
if (process.argv.includes('--write')) writeFileSync(join(ROOT, PAGE), filled);
else if (page !== filled) {
  console.error(`${PAGE} says something else than the code: run "npx tsx scripts/nativePage.ts --write"`);
  process.exit(1);
}
