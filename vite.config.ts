import { fileURLToPath } from 'node:url';
import babel from '@rolldown/plugin-babel';
import react from '@vitejs/plugin-react';
import { defineConfig, type Plugin } from 'vite';

const extensions = ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json'];
const toolkit = fileURLToPath(new URL('src/host/browser/react-native.ts', import.meta.url));

const PRELOAD = /\s*<link rel="modulepreload" crossorigin href="([^"]+)">/g;
const ENTRY = /<script type="module"/;

/** Each file of the first page runs as soon as it is here, while the next is still compiled; preloaded, all wait for the last. */
const runAsTheyCome: Plugin = {
  name: 'run-as-they-come',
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

export default defineConfig(({ mode }) => ({
  cacheDir: process.env.VITE_CACHE ?? 'node_modules/.vite',
  plugins: [
    react(),
    runAsTheyCome,
    // Only files that hold worklets pay for the second compiler.
    babel({ include: /\/src\/.*\.tsx?$/, plugins: ['react-native-worklets/plugin'] }),
  ],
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
    target: 'es2022',
    rolldownOptions: {
      output: {
        // Three files of about the same size: browsers load and compile them side by side.
        codeSplitting: {
          groups: [
            { name: 'toolkit', tags: ['$initial'], test: /node_modules/ },
            { name: 'base', tags: ['$initial'], test: /src.(host|framework|data|model|ui)/ },
            { name: 'app', tags: ['$initial'] },
          ],
        },
      },
    },
  },
  server: { host: '127.0.0.1' },
}));
