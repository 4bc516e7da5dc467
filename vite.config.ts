import { fileURLToPath } from 'node:url';
import babel, { defineRolldownBabelPreset } from '@rolldown/plugin-babel';
import react from '@vitejs/plugin-react';
import { defineConfig, type Plugin } from 'vite';

const extensions = ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json'];
const toolkit = fileURLToPath(new URL('src/host/browser/react-native.ts', import.meta.url));

const LATER_DOORS = fileURLToPath(new URL('src/app/laterDoors.ts', import.meta.url));

const PRELOAD = /\s*<link rel="modulepreload" crossorigin href="([^"]+)">/g;
const ENTRY = /<script type="module"/;

type ModuleInfoOf = (file: string) => { importedIds: readonly string[] } | null;
let behindLogin: Set<string> | undefined;
/** What stands behind the login comes in one file; shared with single pages, it would come in eighty. */
function comesWithFeatures(file: string, infoOf: ModuleInfoOf): boolean {
  if (!behindLogin) {
    behindLogin = new Set([LATER_DOORS]);
    for (const found of behindLogin) for (const next of infoOf(found)?.importedIds ?? []) behindLogin.add(next);
  }
  return behindLogin.has(file);
}

/** Each file of the first page runs as soon as it is here, while the next is still compiled; preloaded, all wait for the last. */
const runAsTheyCome: Plugin = {
  name: 'run-as-they-come',
  apply: 'build',
  // Three files: browsers load and compile them side by side. Only what they use comes with them, as the package.json says
  // which modules do something by themselves when they are loaded.
  config: () => ({
    build: {
      rolldownOptions: {
        output: {
          codeSplitting: {
            groups: [
              { name: 'toolkit', tags: ['$initial'], test: /node_modules/ },
              { name: 'base', tags: ['$initial'], test: /src.(host|framework|data|model|ui)/ },
              { name: 'app', tags: ['$initial'] },
              {
                name: (file, build) =>
                  comesWithFeatures(file, (each) => build.getModuleInfo(each)) ? 'features' : null,
              },
            ],
          },
        },
      },
    },
  }),
  transformIndexHtml: {
    order: 'post',
    handler(html) {
      const files = [...html.matchAll(PRELOAD)].map(
        ([, file]) => `<script type="module" crossorigin src="${file}"></script>`,
      );
      return html.replace(PRELOAD, '').replace(ENTRY, (entry) => `${files.join('\n    ')}\n    ${entry}`);
    },
  },
};

/** Only files of ours that may hold worklets pay for the second compiler; a dev server's bundled packages are huge. */
const worklets = defineRolldownBabelPreset({
  preset: () => ({ plugins: ['react-native-worklets/plugin'] }),
  rolldown: { filter: { code: /'worklet'|'react-native-(reanimated|gesture-handler|worklets)'/ } },
});

export default defineConfig(({ mode }) => ({
  cacheDir: process.env.VITE_CACHE ?? 'node_modules/.vite',
  plugins: [react(), runAsTheyCome, babel({ include: /\/src\/.*\.tsx?$/, presets: [worklets] })],
  resolve: {
    alias: [
      { find: /^react-native$/, replacement: toolkit },
      { find: /^react-native\/.*$/, replacement: toolkit },
    ],
    extensions,
  },
  define: {
    __DEV__: JSON.stringify(mode !== 'production'),
    global: 'globalThis',
  },
  // Packages are bundled ahead with the browser's files too, or the phone's come in.
  optimizeDeps: { exclude: ['@sqlite.org/sqlite-wasm'], rolldownOptions: { resolve: { extensions } } },
  build: {
    outDir: 'dist/web',
    // src/host/browser/olderBrowsers.ts brings the functions that these lack.
    target: ['chrome88', 'safari16'],
    // A slow machine is no fault of the project.
    rolldownOptions: { checks: { bundlerTimings: false } },
  },
  server: { host: '127.0.0.1' },
}));
