import { execFileSync } from 'node:child_process';
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, statSync, utimesSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';

const ROOT = join(import.meta.dirname, '..');
const require = createRequire(import.meta.url);

export type Platform = 'android' | 'ios';
export const PLATFORMS: readonly Platform[] = ['android', 'ios'];
export const bundleOf = (platform: Platform): string => join(ROOT, 'dist', platform, 'main.jsbundle.js');

const mapOf = (platform: Platform): string => `${bundleOf(platform)}.map`;
/** The files in a bundle. */
export const modulesOf = (platform: Platform): string[] =>
  (JSON.parse(readFileSync(mapOf(platform), 'utf8')) as { sources: string[] }).sources;

/** Bundles the app's code for one platform, before it is compiled to bytecode. */
export function bundlePhone(platform: Platform): void {
  const folder = join(ROOT, 'dist', platform);
  mkdirSync(folder, { recursive: true });
  const start = new Date();
  // Another run may read the old bundle, or write a new one at the same time.
  const written = `${bundleOf(platform)}.${process.pid}`;
  execFileSync(
    process.execPath,
    [
      require.resolve('react-native/cli.js'),
      'bundle',
      '--config',
      'metro.config.cjs',
      '--entry-file',
      'index.js',
      '--platform',
      platform,
      '--dev',
      'false',
      '--minify',
      'false',
      '--bundle-output',
      written,
      '--sourcemap-output',
      mapOf(platform),
      '--assets-dest',
      folder,
    ],
    { cwd: ROOT, stdio: ['ignore', 'ignore', 'inherit'] },
  );
  // Whatever has changed meanwhile belongs into the next one.
  utimesSync(written, start, start);
  renameSync(written, bundleOf(platform));
}

/** Bundles it only if the code has changed. */
export function refreshBundle(platform: Platform): void {
  const bundle = bundleOf(platform);
  const packed = existsSync(bundle) ? statSync(bundle).mtimeMs : 0;
  const files = readdirSync(join(ROOT, 'src'), { recursive: true, encoding: 'utf8' });
  const isOld = files.some((file) => statSync(join(ROOT, 'src', file)).mtimeMs > packed);
  if (isOld) bundlePhone(platform);
}
