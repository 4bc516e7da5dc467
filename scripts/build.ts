/** `npm run build [web|phone]`: the browser build, and the bundles of both phones compiled to the bytecode that they run. */
import { execFileSync } from 'node:child_process';
import { mkdirSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { build } from 'vite';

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
  for (const platform of ['android', 'ios']) {
    const folder = join('dist', platform);
    const script = join(folder, 'main.jsbundle.js');
    mkdirSync(folder, { recursive: true });
    execFileSync(
      process.execPath,
      [
        require.resolve('react-native/cli.js'),
        'bundle',
        ...['--config', 'metro.config.cjs', '--entry-file', 'index.js', '--platform', platform, '--dev', 'false'],
        ...['--minify', 'false', '--bundle-output', script, '--assets-dest', folder],
      ],
      { stdio: ['ignore', 'ignore', 'inherit'] },
    );
    execFileSync(compiler, ['-emit-binary', '-O', '-w', '-out', join(folder, 'main.jsbundle'), script]);
    console.log(`${platform}: bundled and compiled`);
  }
}
