import { createCommunity } from '../../server';
import type { Account, Person } from '../../server/community/world';
import { IMMgr, type Pack } from '../../src/framework/im';
import { installHost } from '../../src/framework/im/testing';

interface Reply {
  status?: unknown;
  msg?: { code?: number };
  data?: unknown;
}
type Who = Account | string | undefined;

/** A community, people in it, and phones that send whatever they like. */
export class Strangers {
  readonly community = createCommunity();
  readonly world = this.community.world;
  private readonly phones: IMMgr[] = [];
  private close = () => {};
  url = '';

  async open(): Promise<this> {
    await installHost();
    const { url, close } = await this.community.listen();
    Object.assign(this, { url, close });
    return this;
  }
  async leave(): Promise<void> {
    for (const phone of this.phones) phone.destroy();
    this.close();
    await this.community.close();
  }

  readonly person = (nickname: string, more: Partial<Person> = {}): Person =>
    this.world.createAccount({ nickname, sex: 1, ...more });
  readonly logIn = (who: Account, device?: string): string => this.world.logins.start(who, 'community', device);
  /** Sends a request as this user, with this login, or without any. */
  readonly ask = async (
    who: Who,
    path: string,
    body: object = {},
    more: Record<string, string> = {},
  ): Promise<Reply> => {
    const token = typeof who === 'object' ? this.logIn(who) : who;
    const headers = { 'content-type': 'application/json', ...(token && { token }), ...more };
    const reply = await fetch(this.url + path, { method: 'POST', headers, body: JSON.stringify(body) });
    return reply.ok ? ((await reply.json()) as Reply) : { status: reply.status };
  };
  async connect(who: Account, token = this.logIn(who)): Promise<IMMgr> {
    const phone = await connect(this.url, who, token);
    this.phones.push(phone);
    return phone;
  }
}

/** A phone that is connected for instant messages. */
export async function connect(server: string, { uid }: Account, token: string): Promise<IMMgr> {
  const phone = new IMMgr();
  phone.setCfg({ appId: 'vimbo', userId: uid });
  const url = `${server.replace('http', 'ws')}/im`;
  await new Promise<void>((done, fail) =>
    phone.ws.connect([{ url, count: 1, volume: 100 }], (error) => (error ? fail(error) : done())),
  );
  await new Promise<void>((done, fail) => phone.login(token, (error) => (error ? fail(error) : done())));
  return phone;
}

/** Resolves with whether it has worked. */
export type Try = (strangers: Strangers) => Promise<boolean>;

/** Whether the server takes what a phone sends. */
export const isTaken = (phone: IMMgr, pack: Pack): Promise<boolean> =>
  phone.sendPack(pack).then(
    () => true,
    () => false,
  );
