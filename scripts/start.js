/**
 * `npm start`. Bundles the server into a single file first, since compiling its hundreds of modules separately would
 * take longer than loading the app.
 */
import { execFileSync } from 'node:child_process';
import { existsSync, rmSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { build } from 'vite';

const ROOT = dirname(import.meta.dirname);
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
