/*
 * Serves a single entry module in a page of its own. One HTTP server on a free loopback port
 * answers `/` with a bare HTML shell, offers other requests to the community first and leaves the
 * rest to Vite, which transforms modules on demand. WebSocket upgrades go straight to the
 * community.
 */
import { mkdtempSync } from 'node:fs';
import { rm } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createServer as createPages } from 'vite';
import { createCommunity } from '../../server';

/**
 * The order counts: while dependencies are bundled, `./view` resolves to `view.web.js` even if
 * `view.js` lies beside it.
 */
const BROWSER_FIRST = ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json'];
const PAGE = (entry: string) => `<!doctype html><meta name="viewport" content="width=device-width">
<style>html, body, #root { height: 100%; margin: 0 } body { overflow: hidden } #root { display: flex; flex-direction: column }</style>
<div id="root"></div><script>globalThis.global = globalThis; globalThis.__DEV__ = false</script><script type="module" src="/${entry}"></script>`;

/** Serves one module of the app as a separate page, with a community on the same port. */
export async function openDesk(entry: string, options?: Parameters<typeof createCommunity>[0]) {
  const cacheDir = mkdtempSync(join(tmpdir(), 'desk-'));
  // In middleware mode Vite opens no port of its own, and without `hmr` and `ws` the upgrades are
  // left to the community.
  const pages = await createPages({
    cacheDir,
    logLevel: 'error',
    optimizeDeps: { entries: [entry], rolldownOptions: { resolve: { extensions: BROWSER_FIRST } } },
    server: { middlewareMode: true, hmr: false, ws: false },
  });
  const community = createCommunity(options);
  const http = createServer((request, response) => {
    if (request.url === '/') return void response.setHeader('content-type', 'text/html').end(PAGE(entry));
    // A falsy result means that the community hasn't taken the request.
    if (!community.handle(request, response)) pages.middlewares(request, response);
  });
  http.on('upgrade', (request, socket, head) => community.upgrade(request, socket, head));
  await new Promise<void>((ready) => http.listen(0, '127.0.0.1', ready));
  return {
    community,
    url: `http://localhost:${(http.address() as AddressInfo).port}/`,
    async close() {
      // Requests still open would keep the server from ending.
      http.closeAllConnections();
      http.close();
      await Promise.all([pages.close(), community.close()]);
      // The dev server may still be writing files; only the asynchronous version retries.
      await rm(cacheDir, { recursive: true, force: true, maxRetries: 5 });
    },
  };
}
