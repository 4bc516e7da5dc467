/** `npm start`: the app in the browser and its local community, on one port. */
import { createServer } from 'node:http';
import { createServer as createPages, type Plugin } from 'vite';
import { createCommunity } from '../server';

const DEFAULT_PORT = 5173;

/** A window wider than a phone shows the app in a phone's frame; the pages of developers fill it. */
const desk: Plugin = {
  name: 'desk',
  transformIndexHtml: (_html, { path }) =>
    path === '/index.html'
      ? [
          {
            tag: 'script',
            children: "if (top === self && Math.min(innerWidth, screen.width) > 860) location.replace('/test/desk')",
          },
        ]
      : [],
};

const http = createServer();
const community = createCommunity({
  isAlive: true,
  log: console.log,
  voiceHelpers: JSON.parse(process.env.VOICE_HELPERS ?? '[]'),
});
const pages = await createPages({ plugins: [desk], server: { middlewareMode: true, ws: { server: http } } });

http.on('request', (request, response) => {
  if (!community.handle(request, response)) pages.middlewares(request, response);
});
http.on('upgrade', (request, socket, head) => community.upgrade(request, socket, head));

const port = Number(process.env.PORT ?? DEFAULT_PORT);
http.on('error', (error: NodeJS.ErrnoException) => {
  if (error.code !== 'EADDRINUSE') throw error;
  console.log(`Port ${port} is taken; another one is used.`);
  http.listen(0, '127.0.0.1');
});
http.on('listening', () => {
  const address = http.address();
  if (!address || typeof address !== 'object') return;
  console.log(`\n  The app runs at http://localhost:${address.port}\n`);
});
http.listen(port, '127.0.0.1');
