import { relative } from 'node:path';
import type { Plugin } from 'vite';
import type { Oldest } from './features';
import { pageOf } from './pages';
import { lateInScripts } from './scripts';
import { lateInStyles } from './styles';

/** "chrome88", as compilers name browsers. */
const browserOf = (name: string): [string, number] => [name.replace(/\d.*/, ''), Number(name.replace(/^\D+/, ''))];

/**
 * Ends a build whose scripts call what the browsers in its configuration lack: the compiler replaces new syntax for them, but
 * no functions. Each worker is a bundle of its own, which has to bring them itself.
 */
export function refuseNewFeatures(): Plugin {
  let oldest: Oldest = {};
  return {
    name: 'refuse-new-features',
    configResolved({ build: { target } }) {
      oldest = Object.fromEntries([target || []].flat().map(browserOf));
    },
    generateBundle: {
      order: 'post',
      handler(_options, bundle) {
        const files = Object.values(bundle);
        const modules = files.flatMap((file) => (file.type === 'chunk' ? Object.entries(file.modules) : []));
        const scripts = modules.flatMap(([id, { code }]) => (code ? { file: relative('.', id), text: code } : []));
        const styles = files.flatMap((file) =>
          file.fileName.endsWith('.html') && file.type === 'asset'
            ? pageOf(file.fileName, String(file.source)).styles
            : [],
        );
        const late = [...lateInScripts(oldest, scripts), ...styles.flatMap((style) => lateInStyles(oldest, style))];
        if (late.length) this.error(`Some browsers lack what the app uses:\n${late.join('\n')}`);
      },
    },
  };
}
