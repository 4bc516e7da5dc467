/**
 * Draws the app's own pictures, animations and sounds into dist/resources, each under the checksum of its content, and
 * writes the manifests through which the app finds them. Only what looks different from the last time is drawn again.
 */
import { fork } from 'node:child_process';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join, relative } from 'node:path';
import { ICONS } from './catalogue/icons';
import { allJobs, drawingOf, fileOf, type Job } from './jobs';
import { drawIcon } from './recipes/icons';
import { hashOf } from './render';

const ROOT = join(import.meta.dirname, '..');
const FOLDER = join(ROOT, 'dist/resources');
const GENERATED = join(ROOT, 'src/data/generated');
/** For each picture what it was drawn from, and the checksum of its file. */
const LAST = join(GENERATED, 'drawn.json');

/** What makes files of drawings: other ones could make other files. */
const TOOLS = ['encode', 'render', 'sound'].map((name) => join(import.meta.dirname, `${name}.ts`));
const PACKAGES = ['@resvg/resvg-js', '@napi-rs/canvas', 'gifenc', 'jpeg-js'];
/** Comments and empty lines don't change a picture. */
const WITHOUT_EFFECT = /^\s*(?:(?:\/\/|\/?\*).*)?\n/gm;

function toolsHash(): string {
  const versions = PACKAGES.map(
    (name) => JSON.parse(readFileSync(join(ROOT, 'node_modules', name, 'package.json'), 'utf8')).version,
  );
  return hashOf([...versions, ...TOOLS.map((file) => readFileSync(file, 'utf8').replace(WITHOUT_EFFECT, ''))].join());
}

interface Planned extends Job {
  width: number;
  height: number;
  /** Changes with what the file will contain. */
  mark: string;
}
interface Drawn extends Planned {
  checksum: string;
}

function plan(): Planned[] {
  const tools = toolsHash();
  return allJobs().map((job) => {
    const drawing = drawingOf(job);
    const { width, height } = drawing;
    return { ...job, width, height, mark: hashOf(tools + JSON.stringify(drawing)) };
  });
}

type Last = Record<string, readonly [mark: string, checksum: string]>;
const nameOf = ({ group, key }: Job): string => `${group}/${key}`;

/** The checksums of the files by the names of their pictures. */
async function draw(jobs: Job[]): Promise<Map<string, string>> {
  const count = Math.min(availableParallelism(), 8, jobs.length);
  const shares = Array.from({ length: count }, (_, share) => jobs.filter((_job, index) => index % count === share));
  const results = shares.map(
    (share) =>
      new Promise<[string, string][]>((done, fail) => {
        const worker = fork(join(import.meta.dirname, 'worker.ts'), { execArgv: ['--import', 'tsx'] });
        worker.on('message', (sums: string[]) => done(sums.map((sum, index) => [nameOf(share[index]!), sum])));
        worker.on('exit', (code) => code && fail(new Error('A picture could not be drawn')));
        worker.send({ jobs: share, folder: FOLDER });
      }),
  );
  return new Map((await Promise.all(results)).flat());
}

/** Old files go last: a server that runs meanwhile still finds what it shows. */
function removeOthers(drawn: Drawn[]): void {
  const kept = new Set(drawn.map(fileOf));
  for (const file of readdirSync(FOLDER, { recursive: true, encoding: 'utf8', withFileTypes: true })) {
    const path = join(file.parentPath, file.name);
    if (file.isFile() && !kept.has(relative(FOLDER, path))) rmSync(path);
  }
}

function manifests(drawn: Drawn[]): string {
  const groups = new Map<string, string[]>();
  for (const { group, key, checksum, width, height } of drawn) {
    const entry = group === 'ui' ? `['${checksum}', ${width}, ${height}]` : `'${checksum}'`;
    groups.set(group, [...(groups.get(group) ?? []), `    '${key}': ${entry},`]);
  }
  const written = (names: string[]) =>
    names.map((name) => `  '${name}': {\n${groups.get(name)!.join('\n')}\n  },`).join('\n');
  return `/** Written by art/generate.ts: pictures by group and key, as [checksum, width, height] or the checksum alone. */
export const UI_MANIFEST = {
${written(['ui'])}
} as const satisfies Record<string, Record<string, readonly [string, number, number]>>;

export const DYNAMIC_MANIFEST: Record<string, Record<string, string>> = {
${written([...groups.keys()].filter((name) => name !== 'ui'))}
};
`;
}

/** Files that stay as they are keep their time, so that nothing is built again for them. */
function write(name: string, text: string): void {
  const file = join(GENERATED, name);
  if (!existsSync(file) || readFileSync(file, 'utf8') !== text) writeFileSync(file, text);
}

const last: Last = existsSync(LAST) ? JSON.parse(readFileSync(LAST, 'utf8')) : {};
const planned = plan();
const isThere = (each: Planned): boolean => {
  const [mark, checksum = ''] = last[nameOf(each)] ?? [];
  return mark === each.mark && existsSync(join(FOLDER, fileOf({ ...each, checksum })));
};
const changed = await draw(planned.filter((each) => !isThere(each)));
const drawn = planned.map((each) => ({ ...each, checksum: changed.get(nameOf(each)) ?? last[nameOf(each)]![1] }));

mkdirSync(GENERATED, { recursive: true });
write('pictures.ts', manifests(drawn));
const icons = Object.fromEntries(ICONS.map((name) => [name, drawIcon(name)]));
write(
  'icons.ts',
  `/** Written by art/generate.ts: the icons of the app as SVG markup. */\nexport const ICON_MARKUP = ${JSON.stringify(icons, null, 2)} as const;\n`,
);
write(
  'drawn.json',
  JSON.stringify(Object.fromEntries(drawn.map((each) => [nameOf(each), [each.mark, each.checksum]]))),
);
removeOthers(drawn);
if (changed.size) console.log(`${changed.size} pictures, animations and sounds drawn`);
