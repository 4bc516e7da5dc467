/** `npm run build [web|phone]`: builds the browser app, and the bundles of both phones, compiled to bytecode. */
import { execFileSync } from 'node:child_process';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { build } from 'vite';
import { bundleOf, bundlePhone, PLATFORMS } from './phoneBundle';

const COMPILERS: Partial<Record<NodeJS.Platform, string>> = {
  linux: 'linux64-bin/hermesc',
  darwin: 'osx-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
};

const require = createRequire(import.meta.url);
const target = process.argv[2];

if (target !== 'phone') await build({ logLevel: 'warn' });

if (target !== 'web') {
  const compiler = join(
    dirname(require.resolve('hermes-compiler/package.json')),
    'hermesc',
    COMPILERS[process.platform] ?? '',
  );
  for (const platform of PLATFORMS) {
    bundlePhone(platform);
    const script = bundleOf(platform);
    execFileSync(compiler, ['-emit-binary', '-O', '-w', '-out', script.replace(/\.js$/, ''), script]);
    console.log(`${platform}: bundled and compiled`);
  }
}
