import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { randomOf } from '../../../scripts/attack/random';
import type { Account } from '../../../server/community/world';
import type { HostSocket, SqlRow } from '../../host/contract';
import { host, LOG, MD5 } from '../core';
import { IMMgr } from './IMMgr';
import { installHost, readable, Town, textOf, Writer } from './testing';

/** A full run uses SOAK=10000; this many are enough to cause every kind of trouble. */
const MESSAGES = Number(process.env.SOAK ?? 400);
const CUTS = Math.min(50, Math.ceil(MESSAGES / 40));
const BETWEEN_CUTS_MS = (MESSAGES / CUTS) * 5;
const BROKEN_FRAMES = MESSAGES * 10;
const STEPS = Math.min(200, MESSAGES / 8);

let sql: (statement: string) => SqlRow[];
const town = new Town();
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

beforeAll(async () => {
  sql = await installHost();
  await town.open();
});
afterAll(() => town.shut());

/** Both users of a conversation, each with a phone. */
function pair(...names: [string, string]): [Writer, Writer] {
  const { world } = town.community;
  const people = names.map((nickname) => world.createAccount({ nickname })) as Account[] as [Account, Account];
  const writer = (own: Account, { uid }: Account) =>
    new Writer(() => town.url, world.logins.start(own, 'community'), own.uid, uid);
  return [writer(...people), writer(people[1], people[0])];
}

it('loses, duplicates and reorders nothing while connections break and the server restarts', async () => {
  const writers = pair('Ann', 'Bob');
  let [isWritten, isRead] = [false, false];
  const staying = writers.map((writer) => writer.stayConnected(() => isRead));
  const cutting = (async () => {
    for (let cut = 0; cut < CUTS && !isWritten; cut++) {
      await pause(Math.random() * BETWEEN_CUTS_MS);
      if (cut !== Math.floor(CUTS / 2)) writers[cut % 2]?.client.ws.close();
      else {
        const { port } = town;
        town.stop();
        await pause(100);
        await town.open(port);
      }
    }
  })();
  await Promise.all(writers.map((writer, at) => writer.write('ab'[at] ?? '', MESSAGES / 2)));
  isWritten = true;
  await cutting;
  while (!writers.every(({ client }) => client.ws.connected && client.loginReady)) await pause(20);

  const orders = [await writers[0]?.readAll(), await writers[1]?.readAll()];
  for (const { name } of sql("SELECT name FROM sqlite_master WHERE type = 'table' AND name LIKE '%_msg_1'")) {
    const rows = sql(`SELECT contents FROM "${name}" ORDER BY idx`);
    orders.push(rows.map(({ contents }) => readable({ contents: JSON.parse(String(contents)) })));
  }
  isRead = true;
  await Promise.all(staying);
  for (const { client } of writers) client.destroy();

  const [first = []] = orders;
  expect([orders.length, first.length, new Set(first).size]).toEqual([4, MESSAGES, MESSAGES]);
  for (const order of orders) expect(order).toEqual(first);
  for (const name of 'ab') {
    const own = first.filter((text) => text.startsWith(name));
    expect(own).toEqual(own.map((_text, at) => `${name}${at}`));
  }
}, 600_000);

/** A full run tries something else each time. */
const SEED = Number(process.env.SEED ?? (process.env.SOAK ? Math.floor(Math.random() * 1e6) : 7));
it(`lists what was written, without a gap, whatever happens on the way (SEED=${SEED})`, async () => {
  const { world } = town.community;
  const { messages } = world;
  const random = randomOf(SEED);
  const below = (count: number) => Math.floor(random() * count);
  const own = world.createAccount({ nickname: 'Cleo' });
  const friend = world.createAccount({ nickname: 'Dan' });
  let phone = await town.join(own.id);
  const room = () => phone.gocCtrl('1', friend.uid);
  const { roomId } = room();
  const listed = () => (room().data.msgIdList ?? []).map((id) => room().getMsgCtrl(id)?.data.idx ?? 0);
  const written = () => messages.history(own.uid, roomId).map(({ idx }) => idx);
  const steps: string[] = [];
  /** The list has to reach down to this index. */
  let reach = Number.POSITIVE_INFINITY;

  let count = 0;
  const write = (many: number) => {
    for (let at = 0; at < many; at++) {
      const [from, to] = below(3) ? [friend.uid, own.uid] : [own.uid, friend.uid];
      // Some are shown only to those who wrote them.
      messages.write(from, `1:${from},${to}:${++count}`, textOf(phone, String(count)), !below(10));
    }
  };
  const miss = () => {
    const many = [1, 5, 30, 100, 300, 1500][below(6)] ?? 0;
    write(many);
    return many;
  };
  const deleteOnOtherPhone = () => {
    const from = below(4) ? 1 + below(count) : (listed()[0] ?? 0);
    messages.delete(own.uid, roomId, [], [[from, from + below(below(4) ? 3 : 60)]]);
    return from;
  };
  const enter = () => new Promise((done) => room().enter(done));
  const cut = () => phone.ws.close();
  const connect = () => town.connect(phone, world.logins.start(own, 'community'));
  const leave = () => room().exit();
  const restart = () => {
    phone.destroy();
    phone = town.newPhone(own);
  };
  const isStored = async () => {
    const all = await phone.$dbOper.findMsgListBack(roomId, count, listed().length);
    return String(all.map(({ idx }) => idx).reverse()) === String(listed());
  };
  const scroll = () => new Promise((done) => room().fetchHist(done));
  /** Other servers may limit their answers, from either end. */
  const history = messages.history.bind(messages);
  const limit = (most: number) =>
    vi.spyOn(messages, 'history').mockImplementation((uid, id, sections) => {
      const all = history(uid, id, sections);
      return sections ? (most > 0 ? all.slice(0, most) : all.slice(most)) : all;
    });

  const happenings: Record<string, () => unknown> = {
    write: () => write(1 + below(5)),
    scroll,
    'scroll far': async () => {
      for (let page = 0; page < 8; page++) await scroll();
    },
    'delete here': () => {
      const ids = room().data.msgIdList ?? [];
      const some = ids.slice(below(ids.length)).slice(0, 1 + below(5));
      return new Promise((done) => room().delMsg(some, done));
    },
    'delete on another phone': async () => {
      const from = deleteOnOtherPhone();
      // Closed before it hears of that, the app would still show them without a connection.
      if (from) await expect.poll(() => room().hasDeleted(from), { message: steps.join(', ') }).toBe(true);
    },
    'change an old message': () => {
      const [old] = history(own.uid, roomId, [[1 + below(count)]]);
      if (old) messages.mark(own.uid, old.id, { giftStatus: steps.length });
    },
    'a tunnel': async () => {
      if (below(2)) void scroll();
      await new Promise((done) => setTimeout(done, below(20)));
      cut();
      const [lowest = 0] = listed();
      if (miss() < 1000) reach = lowest;
      if (!below(3)) deleteOnOtherPhone();
      await connect();
      room().exitNoDeleteData();
      await enter();
    },
    'the chat closed': async () => {
      leave();
      miss();
      await enter();
    },
    'the app closed': async () => {
      restart();
      miss();
      await connect();
      await enter();
    },
    'read without a connection': async () => {
      await expect.poll(isStored, { message: steps.join(', ') }).toBe(true);
      restart();
      await enter();
      await scroll();
      const stored = listed();
      const between = written().filter((idx) => idx >= (stored[0] ?? 0) && idx <= (stored.at(-1) ?? 0));
      expect(stored, steps.join(', ')).toEqual(between);
      await connect();
      room().exitNoDeleteData();
      await enter();
    },
    'another server': () => {
      vi.restoreAllMocks();
      if (below(3)) limit((1 + below(40)) * (below(2) ? 1 : -1));
    },
  };
  write(50);
  await enter();
  const names = Object.keys(happenings);
  for (let step = 0; step < STEPS; step++) {
    const name = names[below(names.length)] ?? '';
    steps.push(name);
    reach = Number.POSITIVE_INFINITY;
    await happenings[name]?.();
    const fault = () => {
      const [shown, all] = [listed(), written()];
      const expected = all.filter((idx) => idx >= Math.min(reach, shown[0] ?? 0));
      return String(shown) !== String(expected) && { shown: String(shown), expected: String(expected) };
    };
    await expect.poll(fault, { message: steps.join(', ') }).toBe(false);
  }
  while (room().hasMore) await scroll();
  expect(listed()).toEqual(written());
  phone.destroy();
}, 600_000);

it('ignores invalid and incomplete frames', async () => {
  const socket = { send: () => {}, close: () => {} } as unknown as HostSocket;
  const open = host().openSocket;
  host().openSocket = () => socket;
  const client = new IMMgr();
  client.setCfg({ appId: 'vimbo', userId: '10001' });
  const connecting = new Promise((done) => client.ws.connect([{ url: 'ws://anywhere' }], done));
  socket.onopen?.();
  await connecting;

  const pack: Record<string, unknown> = { type: '1', id: '1:10002,10001:k', idx: 7, cms: 5, sms: 6, encodeType: '1' };
  const whole = JSON.stringify({ ...pack, data: { contents: [{ value: 'safe' }] } });
  socket.onmessage?.(whole);
  const stored = () => sql(`SELECT id, idx, cms, sms, contents FROM "im_${MD5.encode('10001')}_msg_1"`);
  await expect.poll(stored).toHaveLength(1);
  const before = stored();

  LOG.setLvl('ke.IM', 0);
  const junk = [null, '', 0, -1, 1.5, 'x', '1', [], {}, { pong: 'pong' }, true, '__proto__', '1:', '%'];
  const any = <T>(list: readonly T[]): T => list[Math.floor(Math.random() * list.length)] as T;
  for (let at = 0; at < BROKEN_FRAMES; at++) {
    const field = any(['type', 'id', 'data', 'encodeType', 'idx', 'cms', 'sms', '__uk__', 'err']);
    const cut = Math.floor(Math.random() * whole.length);
    socket.onmessage?.(
      any([
        whole.slice(0, cut),
        String.fromCharCode(...Array.from({ length: 20 }, () => Math.random() * 0xffff)),
        JSON.stringify({ ...pack, data: 'bm8gY2lwaGVy', [field]: any(junk) }),
        JSON.stringify(any(junk)),
      ]),
    );
    if (at % 500 === 0) await pause(0);
  }
  const last = { id: '1:10002,10001:last', idx: 8 };
  socket.onmessage?.(JSON.stringify({ ...pack, ...last, data: { contents: [{ value: 'safe, too' }] } }));
  await expect.poll(stored).toEqual([...before, expect.objectContaining(last)]);
  client.destroy();
  host().openSocket = open;
}, 600_000);
