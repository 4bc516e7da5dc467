import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { build } from 'vite';

/** Builds the browser app for production into a folder of this run, so that a parallel build can't delete the pages. */
export default async function setup(): Promise<() => void> {
  if (process.env.KEEP_BUILD) return () => {};
  mkdirSync('dist', { recursive: true });
  const outDir = mkdtempSync('dist/e2e-');
  process.env.BUILT_PAGES = outDir;
  // The test runner's own mode would disable all animations.
  process.env.NODE_ENV = 'production';
  await build({ logLevel: 'error', build: { outDir } });
  return () => rmSync(outDir, { recursive: true, force: true });
}
