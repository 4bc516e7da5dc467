/** `npm start`: the app in the browser and its local community, on one port. */
import { createServer } from 'node:http';
import { createServer as createPages } from 'vite';
import { createCommunity } from '../server';

const DEFAULT_PORT = 5173;

const http = createServer();
const community = createCommunity({ log: console.log });
const pages = await createPages({ server: { middlewareMode: true, hmr: { server: http } } });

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
  const url = `http://localhost:${address.port}`;
  console.log(`\n  The app and its phone's text messages: ${url}/test/desk\n  The app alone: ${url}\n`);
});
http.listen(port, '127.0.0.1');
