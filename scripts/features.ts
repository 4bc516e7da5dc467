/**
 * What features read of each other from `G` never leads back to the reader, so each can be understood with only those that
 * it reads. `npx tsx scripts/features.ts chat` lists them for the chat, and who reads it.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { basename, join, relative } from 'node:path';
import { home, moduleFile, publishedBy, ROOT, sources } from './sources';

/** What `model` and `ui` still read of features; the list may only get shorter. */
const READ_FROM_ABOVE = new Set([
  'chatMgr0',
  'CheckRealNameAuthentication',
  'imInfoCtrl',
  'StickerEventManager',
  'StickerManagerColumn',
  'StickerManagerSmall',
  'StickerModal',
  'VoiceManager',
]);

interface Read {
  /** A feature, or nothing for a layer above all of them. */
  reader: string;
  owner: string;
  name: string;
  file: string;
}

/** The keys of a table that a door exports. */
function tableOf(door: string, table: string): string[] {
  const [, keys = ''] =
    new RegExp(`^export const ${table} = \\{([^}]*)\\}`, 'm').exec(readFileSync(door, 'utf8')) ?? [];
  return [...keys.replace(/\/\/.*/g, '').matchAll(/(\w+)(?::[^,]*)?,?/g)].map(([, name = '']) => name);
}
/** The feature behind each name in `G`, but for entrances: like the names of screens, these are for everybody. */
function ownersOfNames(): Map<string, string> {
  const doors = readdirSync(join(ROOT, 'src/features')).flatMap((feature) => {
    const door = moduleFile(join(ROOT, 'src/features', feature));
    return door ? [{ feature, door }] : [];
  });
  return new Map(
    doors.flatMap(({ feature, door }) => {
      const entrances = tableOf(door, 'entrances');
      const names = [...publishedBy(door), ...tableOf(door, 'members')];
      return names.flatMap((name) => (entrances.includes(name) ? [] : [[name, feature]]));
    }),
  );
}

/** The names that a file reads from `G`, each as often as it does. */
function namesReadIn(file: string): string[] {
  const text = readFileSync(file, 'utf8').replace(/\/\*[\s\S]*?\*\/|\/\/.*/g, '');
  const named = [...text.matchAll(/(?<!')\bG\.(\w+)/g)].map(([, name = '']) => name);
  const taken = [...text.matchAll(/\{([^{}]*)\} = G;/g)].flatMap(
    ([, list = '']) => list.match(/\w+(?=\s*(?:[,:]|$))/g) ?? [],
  );
  return [...named, ...taken];
}

function readsOfFeatures(): Read[] {
  const owners = ownersOfNames();
  return ['model', 'ui', 'features']
    .flatMap((layer) => sources(join(ROOT, 'src', layer)))
    .filter((file) => basename(file) !== 'testing.ts')
    .flatMap((file) => {
      const reader = home(file).feature;
      return namesReadIn(file).flatMap((name) => {
        const owner = owners.get(name);
        return owner && owner !== reader ? [{ reader, owner, name, file: relative(ROOT, file) }] : [];
      });
    });
}

/** The reads of each pair of reader and owner, the fewest first. */
function inPairs(reads: readonly Read[]): Read[][] {
  const pairs = new Map<string, Read[]>();
  for (const read of reads) {
    const pair = `${read.reader} ${read.owner}`;
    pairs.set(pair, [...(pairs.get(pair) ?? []), read]);
  }
  return [...pairs.values()].sort((one, other) => one.length - other.length);
}

/** The shortest way from one feature to another along what each reads, both included. */
function wayBetween(from: string, to: string, reads: readonly Read[]): readonly string[] | undefined {
  const ways = [[from]];
  const seen = new Set([from]);
  for (const way of ways) {
    for (const { reader, owner } of reads) {
      if (reader !== way.at(-1) || seen.has(owner)) continue;
      if (owner === to) return [...way, owner];
      seen.add(owner);
      ways.push([...way, owner]);
    }
  }
  return undefined;
}

/** Of each circle the side with the fewest reads, which is the easiest to undo; and new reads by the layers above. */
export function readsThatLeadBack(): string[] {
  const offences: string[] = [];
  let reads = readsOfFeatures();
  for (const { reader, owner, name, file } of reads) {
    if (reader || READ_FROM_ABOVE.has(name)) continue;
    offences.push(
      `${file} reads G.${name}: "${owner}" stands below in the table; move what is needed up to the reader`,
    );
  }
  for (const pair of inPairs(reads)) {
    const [{ reader = '', owner = '' } = {}] = pair;
    const back = reader && wayBetween(owner, reader, reads);
    if (!back) continue;
    const circle = [reader, ...back].join(' > ');
    for (const { name, file } of pair) offences.push(`${file} reads G.${name}, which closes a circle: ${circle}`);
    reads = reads.filter((read) => !pair.includes(read));
  }
  return offences;
}

function describe(feature: string): void {
  const list = (title: string, reads: readonly Read[], side: 'owner' | 'reader') => {
    console.log(title);
    for (const pair of inPairs(reads).reverse()) {
      const names = new Set(pair.map(({ name }) => name));
      console.log(`  ${pair[0]?.[side] || 'model and ui'}: ${[...names].join(', ')}`);
    }
  };
  const reads = readsOfFeatures();
  list(
    `${feature} reads`,
    reads.filter(({ reader }) => reader === feature),
    'owner',
  );
  list(
    'It is read by',
    reads.filter(({ owner }) => owner === feature),
    'reader',
  );
}
const [, script, feature] = process.argv;
if (script === import.meta.filename && feature) describe(feature);
