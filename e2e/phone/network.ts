import { WebSocket } from 'ws';
import type { Meter } from './Meter';

type Emit = (event: string, payload: unknown) => void;
type Headers = readonly (readonly [name: string, value: string])[];
interface Body {
  string?: string;
  base64?: string;
  blob?: BlobPart;
  uri?: string;
  formData?: { fieldName: string; string?: string; uri?: string; type?: string; name?: string }[];
}
interface BlobPart {
  blobId: string;
  offset: number;
  size: number;
  type?: string;
}
interface Sent {
  method: string;
  url: string;
  headers: Record<string, string>;
  data: Body;
  responseType: string;
}

export interface Network {
  modules: Record<string, object>;
  /** A connection of the native side; undefined without a network. */
  open(url: string): WebSocket | undefined;
  /** What the native side loads of a film or a song before it plays. */
  readStart(url: string): Promise<Buffer>;
  /** How pictures are loaded. */
  get(url: string): Promise<Response>;
  /** Interrupts or restores the connection. */
  setOnline(isOnline: boolean): void;
  /** A router forgets the connections without a word, and takes new ones. */
  loseConnections(): void;
}
const CUT = 'The network is gone';
const MISSING = 'Could not retrieve file';
/** The application's pings show at the earliest after this time that a connection is dead; without them it may take 15 minutes. */
const PINGS_MS = 30_000;
/** It gives up a picture after this silence. */
const SILENCE_MS = 20_000;
/** About ten seconds of a film. */
const AHEAD = 2_000_000;
/** Android has room for several copies of a blob of this size, as text. */
const LARGEST_BLOB = 50 * 2 ** 20;

/** The network of a simulated phone, including binary data. */
export function createNetwork(
  emit: Emit,
  isIOS: boolean,
  { count, ask }: Pick<Meter, 'count' | 'ask'>,
  findFile: (uri: string) => Buffer | undefined,
): Network {
  let isOnline = true;
  const blobs = new Map<string, Buffer>();
  const sockets = new Map<number, WebSocket>();
  const lines = new Set<WebSocket>();
  const calls = new Map<number, AbortController>();
  let last = 0;
  /** The one connection for all requests to a server, as HTTP/2 has it, after a router has forgotten it. */
  let dead: AbortController | undefined;
  /** On a dead connection nothing arrives until somebody gives up. */
  const cross = (call: AbortSignal) =>
    dead &&
    new Promise<never>((_arrive, fail) => {
      AbortSignal.any([call, dead!.signal]).addEventListener('abort', () => fail(CUT));
    });
  function open(url: string): WebSocket | undefined {
    if (!isOnline) return undefined;
    const socket = new WebSocket(url);
    lines.add(socket);
    socket.on('close', () => lines.delete(socket));
    return socket;
  }
  const read = ({ blobId, offset, size }: BlobPart): Buffer =>
    (blobs.get(blobId) ?? Buffer.alloc(0)).subarray(offset, offset + size);

  function fileAt(uri: string): Buffer {
    const file = findFile(uri);
    if (!file) throw MISSING;
    return file;
  }
  function contentOf({ string, base64, blob, uri: whole, formData }: Body): BodyInit | undefined {
    if (base64) return new Uint8Array(Buffer.from(base64, 'base64'));
    if (blob) return new Uint8Array(read(blob));
    if (whole) return new Uint8Array(fileAt(whole));
    if (!formData) return string;
    const form = new FormData();
    for (const { fieldName, string: text = '', uri, type, name } of formData) {
      if (uri) form.append(fieldName, new Blob([new Uint8Array(fileAt(uri))], { type }), name);
      else form.append(fieldName, text);
    }
    return form;
  }
  async function send(id: number, { method, url, headers, data, responseType }: Sent): Promise<void> {
    const call = new AbortController();
    calls.set(id, call);
    const isFile = url.startsWith('file:');
    if (!isFile) ask(url);
    // On Android the app learns the request's number only after this call.
    await undefined;
    try {
      if (!isOnline && !isFile) throw CUT;
      const body = method === 'GET' ? undefined : contentOf(data);
      if (typeof body === 'string') count('sent', body.length);
      if (!isFile) await cross(call.signal);
      const reply = isFile
        ? new Response(new Uint8Array(fileAt(url)))
        : await fetch(url, { method, headers, body, signal: call.signal });
      const content = Buffer.from(await reply.arrayBuffer());
      if (!isFile) {
        await cross(call.signal);
        count('received', content.length);
      }
      emit('didReceiveNetworkResponse', [id, reply.status, Object.fromEntries(reply.headers), url]);
      emit('didReceiveNetworkData', [id, received(content, responseType, reply.headers.get('content-type') ?? '')]);
      emit('didCompleteNetworkResponse', [id, '', false]);
    } catch (error) {
      // iPhones don't answer a request whose body they can't read.
      if (isIOS && error === MISSING && !isFile) return;
      emit('didCompleteNetworkResponse', [id, String(error), false]);
    }
    calls.delete(id);
  }
  function received(content: Buffer, as: string, type: string): string | BlobPart {
    if (as !== 'blob') return content.toString(as === 'text' ? 'utf8' : 'base64');
    if (!isIOS && content.length > LARGEST_BLOB) throw new Error('OutOfMemoryError');
    const blobId = `received-${++last}`;
    blobs.set(blobId, content);
    return { blobId, offset: 0, size: content.length, type };
  }

  const modules = {
    Networking: {
      // Both platforms have the same parameters in a different order.
      sendRequest: isIOS
        ? (call: Sent, tellId: (id: number) => void) => {
            const id = ++last;
            tellId(id);
            void send(id, call);
          }
        : (method: string, url: string, id: number, headers: Headers, data: Body, responseType: string) =>
            void send(id, { method, url, headers: Object.fromEntries(headers), data, responseType }),
      abortRequest: (id: number) => calls.get(id)?.abort(),
    },
    WebSocketModule: {
      connect(url: string, _protocols: unknown, _options: unknown, id: number) {
        const socket = open(url);
        // Never before the app has got its socket.
        if (!socket) return void setImmediate(() => emit('websocketFailed', { id, message: CUT }));
        sockets.set(id, socket);
        socket.on('open', () => emit('websocketOpen', { id, protocol: '' }));
        socket.on('message', (data) => {
          const text = String(data);
          count('received', text.length);
          emit('websocketMessage', { id, type: 'text', data: text });
        });
        socket.on('close', (code, reason) => emit('websocketClosed', { id, code, reason: String(reason) }));
        socket.on('error', ({ message }) => emit('websocketFailed', { id, message }));
      },
      send(text: string, id: number) {
        count('sent', text.length);
        const socket = sockets.get(id);
        if (!socket?.isPaused) socket?.send(text);
      },
      close(_code: number, _reason: string, id: number) {
        const socket = sockets.get(id);
        if (socket?.isPaused) return;
        // Android knows none that is still being opened.
        if (isIOS || socket?.readyState !== WebSocket.CONNECTING) socket?.close();
      },
    },
    BlobModule: {
      getConstants: () => ({ BLOB_URI_SCHEME: 'content', BLOB_URI_HOST: 'blobs' }),
      createFromParts(parts: { type: string; data: string & BlobPart }[], id: string) {
        const contents = parts.map(({ type, data }) => (type === 'string' ? Buffer.from(data) : read(data)));
        blobs.set(id, Buffer.concat(contents));
      },
      release: (id: string) => blobs.delete(id),
    },
    FileReaderModule: {
      readAsText: async (part: BlobPart) => read(part).toString('utf8'),
      readAsDataURL: async (part: BlobPart) => `data:${part.type};base64,${read(part).toString('base64')}`,
    },
  };
  async function readStart(url: string): Promise<Buffer> {
    if (url.startsWith('file:')) return fileAt(url);
    if (!isOnline) throw new Error(CUT);
    const reply = await fetch(url, { headers: { range: `bytes=0-${AHEAD - 1}` } });
    if (!reply.ok) throw new Error(`${reply.status} ${url}`);
    return Buffer.from(await reply.arrayBuffer());
  }
  return {
    modules,
    open,
    readStart,
    async get(url) {
      await cross(AbortSignal.timeout(SILENCE_MS));
      return fetch(url);
    },
    setOnline(now) {
      isOnline = now;
      if (now) return;
      for (const socket of lines) socket.terminate();
      for (const call of calls.values()) call.abort();
    },
    loseConnections() {
      const forgotten = new AbortController();
      const deaf = [...sockets.values()];
      for (const socket of deaf) socket.pause();
      dead = forgotten;
      setTimeout(() => {
        forgotten.abort();
        if (dead === forgotten) dead = undefined;
        for (const socket of deaf) socket.terminate();
      }, PINGS_MS).unref();
    },
  };
}
