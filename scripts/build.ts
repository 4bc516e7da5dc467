/**
 * `npm run build [web|phone]`: builds the browser app, and the bundles of both phones, compiled to bytecode. Beside each
 * stands NOTICES.txt with the licences of everything in it.
 */
import { execFileSync } from 'node:child_process';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { build, type Plugin } from 'vite';
import { refuseNewFeatures } from './engines/builtApp';
import { writeNotices } from './notices';
import { bundleOf, bundlePhone, modulesOf, PLATFORMS } from './phoneBundle';

const COMPILERS: Partial<Record<NodeJS.Platform, string>> = {
  linux: 'linux64-bin/hermesc',
  darwin: 'osx-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
};

const require = createRequire(import.meta.url);
const target = process.argv[2];

/** Notes which files the bundle contains, also those of its workers. */
const modules = new Set<string>();
const noteModules: Plugin = {
  name: 'note-modules',
  moduleParsed: ({ id }) => void modules.add(id),
};

if (target !== 'phone') {
  const plugins = () => [noteModules, refuseNewFeatures()];
  await build({ logLevel: 'warn', plugins: plugins(), worker: { plugins } });
  writeNotices(modules, 'dist/web/NOTICES.txt');
}

if (target !== 'web') {
  const compiler = join(
    dirname(require.resolve('hermes-compiler/package.json')),
    'hermesc',
    COMPILERS[process.platform] ?? '',
  );
  for (const platform of PLATFORMS) {
    bundlePhone(platform);
    const script = bundleOf(platform);
    writeNotices(modulesOf(platform), join(dirname(script), 'NOTICES.txt'));
    execFileSync(compiler, ['-emit-binary', '-O', '-w', '-out', script.replace(/\.js$/, ''), script]);
    console.log(`${platform}: bundled and compiled`);
  }
}
