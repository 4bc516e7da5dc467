import { WebSocket } from 'ws';
import { createCommunity } from '../../../server';
import { LOCAL_KEYS } from '../../host/browser/keys';
import type { Host, SqlRow } from '../../host/contract';
import { openSocket } from '../../host/socket';
import { openInMemory } from '../../host/testing';
import { setHost } from '../core';
import { IMMgr } from './IMMgr';
import type { MessagePayload } from './types';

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
  private url = '';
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
    const client = new IMMgr();
    this.clients.push(client);
    client.setCfg({ appId: 'vimbo', userId: account.uid });
    await this.connect(client, this.community.world.logins.start(account, 'community'));
    return client;
  }
  connect(client: IMMgr, token: string): Promise<void> {
    return new Promise((resolve, reject) =>
      client.ws.connect([{ url: this.url, count: 1, volume: 100 }], (failure) =>
        failure ? reject(failure) : client.login(token, (error) => (error ? reject(error) : resolve())),
      ),
    );
  }
}

export const textOf = (client: IMMgr, value: string): MessagePayload => ({
  contents: [{ type: 'TEXT', value }],
  ext: { sid: client.userId },
});
export const readable = ({ contents }: MessagePayload): string =>
  String((contents as { value?: unknown }[] | undefined)?.[0]?.value);
