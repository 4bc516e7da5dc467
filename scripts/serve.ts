/** Serves the browser app and its local community on one port; used by `npm start`. */
import { join } from 'node:path';
import { createServer, type Plugin } from 'vite';
import { createCommunity } from '../server';
import { wordsOf } from '../server/failures';
import { Memory } from '../server/keeping/Memory';
import { hasMediaServer, startMediaServer } from '../server/media/local';
import { MESSAGE_BANNER } from '../server/testPages';
import { installMediaServer } from './packages';

const DEFAULT_PORT = 5173;

/**
 * In a wide window the app is shown in a phone's frame, with the text messages beside it; in a narrow one they appear above it.
 * Development pages fill the window.
 */
const desk: Plugin = {
  name: 'desk',
  transformIndexHtml: (_html, { path }) =>
    path === '/index.html'
      ? [
          {
            tag: 'script',
            children: `if (top === self) {
              if (Math.min(innerWidth, screen.width) > 860) location.replace('/test/desk')
              else ${MESSAGE_BANNER}
            }`,
          },
        ]
      : [],
};

/** Its address, or "here" to install it if necessary and start it. */
async function findMediaServer(setting?: string): Promise<string | undefined> {
  if (setting !== 'here') return setting;
  if (hasMediaServer() || installMediaServer()) return (await startMediaServer()).address;
  throw new Error(
    'The media server could not be installed: it is the system package "janus", and needs Debian and root',
  );
}

const FOLDER = join(import.meta.dirname, '../.community');
const memory = await Memory.open(FOLDER, console.log, process.argv.includes('new')).catch((error) => {
  console.error(`The community in ${FOLDER} can't be opened: ${wordsOf(error)}`);
  process.exit(1);
});
if (!memory) console.log('Another server is using the stored community. This one has a new community, and forgets it.');

/** Created only once, as the dev server restarts when its configuration changes. */
const community = createCommunity({
  isAlive: true,
  log: console.log,
  voices: {
    iceServers: JSON.parse(process.env.VOICE_HELPERS ?? '[]'),
    mediaServer: await findMediaServer(process.env.VOICE_SERVER),
  },
  memory,
});
let ending: Promise<void> | undefined;
const end = (): Promise<void> => {
  ending ??= community.close();
  return ending;
};
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
  process.once(signal, () => void end().finally(() => process.exit()));
}

/** The community handles its own requests, and the dev server all others. */
const servers: Plugin = {
  name: 'servers',
  configureServer({ httpServer, middlewares }) {
    middlewares.use((request, response, next) => community.handle(request, response) || next());
    httpServer?.on('upgrade', (request, socket, head) => community.upgrade(request, socket, head));
  },
  // The dev server handles some signals too, and exits after its own end.
  closeServer: async ({ reason }) => {
    if (reason === 'close') await end();
  },
};

const pages = await createServer({
  // The address stays to be seen.
  clearScreen: false,
  plugins: [desk, servers],
  // A few large files load much faster than separate modules.
  experimental: { bundledDev: true },
  build: {
    rolldownOptions: {
      input: ['index.html', 'src/app/development/gallery/index.html'],
      // Shared modules must run after hot reloading has been set up.
      output: { strictExecutionOrder: true },
    },
  },
  server: { port: Number(process.env.PORT ?? DEFAULT_PORT), cors: false },
});
await pages.listen();
pages.printUrls();
