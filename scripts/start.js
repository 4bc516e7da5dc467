/**
 * `npm start`. Bundles the server into a single file first, since compiling its hundreds of modules separately would
 * take longer than loading the app.
 */
import { execFileSync } from 'node:child_process';
import { existsSync, readFileSync, rmSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { pathToFileURL } from 'node:url';

const ROOT = dirname(import.meta.dirname);

/** Whether "npm ci" has run since the last update. Other package managers leave no list. */
function isInstalled() {
  const packagesIn = (file) => JSON.parse(readFileSync(join(ROOT, file), 'utf8')).packages;
  const list = 'node_modules/.package-lock.json';
  if (!existsSync(join(ROOT, list))) return existsSync(join(ROOT, 'node_modules/vite'));
  const installed = packagesIn(list);
  const isThere = ([path, { version, optional }]) => !path || optional || installed[path]?.version === version;
  return Object.entries(packagesIn('package-lock.json')).every(isThere);
}
if (!isInstalled()) {
  console.error('This version needs other packages than those that are installed: run "npm ci" first.');
  process.exit(1);
}
const { build } = await import('vite');

/** Inside node_modules, so that packages are found; with the process id, as two may start at once. */
const folder = join(ROOT, `node_modules/.start-${process.pid}`);

// Drawn during the installation; restored here if they were deleted.
if (!existsSync(join(ROOT, 'dist/resources'))) execFileSync('npm', ['run', 'prepare'], { cwd: ROOT, stdio: 'inherit' });

// Otherwise the first build would set the mode to production.
process.env.NODE_ENV ??= 'development';
const ownFolders = {
  name: 'own-folders',
  transform: {
    filter: { code: 'import.meta.dirname' },
    handler: (code, id) => code.replaceAll('import.meta.dirname', JSON.stringify(dirname(id))),
  },
};
try {
  await build({
    ...{ root: ROOT, configFile: false, publicDir: false, logLevel: 'error', plugins: [ownFolders] },
    build: { ssr: 'scripts/serve.ts', outDir: folder, minify: false },
  });
  await import(pathToFileURL(join(folder, 'serve.js')).href);
} finally {
  rmSync(folder, { recursive: true, force: true });
}
