import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { build } from 'vite';

/**
 * The journeys run against a production build of the browser app, in a folder of this run alone: another build at the
 * same time must not take the pages away.
 */
export default async function setup(): Promise<() => void> {
  if (process.env.KEEP_BUILD) return () => {};
  mkdirSync('dist', { recursive: true });
  const outDir = mkdtempSync('dist/e2e-');
  process.env.BUILT_PAGES = outDir;
  // The test runner's own mode would leave out every animation.
  process.env.NODE_ENV = 'production';
  await build({ logLevel: 'error', build: { outDir } });
  return () => rmSync(outDir, { recursive: true, force: true });
}
