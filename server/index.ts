import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Duplex } from 'node:stream';
import { WebSocketServer } from 'ws';
import { Album } from './album/Album';
import { type Person, World } from './community/world';
import { onFailure, wordsOf } from './failures';
import { serveFile, serveRecording, serveResource, storeFile } from './files';
import { BadRequest, send, sendJson } from './http';
import type { Memory } from './keeping/Memory';
import { servePage } from './pages';
import { placesAround } from './places';
import { RequestHandler } from './RequestHandler';
import type { Role } from './router';
import { type ActionName, perform, simulate } from './simulation';
import { receive } from './sockets/connection';
import { InstantMessages } from './sockets/im';
import { Notices } from './sockets/notices';
import { type VoiceServers, Voices } from './sockets/voices';
import { serveTest } from './testRoutes';

type Acquainted = { readonly accounts: Map<number, Person>; readonly guide: Person } & World;

interface CommunityOptions {
  /** Makes unknown paths fail, so that tests detect missing replies. */
  strict?: boolean;
  log?: (line: string) => void;
  /** Simulated users act by themselves; journeys trigger single actions with `act` instead. */
  isAlive?: boolean;
  voices?: VoiceServers;
  /** Stores the community; without it everything is forgotten at the end. */
  memory?: Memory;
}

const REVIEW_MS = 8000;
/** In bytes; twice as much as the longest message that a phone sends. */
const LARGEST_FRAME = 256 * 1024;

/** Pictures and videos of private chats, under names that can't be guessed. */
const PRIVATE_FILES = ['', '/show'].map((end) => `/community/filePrivate/aliyun/fileDownLoad${end}`);

/** Servers whose files say nothing about what has just happened. */
const OF_FILES = ['files', 'voices', 'resource'];

/** `path` is the part after the name of the server. */
type Serve = (path: string, url: URL, request: IncomingMessage, response: ServerResponse) => unknown;

/** The app's whole back end on one machine: all servers share a port and are distinguished by path. */
export function createCommunity(options: CommunityOptions = {}) {
  const { strict = false, isAlive = false, log = () => {}, memory } = options;
  const world = memory?.world ?? new World();
  const requests = new RequestHandler(world, log, strict);
  const album = new Album();
  const notices = new Notices(world);
  const im = new InstantMessages(world);
  const voices = new Voices(world, options.voices);
  const sockets = new WebSocketServer({ noServer: true, maxPayload: LARGEST_FRAME });
  const rest = isAlive ? simulate(world) : () => {};
  if (isAlive) world.reviewMs = REVIEW_MS;
  const forget = onFailure(log);

  /** Files and everything else that needs no login: the phone's album and the places nearby. */
  const serveFiles: Serve = (path, url, request, response) => {
    if (path === '/store') return storeFile(url, request, response, world.uploads);
    if (path === '/places') return sendJson(response, placesAround(url.searchParams));
    // The app's own pictures, such as the dividers of long posts, which are stored without a host.
    if (path.startsWith('/resource/')) return serveResource(path, response, log);
    if (path.startsWith('/album/')) return album.serve(path.slice('/album'.length), url, request, response);
    return serveFile(path, url.searchParams, response, world);
  };
  const serveCommunity: Serve = (path, url, request, response) => {
    if (!PRIVATE_FILES.includes(path)) return requests.answer('community', path, url, request, response);
    return serveFile(url.searchParams.get('fileUrl') ?? '', url.searchParams, response, world);
  };
  /** The servers by the first part of their paths. */
  const servers = new Map(
    Object.entries<Serve>({
      community: serveCommunity,
      account: (path, url, request, response) => requests.answer('account', path, url, request, response),
      sdk: (path, url, request, response) => requests.answer('sdk', path, url, request, response),
      files: serveFiles,
      voices: (path, _url, _request, response) => serveRecording(path, response),
      resource: (_path, url, _request, response) => serveResource(url.pathname, response, log),
      pages: (_path, url, request, response) => servePage(url, request, response, world),
      test: (path, url, request, response) => serveTest(path, url.searchParams, request, response, { world, notices }),
    }),
  );
  /** An invalid request or an error in one server must not crash the others. */
  async function serve(server: Serve, path: string, url: URL, request: IncomingMessage, response: ServerResponse) {
    try {
      await server(path, url, request, response);
    } catch (error) {
      log(`${url.pathname} failed: ${wordsOf(error)}`);
      const isTheirs = error instanceof BadRequest || error instanceof URIError;
      send(response, isTheirs ? 400 : 500, 'text/plain', isTheirs ? error.message : 'The server failed');
    }
  }

  return {
    /** Journeys and tests also know everybody's profile. */
    world: world as Acquainted,
    album,
    ignoredFields: requests.ignoredFields,
    notices,
    im,
    voices,
    act: (action: ActionName): void => perform(world, action),
    answers: (role: Role, path: string): boolean => requests.knows(role, path),

    /** Handles the request and returns true, unless its path belongs to no server. */
    handle(request: IncomingMessage, response: ServerResponse): boolean {
      response.on('error', () => response.destroy());
      const address = `http://${request.headers.host ?? 'localhost'}${request.url}`;
      const url = URL.canParse(address) ? new URL(address) : undefined;
      const [, name = ''] = url?.pathname.split('/') ?? [];
      const server = servers.get(name);
      if (url && !server) return false;
      const path = url?.pathname.slice(name.length + 1) ?? '';
      const isReading = requests.onlyReads(name, path) || (request.method === 'GET' && OF_FILES.includes(name));
      if (!isReading) memory?.holdBack(response, () => response.destroy(), 'end');
      if (!url || !server) send(response, 400, 'text/plain', 'That is no request');
      else if (request.method === 'OPTIONS') send(response, 204, 'text/plain', '');
      else void serve(server, path, url, request, response);
      return true;
    },

    upgrade(request: IncomingMessage, socket: Duplex, head: Buffer): boolean {
      const role = new Map<string, Notices | InstantMessages | Voices>([
        ['notices', notices],
        ['im', im],
        ['voices', voices],
      ]).get(request.url?.split(/[/?]/)[1] ?? '');
      if (!role) return false;
      sockets.handleUpgrade(request, socket, head, (client) => {
        memory?.holdBack(client, () => client.terminate(), 'send', 'close');
        receive(client, (each) => role.accept(each));
      });
      return true;
    },

    async listen(port = 0): Promise<{ url: string; port: number; close: () => void }> {
      const http = createServer((request, response) => {
        if (!this.handle(request, response)) send(response, 404, 'text/plain', 'not found');
      });
      http.on('upgrade', (request, socket, head) => this.upgrade(request, socket, head) || socket.destroy());
      await new Promise<void>((ready) => http.listen(port, '127.0.0.1', ready));
      const address = http.address() as AddressInfo;
      const close = () => {
        http.closeAllConnections();
        http.close();
      };
      return { url: `http://127.0.0.1:${address.port}`, port: address.port, close };
    },

    async close(): Promise<void> {
      rest();
      forget();
      voices.close();
      for (const client of sockets.clients) client.terminate();
      sockets.close();
      await memory?.close();
    },
  };
}
