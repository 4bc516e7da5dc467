/**
 * Holds docs/native.md against the code that it is made from: what a phone's own application must bring. Fails when
 * they differ; a run with "--write" makes the page anew.
 */
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { ADAPTER, API, EVENT, PLUGIN } from '../src/framework/core/abilities';

const ROOT = join(import.meta.dirname, '..');
const PAGE = join(ROOT, 'docs', 'native.md');
const read = (path: string): string => readFileSync(join(ROOT, path), 'utf8');

const COMMENT = String.raw`(?:^/\*\*(?:(?!\*/)[\s\S])*\*/\n)?`;

/** A type with the comment above it, as the code has it. */
function typeOf(file: string, name: string): string {
  const declaration = `^(?:export )?(?:interface ${name}\\b[\\s\\S]*?^}|type ${name} =[\\s\\S]*?;)$`;
  const [found] = read(file).match(new RegExp(COMMENT + declaration, 'm')) ?? [];
  if (!found) throw new Error(`${file} has no type ${name}`);
  return found.replace(/^export /m, '');
}
const types = (file: string, ...names: string[]): string =>
  ['```ts', names.map((name) => typeOf(file, name)).join('\n\n'), '```'].join('\n');

/** What the phone's system asks the user, and what for. */
const PERMISSIONS: readonly (readonly [purpose: string, android: string, ios: string])[] = [
  ['speaking in rooms, voice messages', 'RECORD_AUDIO', 'NSMicrophoneUsageDescription'],
  ['taking pictures, the face check', 'CAMERA', 'NSCameraUsageDescription'],
  [
    'choosing and keeping pictures',
    'READ_MEDIA_IMAGES; up to Android 12 READ_EXTERNAL_STORAGE, WRITE_EXTERNAL_STORAGE',
    'NSPhotoLibraryUsageDescription',
  ],
  [
    'the place of a post, people nearby',
    'ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION',
    'NSLocationWhenInUseUsageDescription',
  ],
  ['notices', 'POST_NOTIFICATIONS', 'asked at run time'],
];

/** Every permission that the app asks for by name stands in the table. */
function checkPermissions(): void {
  const files = readdirSync(join(ROOT, 'src'), { recursive: true, encoding: 'utf8' });
  const known = PERMISSIONS.map(([, android]) => android).join(' ');
  for (const file of files.filter((name) => /(?<!\.test)\.tsx?$/.test(name))) {
    for (const [, name = ''] of read(join('src', file)).matchAll(/'android\.permission\.(\w+)'/g)) {
      if (!known.includes(name)) throw new Error(`src/${file} asks for ${name}, which docs/native.md does not explain`);
    }
  }
}

/** Packages that bring code of the phone's own, linked into the application. */
function linked(): string[] {
  const { dependencies } = JSON.parse(read('package.json')) as { dependencies: Record<string, string> };
  const isNative = (name: string) =>
    ['ios', 'android'].some((folder) => existsSync(join(ROOT, 'node_modules', name, folder)));
  return Object.keys(dependencies).filter(isNative);
}

function table(head: readonly string[], rows: readonly (readonly string[])[]): string {
  const widths = head.map((_title, column) => Math.max(...[head, ...rows].map((cells) => cells[column]?.length ?? 0)));
  const line = (cells: readonly string[]) =>
    `| ${widths.map((width, at) => (cells[at] ?? '').padEnd(width)).join(' | ')} |`;
  return [line(head), line(widths.map((width) => '-'.repeat(width))), ...rows.map(line)].join('\n');
}

type Names = Readonly<Record<string, object | undefined>>;
const listed = (names: Names, ability: string): string => Object.values(names[ability] ?? {}).join(', ');
function describe(ability: string): string {
  const [servers, apis, events] = [ADAPTER, API, EVENT].map((names) => listed(names, ability));
  return `- \`${ability}\`: ${apis}${servers && `; served by ${servers}`}${events && `; tells ${events}`}`;
}

const page = `# What the phone's own application brings

The script is the same on both platforms. It runs as the component "vimbo" of React Native's new architecture, from the
bundles that \`npm run build\` writes to \`dist/android\` and \`dist/ios\`. Around it stands a small native application. This
page says what that must bring; it is made from the code and checked against it by \`npm run check\`.

## Launch properties

Given to the root component as its initial properties.

${types('src/host/contract.ts', 'LaunchProperties')}

## Modules

Native modules by these names. The app does without one that is missing, and says so where the user would miss it.

${types('src/host/nativeSide.ts', 'NativeSide', 'EventSource', 'NativeHost', 'HostConstants', 'NativeFiles', 'NativeSqlite', 'NativeVoices')}

${types('src/host/contract.ts', 'Deployment', 'Clipboard', 'SecretStore', 'FileStore', 'FileInfo', 'HostPlugin', 'Database', 'SqlValue', 'SqlRow')}

### Voices

${types('src/host/contract.ts', 'VoiceService', 'VoiceEntry', 'VoiceSettings', 'VoiceMusic', 'VoiceSpace', 'VoiceQuality', 'MicrophoneFailure', 'VoiceNews')}

### Requests

What \`VimboHost.request\` is asked: each name with its data and its answer. A name that the application does not know
rejects with \`{ code: 'not_supported' }\`.

${types('src/host/requests.ts', 'OwnRequests', 'AccountRequests', 'ServiceRequests', 'Outcome', 'Login', 'HostAccount', 'AlbumFile', 'Picked')}

### Abilities

What \`VimboHost.runPlugin\` is asked, where \`plugins\` offers it.

${Object.keys(PLUGIN).map(describe).join('\n')}

## Views

${types('src/host/nativeSide.ts', 'NativeViews', 'AnimationView')}

## Linked libraries

${linked()
  .map((name) => `- \`${name}\``)
  .join('\n')}

## Permissions

${table(['for', 'Android', 'iOS'], PERMISSIONS)}
`;

checkPermissions();
if (process.argv.includes('--write')) writeFileSync(PAGE, page);
else if (!existsSync(PAGE) || read('docs/native.md') !== page) {
  console.error('docs/native.md says something else than the code: run "npx tsx scripts/nativePage.ts --write"');
  process.exit(1);
}
