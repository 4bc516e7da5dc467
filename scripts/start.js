/** `npm start`. Its hundreds of modules, compiled each by itself, would take longer to load than the app: they run from one file. */
import { execFileSync } from 'node:child_process';
import { existsSync, rmSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { build } from 'vite';

const ROOT = dirname(import.meta.dirname);
/** Packages are found from there, and two may start at once. */
const folder = join(ROOT, `node_modules/.start-${process.pid}`);

// Drawn at the installation; whoever has cleaned up since gets them back.
if (!existsSync(join(ROOT, 'dist/resources'))) execFileSync('npm', ['run', 'prepare'], { cwd: ROOT, stdio: 'inherit' });

// Else the first thing that is built decides that all is for users.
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
