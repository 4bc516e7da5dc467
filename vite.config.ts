import { fileURLToPath } from 'node:url';
import babel from '@rolldown/plugin-babel';
import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';

const toolkit = fileURLToPath(new URL('src/host/browser/react-native.ts', import.meta.url));

export default defineConfig(({ mode }) => ({
  cacheDir: process.env.VITE_CACHE ?? 'node_modules/.vite',
  plugins: [
    react(),
    // Only files that hold worklets pay for the second compiler.
    babel({ include: /\/src\/.*\.tsx?$/, plugins: ['react-native-worklets/plugin'] }),
  ],
  resolve: {
    alias: [
      { find: /^react-native$/, replacement: toolkit },
      { find: /^react-native\/.*$/, replacement: toolkit },
    ],
    extensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json'],
  },
  define: {
    __DEV__: JSON.stringify(mode !== 'production'),
    global: 'globalThis',
  },
  optimizeDeps: { exclude: ['@sqlite.org/sqlite-wasm'] },
  build: { outDir: 'dist/web', target: 'es2022' },
  server: { host: '127.0.0.1' },
}));
