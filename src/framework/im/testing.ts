import { WebSocket } from 'ws';
import { createCommunity } from '../../../server';
import type { Message } from '../../../server/community/messages';
import { decode } from '../../../server/sockets/payload';
import { LOCAL_KEYS } from '../../host/browser/keys';
import type { Host, SqlRow } from '../../host/contract';
import { openSocket } from '../../host/socket';
import { openInMemory } from '../../host/testing';
import { setHost } from '../core';
import { IMMgr } from './IMMgr';
import { type MessagePayload, PACK, type Pack } from './types';

/** Browsers report a failed connection only by closing the socket. */
class BrowserSocket extends WebSocket {
  constructor(url: string) {
    super(url);
    this.on('error', () => {});
  }
}

/** A device whose databases exist only during the test. */
export async function installHost(): Promise<(sql: string) => SqlRow[]> {
  Object.assign(globalThis, { WebSocket: BrowserSocket });
  const database = await openInMemory();
  setHost({ deployment: { keys: LOCAL_KEYS }, openDatabase: async () => database, openSocket } as unknown as Host);
  return database.run;
}

/** Users of one community who write to each other. */
export class Town {
  readonly community = createCommunity({ strict: true });
  private readonly clients: IMMgr[] = [];
  url = '';
  private close = () => {};

  async open(port?: number): Promise<void> {
    const { url, close } = await this.community.listen(port);
    this.url = `${url.replace('http', 'ws')}/im`;
    this.close = close;
  }
  get port(): number {
    return Number(new URL(this.url).port);
  }
  /** Stops the server and disconnects everybody. */
  shut(): void {
    for (const client of this.clients) client.destroy();
    this.stop();
  }
  stop(): void {
    this.community.im.closeAll();
    this.close();
  }

  async join(accountId = 10_001): Promise<IMMgr> {
    const account = this.community.world.accounts.get(accountId);
    if (!account) throw new Error('nobody has that id');
    const client = this.newPhone(account);
    await this.connect(client, this.community.world.logins.start(account, 'community'));
    return client;
  }
  /** Not connected yet. */
  newPhone({ uid }: { uid: string }): IMMgr {
    const client = new IMMgr();
    this.clients.push(client);
    client.setCfg({ appId: 'vimbo', userId: uid });
    return client;
  }
  connect(client: IMMgr, token: string): Promise<void> {
    return connect(client, this.url, token);
  }
}
const connect = (client: IMMgr, url: string, token: string): Promise<void> =>
  new Promise((resolve, reject) =>
    client.ws.connect([{ url, count: 1, volume: 100 }], (failure) =>
      failure ? reject(failure) : client.login(token, (error) => (error ? reject(error) : resolve())),
    ),
  );

/** Some messages never come with the history, others without an id, or with that of the next one. */
const FLAWS = ['lost', 'nameless', 'doubled', 'next'];
const BETWEEN_FLAWS = 200;

/** A server that keeps the protocol but has flaws, as those of others may. */
export class RoughTown extends Town {
  /** It says that the messages up to this index exist, and has none of them. */
  nothingUpTo = 0;
  /** How many messages an answer may have: the first ones, or the last ones if it is negative; 0 means all. */
  most = 0;
  /** Requests that are refused, or get no answer, although the connection is open. */
  failing: { requests: readonly unknown[]; isRefusing?: boolean } = { requests: [] };
  /** How many packs have arrived. */
  frames = 0;
  /** All that the user may see. */
  readonly written: (uid: string, roomId: string) => Message[];

  constructor() {
    super();
    const { im, world } = this.community;
    const { messages } = world;
    const accept = im.accept.bind(im);
    im.accept = (socket) => {
      const connection = accept(socket);
      const hear = (frame: Parameters<typeof connection.hear>[0]) => {
        this.frames++;
        const { type, data, __uk__ } = frame as unknown as Pack;
        const { requests, isRefusing } = this.failing;
        if (type !== PACK.request || !requests.includes(decode(data).iface)) connection.hear(frame);
        else if (isRefusing) socket.send(JSON.stringify({ __uk__, type, err: 'busy' }));
      };
      return { ...connection, hear };
    };
    const history = messages.history.bind(messages);
    this.written = history;
    messages.history = (uid, roomId, sections) => {
      const all = history(uid, roomId, sections);
      const idAfter = ({ id, idx }: Message) => history(uid, roomId, [[idx + 1]])[0]?.id ?? id;
      const sent = all.flatMap((message) => {
        const flaw = this.flawOf(message.idx);
        if (flaw === 'lost') return [];
        if (flaw === 'nameless') return { ...message, id: '' };
        return flaw === 'doubled' ? { ...message, id: idAfter(message) } : message;
      });
      return this.most > 0 ? sent.slice(0, this.most) : sent.slice(this.most);
    };
  }
  /** Loses the latest messages of a conversation. */
  lose(roomId: string, count: number): void {
    const { rooms } = this.community.world.messages as unknown as { rooms: Map<string, Message[]> };
    rooms.get(roomId)?.splice(-count);
  }
  flawOf(idx: number): string | undefined {
    return idx <= this.nothingUpTo ? 'lost' : FLAWS[idx % BETWEEN_FLAWS];
  }
}

const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

/** A user who keeps writing over a failing network and retries until the server has each message. */
export class Writer {
  readonly client = new IMMgr();
  constructor(
    /** Where the server is now. */
    private readonly url: () => string,
    private readonly token: string,
    uid: string,
    private readonly peer: string,
  ) {
    this.client.setCfg({ appId: 'vimbo', userId: uid });
  }
  get room() {
    return this.client.gocCtrl('1', this.peer);
  }
  get texts(): string[] {
    return (this.room.data.msgIdList ?? []).map((id) => readable(this.room.getMsgCtrl(id)?.data ?? {}));
  }

  async stayConnected(isOver: () => boolean): Promise<void> {
    while (!isOver()) {
      if (!this.client.ws.connected) {
        await connect(this.client, this.url(), this.token).catch(() => {});
        this.room.exitNoDeleteData();
        this.room.enter();
      }
      await pause(20);
    }
  }
  async write(name: string, count: number): Promise<void> {
    for (let at = 0; at < count; at++) {
      const text = `${name}${at}`;
      const payload = textOf(this.client, text);
      const send = (id?: string) => new Promise((done) => this.room.send(payload, done, undefined, id));
      let error = await send();
      while (error) {
        await pause(20);
        error = await send(this.room.data.msgIdList?.[this.texts.lastIndexOf(text)]);
      }
    }
  }
  /** The conversation as the app shows it after loading everything. */
  async readAll(): Promise<string[]> {
    this.room.exit();
    Object.assign(this.room, { waitWhenEnter: true, waitWhenFetch: true });
    await new Promise((done) => this.room.enter(done));
    while (this.room.hasMore) await new Promise((done) => this.room.fetchHist(done));
    return this.texts;
  }
}

export const textOf = (client: IMMgr, value: string): MessagePayload => ({
  contents: [{ type: 'TEXT', value }],
  ext: { sid: client.userId },
});
export const readable = ({ contents }: MessagePayload): string =>
  String((contents as { value?: unknown }[] | undefined)?.[0]?.value);
