/**
 * Draws the app's own pictures, animations and sounds into dist/resources, each under the checksum of its content, and
 * writes the manifests through which the app finds them. Nothing is drawn again while the recipes stay as they are.
 */
import { fork } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join, relative } from 'node:path';
import { ICONS } from './catalogue/icons';
import { allJobs, fileOf, type Job } from './jobs';
import { drawIcon } from './recipes/icons';

const ROOT = join(import.meta.dirname, '..');
const FOLDER = join(ROOT, 'dist/resources');
const STAMP = join(FOLDER, 'recipes.sha256');
const MANIFEST = join(ROOT, 'src/data/generated/pictures.ts');
const ICON_TABLE = join(ROOT, 'src/data/generated/icons.ts');

type Drawn = Job & { checksum: string; width: number; height: number };

/** Comments and empty lines don't change a picture. */
const WITHOUT_EFFECT = /^\s*(?:(?:\/\/|\/?\*).*)?\n/gm;

function recipesHash(): string {
  const hash = createHash('sha256').update(readFileSync(join(ROOT, 'package-lock.json')));
  for (const folder of [import.meta.dirname, join(ROOT, 'src/data/config')]) {
    for (const file of readdirSync(folder, { recursive: true, encoding: 'utf8' }).sort()) {
      if (!/(?<!\.test)\.ts$/.test(file) || join(folder, file) === import.meta.filename) continue;
      hash.update(file).update(readFileSync(join(folder, file), 'utf8').replace(WITHOUT_EFFECT, ''));
    }
  }
  return hash.digest('hex');
}

function drawAll(jobs: Job[]): Promise<Drawn[]> {
  const count = Math.min(availableParallelism(), 8);
  const shares = Array.from({ length: count }, (_, share) => jobs.filter((_job, index) => index % count === share));
  const workers = shares.map(
    (share) =>
      new Promise<Drawn[]>((done, fail) => {
        const worker = fork(join(import.meta.dirname, 'worker.ts'), { execArgv: ['--import', 'tsx'] });
        worker.on('message', (drawn: Drawn[]) => done(drawn));
        worker.on('exit', (code) => code && fail(new Error('A picture could not be drawn')));
        worker.send({ jobs: share, folder: FOLDER });
      }),
  );
  return Promise.all(workers).then((results) => results.flat());
}

/** Old files go last: a server that runs meanwhile still finds what it shows. */
function removeOthers(drawn: Drawn[]): void {
  const kept = new Set(drawn.map(fileOf));
  for (const file of readdirSync(FOLDER, { recursive: true, encoding: 'utf8', withFileTypes: true })) {
    const path = join(file.parentPath, file.name);
    if (file.isFile() && path !== STAMP && !kept.has(relative(FOLDER, path))) rmSync(path);
  }
}

function manifests(jobs: Job[], drawn: Drawn[]): string {
  const found = new Map(drawn.map((item) => [`${item.group}/${item.key}`, item]));
  const groups = new Map<string, string[]>();
  for (const { group, key } of jobs) {
    const item = found.get(`${group}/${key}`)!;
    const entry = group === 'ui' ? `['${item.checksum}', ${item.width}, ${item.height}]` : `'${item.checksum}'`;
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

const hash = recipesHash();
const last = existsSync(STAMP) && existsSync(MANIFEST) ? readFileSync(STAMP, 'utf8') : '';
if (last !== hash) {
  const jobs = allJobs();
  const drawn = await drawAll(jobs);
  removeOthers(drawn);
  mkdirSync(join(MANIFEST, '..'), { recursive: true });
  writeFileSync(MANIFEST, manifests(jobs, drawn));
  const icons = Object.fromEntries(ICONS.map((name) => [name, drawIcon(name)]));
  writeFileSync(
    ICON_TABLE,
    `/** Written by art/generate.ts: the icons of the app as SVG markup. */\nexport const ICON_MARKUP = ${JSON.stringify(icons, null, 2)} as const;\n`,
  );
  writeFileSync(STAMP, hash);
  console.log(`${drawn.length} pictures, animations and sounds drawn`);
}
