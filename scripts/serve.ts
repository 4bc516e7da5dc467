/** The app in the browser and its local community, on one port: what `npm start` runs. */
import { createServer, type Plugin } from 'vite';
import { createCommunity } from '../server';
import { hasMediaServer, startMediaServer } from '../server/media/local';
import { installMediaServer } from './packages';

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

/** Its address, or "here": then it is installed, where that is needed, and started. */
async function findMediaServer(setting?: string): Promise<string | undefined> {
  if (setting !== 'here') return setting;
  if (hasMediaServer() || installMediaServer()) return (await startMediaServer()).address;
  throw new Error(
    'The media server could not be installed: it is the system package "janus", and needs Debian and root',
  );
}

/** It outlives a change of the configuration, at which the pages' server starts anew. */
const community = createCommunity({
  isAlive: true,
  log: console.log,
  voices: {
    helpers: JSON.parse(process.env.VOICE_HELPERS ?? '[]'),
    mediaServer: await findMediaServer(process.env.VOICE_SERVER),
  },
});

/** The community answers first; what is for none of its servers is the app's. */
const servers: Plugin = {
  name: 'servers',
  configureServer({ httpServer, middlewares }) {
    middlewares.use((request, response, next) => community.handle(request, response) || next());
    httpServer?.on('upgrade', (request, socket, head) => community.upgrade(request, socket, head));
  },
};

const pages = await createServer({
  plugins: [desk, servers],
  // A few large files come much sooner than each module by itself.
  experimental: { bundledDev: true },
  build: {
    rolldownOptions: {
      input: ['index.html', 'src/app/development/gallery/index.html'],
      // What the pages share waits until a page has set up the renewal of its components.
      output: { strictExecutionOrder: true },
    },
  },
  server: { port: Number(process.env.PORT ?? DEFAULT_PORT), cors: false },
});
await pages.listen();
pages.printUrls();
