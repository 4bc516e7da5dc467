import { join } from 'node:path';
import { build, type Plugin } from 'vite';

interface BuiltPage {
  outDir: string;
  /** The folder with its `index.html`. */
  root: string;
  /** Visible when the page can be used. */
  text: string;
}
export const APP: BuiltPage = { outDir: 'dist/bench/app', root: '.', text: 'Log in' };
/** A minimal app with the same toolkit, for comparison. */
export const BARE: BuiltPage = { outDir: 'dist/bench/page', root: 'scripts/bench/page', text: 'ready' };

export async function buildPages(pluginsOf: (page: BuiltPage) => Plugin[] = () => []): Promise<void> {
  for (const page of [APP, BARE]) {
    await build({
      configFile: 'vite.config.ts',
      root: page.root,
      logLevel: 'error',
      plugins: pluginsOf(page),
      build: { outDir: join(import.meta.dirname, '../../..', page.outDir), emptyOutDir: true },
    });
  }
}
export const median = (times: readonly number[]): number => [...times].sort((a, b) => a - b)[times.length >> 1] ?? 0;
