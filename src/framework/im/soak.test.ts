/*
 * Puts the messaging client under stress and checks that its lists and its database stay right.
 * The first test lets two users write at once to a real server while connections are cut, then
 * compares what both clients read with what the database holds. The second drives one phone
 * through random happenings drawn from a seed; time is faked there, and after each step it
 * advances until the phone's list agrees with the server's. The third feeds broken frames to a
 * client through a fake socket. The tests share one database, installed once at the start.
 */
import { afterAll, afterEach, beforeAll, describe, expect, it, vi } from 'vitest';
import { randomOf } from '../../../scripts/attack/random';
import type { Account } from '../../../server/community/world';
import type { HostSocket, SqlRow } from '../../host/contract';
import { host, LOG, MD5 } from '../core';
import { IMMgr } from './IMMgr';
import { dbAdapter } from './SqliteAdapter';
import { installHost, RoughTown, readable, Town, textOf, Writer } from './testing';

/** A full run uses SOAK=10000; this many are enough to cause every kind of trouble. */
const MESSAGES = Number(process.env.SOAK ?? 400);
/**
 * With 400 messages this gives 10 cuts, with a random pause of up to 200 ms before each; from 2000
 * messages on it stays at 50.
 */
const CUTS = Math.min(50, Math.ceil(MESSAGES / 40));
const BETWEEN_CUTS_MS = (MESSAGES / CUTS) * 5;
const BROKEN_FRAMES = MESSAGES * 10;
const STEPS = Math.min(200, MESSAGES / 8);

let sql: (statement: string) => SqlRow[];
const town = new Town();
/**
 * Taken before a test fakes the timers, so pause() waits in real time even while setTimeout is
 * faked.
 */
const { setTimeout: wait } = globalThis;
const pause = (ms: number) => new Promise((done) => wait(done, ms));

beforeAll(async () => {
  sql = await installHost();
  await town.open();
});
// Without this, the faked clock and the slowed database reads of one test would carry over into
// the next.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});
afterAll(() => town.shut());

/** Both users of a conversation, each with a phone. */
function pair(...names: [string, string]): [Writer, Writer] {
  const { world } = town.community;
  const people = names.map((nickname) => world.createAccount({ nickname })) as Account[] as [Account, Account];
  // The address is passed as a function, so it can be read anew for each connection instead of
  // being fixed when the writer is made.
  const writer = (own: Account, { uid }: Account) =>
    new Writer(() => town.url, world.logins.start(own, 'community'), own.uid, uid);
  return [writer(...people), writer(people[1], people[0])];
}

it('loses, duplicates and reorders nothing while connections break and the server restarts', async () => {
  const writers = pair('Ann', 'Bob');
  let [isWritten, isRead] = [false, false];
  const staying = writers.map((writer) => writer.stayConnected(() => isRead));
  // Runs alongside the writing and stops early once everything is written. With 10 cuts, number 5
  // restarts the server and the others close the two connections in turn.
  const cutting = (async () => {
    for (let cut = 0; cut < CUTS && !isWritten; cut++) {
      await pause(Math.random() * BETWEEN_CUTS_MS);
      if (cut !== Math.floor(CUTS / 2)) writers[cut % 2]?.client.ws.close();
      else {
        // The port is read before the stop and used again, so the server comes back at the address
        // the clients already know.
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
  // The last cut may have just happened, so both clients must be connected and logged in again
  // before they read.
  while (!writers.every(({ client }) => client.ws.connected && client.loginReady)) await pause(20);

  const orders = [await writers[0]?.readAll(), await writers[1]?.readAll()];
  // Adds the order in each user's table to the two orders read through the clients. The total of
  // four expected below holds only while the database has exactly two such tables, so this test
  // has to run before others add theirs.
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
  // How the two writers interleave is open, but each one's own messages must come as a0, a1, a2
  // and so on.
  for (const name of 'ab') {
    const own = first.filter((text) => text.startsWith(name));
    expect(own).toEqual(own.map((_text, at) => `${name}${at}`));
  }
}, 600_000);

/** A full run tries something else each time; SEED=1,2 repeats those. */
const SEEDS = process.env.SEED ?? (process.env.SOAK ? String(Math.floor(Math.random() * 1e6)) : '7');
/** After this time a new message is listed, even if those before it don't come. */
const LONGEST_WAIT_S = 15;
/** A request without an answer, the longest pause after it, and another request that was already on its way. */
const HEALED_S = 15 + 16 + 15;
/** So many turns of the system are enough for a phone to go on after an answer. */
const TURNS = 20;
/** A phone that never stops to ask must not stop the test. */
const MOST_PACKS = 200;
/**
 * setImmediate is not among the faked functions, so this lets pending work run without moving the
 * test's clock.
 */
const turn = () => new Promise((done) => setImmediate(done));

describe.each(SEEDS.split(',').map(Number))('a conversation (SEED=%i)', (seed) => {
  it('lists what was written, without a gap, and takes nothing away, whatever happens on the way', async () => {
    // Timeouts and performance.now() now move only when heal() advances them, so waits of many
    // seconds take hardly any real time.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] });
    // Phones take time to read.
    const find = dbAdapter.find.bind(dbAdapter);
    // The original was bound beforehand; calling dbAdapter.find in here would call this
    // replacement again without end.
    vi.spyOn(dbAdapter, 'find').mockImplementation(async (...given) => {
      await turn();
      return find(...given);
    });
    // Choices in this test must come from here and not from Math.random(), or a seed would no
    // longer repeat its run.
    const random = randomOf(seed);
    const below = (count: number) => Math.floor(random() * count);
    const town = new RoughTown();
    await town.open();
    const { world } = town.community;
    const { messages } = world;
    const own = world.createAccount({ nickname: 'Cleo' });
    const friend = world.createAccount({ nickname: 'Dan' });
    // Replaced when the app restarts, so the room is looked up through room() each time rather
    // than kept.
    let phone = town.newPhone(own);
    const room = () => phone.gocCtrl('1', friend.uid);
    const { roomId } = room();
    const steps: string[] = [];

    /** Messages are counted, also those that come under another index. */
    let count = 0;
    // The number is the third part of an id: '1:20,100:57' gives 57.
    const numberOf = (id: unknown) => Number(String(id).split(':')[2]);
    const listed = () => (room().data.msgIdList ?? []).map(numberOf);
    const written = () => town.written(own.uid, roomId).map(({ id }) => numberOf(id));
    const stored = async () =>
      (await phone.$dbOper.findMsgListBack(roomId, count, count)).map(({ id }) => numberOf(id)).reverse();
    const isSound = (number: number) => !town.flawOf(number);
    // Returns false if nothing is missing, otherwise what is, in the form heal() expects:
    // lacks([1, 3], [1, 2, 3]) gives { missing: [2] }. Messages that the town reports as flawed
    // are left out.
    const lacks = (numbers: readonly number[], all: readonly number[]) => {
      const there = new Set(numbers);
      const missing = all.filter((number) => !there.has(number) && isSound(number));
      return missing.length > 0 && { missing };
    };

    /** Until the phone has got all answers, and has nothing more to ask. */
    const settle = async () => {
      // Once the harmless request is answered, those sent before it are too. If the count of
      // frames grew by just that one request, the phone has nothing more to ask. A failed request
      // lowers the mark by one, so the loop also ends without a connection, where no frame is
      // counted.
      const start = town.frames;
      for (let before = -1; before !== town.frames - 1 && town.frames < start + MOST_PACKS; ) {
        before = town.frames;
        // Answers come in order.
        await phone.ask('exitRoom', { roomId: '2:0' }).catch(() => before--);
        for (let at = 0; at < TURNS; at++) await turn();
      }
    };
    /** Lets the seconds go by until there is no fault. */
    const heal = async (fault: () => unknown, seconds = HEALED_S) => {
      for (let second = 0; ; second++) {
        await settle();
        const found = await fault();
        if (!found) return;
        // What was found is truthy here, so this fails and reports it together with the steps so
        // far. As the check comes before the clock moves, a limit of 0 still allows one second to
        // pass.
        if (second > seconds) expect(found, steps.join(', ')).toBe(false);
        vi.advanceTimersByTime(1000);
      }
    };
    const finish = async (start: (done: () => void) => void) => {
      let isWaiting = true;
      start(() => {
        isWaiting = false;
      });
      await heal(() => isWaiting && 'it never ends', 3 * HEALED_S);
    };

    const deletedHere = new Set<number>();
    /** What has left the open list without having been deleted. */
    const taken: number[] = [];
    // Has to be called again for each new phone. Leaving the room empties nothing that counts, so
    // only changes while inside are examined, and only messages the server still has for this
    // user.
    const follow = () =>
      room().on('msgIdList', (now = [], before = []) => {
        const left = new Set(now);
        const gone = room().isInRoom ? before.filter((id) => !left.has(id)).map(numberOf) : [];
        if (!gone.length) return;
        const there = new Set(written());
        taken.push(...gone.filter((number) => there.has(number) && !deletedHere.has(number) && isSound(number)));
      });
    const fault = () => {
      const [list, all] = [listed(), written()];
      // Older pages may not be loaded yet, so gaps count only from the first listed message on;
      // with an empty list, everything written is a gap.
      const gaps = lacks(
        list,
        all.filter((number) => number >= (list[0] ?? 0)),
      );
      const tooMany = lacks(all, list);
      // Each number must be greater than the one before, which rules out duplicates as well as a
      // wrong order.
      const isInOrder = list.filter(isSound).every((number, at, sound) => number > (sound[at - 1] ?? 0));
      const isRight = !gaps && !tooMany && !taken.length && isInOrder;
      return !isRight && { gaps, tooMany, taken, isInOrder, list: String(list) };
    };

    const write = (many: number, isShown = () => below(10) > 0) => {
      for (let at = 0; at < many; at++) {
        // Two of three messages come from the friend, and nine of ten are shown to both unless the
        // caller decides otherwise.
        const [from, to] = below(3) ? [friend.uid, own.uid] : [own.uid, friend.uid];
        // Some are shown only to those who wrote them.
        messages.write(from, `1:${from},${to}:${++count}`, textOf(phone, String(count)), !isShown());
      }
    };
    // Sizes listed twice are twice as likely; 1500 comes up once in eight times.
    const miss = () => write([1, 5, 30, 30, 100, 100, 300, 1500][below(8)] ?? 0);
    const enter = () => finish((done) => room().enter(done));
    const scroll = () => finish((done) => room().fetchHist(done));
    // Stops at the first page that adds nothing to the list.
    const scrollToEnd = async () => {
      for (let before = -1; before !== listed().length; ) {
        before = listed().length;
        await scroll();
      }
    };
    const cut = () => phone.ws.close();
    const connect = () => town.connect(phone, world.logins.start(own, 'community'));
    const enterAgain = () => {
      room().exitNoDeleteData();
      return enter();
    };
    const comeBack = async () => {
      await connect();
      await enterAgain();
    };
    // Only the phone object is replaced. The database stays, so the new phone can show what the
    // old one stored.
    const restart = () => {
      phone.destroy();
      phone = town.newPhone(own);
      follow();
    };
    const deleteOnOtherPhone = () => {
      // Mostly starts at a random index, otherwise at the number of the first listed message, or
      // at 0 if the list is empty. Covers 1 to 3 indexes in most cases, up to 60 in the others.
      const from = below(4) ? 1 + below(count) : (listed()[0] ?? 0);
      messages.delete(own.uid, roomId, [], [[from, from + below(below(4) ? 3 : 60)]]);
      return from;
    };
    /** Opens the chat again while requests fail: the pages that are on the phone come at once. */
    const readStored = async () => {
      const before = listed();
      room().exit();
      room().enter();
      // What never comes is asked for again after each entry.
      const isKnown = (number = 0) => written().every((other) => other < number || isSound(other));
      // The newest ones have places on the first page, even if only the other one sees them.
      const unseen = room().highestIndex - (town.written(own.uid, roomId).at(-1)?.idx ?? 0);
      // Both are positions from the end of the list. With 2 unseen indexes, the first page of 20
      // has room for 18 listed messages, so the last 18 must be there, and the last 37 after the
      // second page.
      const [page, twoPages] = [unseen - 20, unseen - 39];
      if (isKnown(before.at(page))) await heal(() => lacks(listed(), before.slice(page)), 0);
      if (before.length < 39 || !isKnown(before.at(twoPages))) return;
      room().fetchHist();
      await heal(() => lacks(listed(), before.slice(twoPages)), 0);
    };

    // Each entry leaves the phone connected and inside the room, as the next step relies on that.
    // Steps are picked by position, so adding or moving an entry changes what a given seed does.
    const happenings: Record<string, () => unknown> = {
      write: () => write(1 + below(5)),
      scroll,
      'scroll far': async () => {
        for (let page = 0; page < 8; page++) await scroll();
      },
      'delete here': () => {
        const ids = room().data.msgIdList ?? [];
        const some = ids.slice(below(ids.length)).slice(0, 1 + below(5));
        // Noted before the deletion starts, since the list may change before it is done and
        // follow() would count the messages as taken.
        for (const id of some) deletedHere.add(numberOf(id));
        return finish((done) => room().delMsg(some, done));
      },
      'delete on another phone': async () => {
        const from = deleteOnOtherPhone();
        // Closed before it hears of that, the app would still show them without a connection.
        if (from) await heal(() => !room().hasDeleted(from) && 'not deleted');
      },
      'change an old message': () => {
        const [old] = town.written(own.uid, roomId).slice(below(count));
        // The number of steps only grows, so each mark is higher than the last; a lower one would
        // count as outdated.
        if (old) messages.mark(own.uid, old.id, { giftStatus: steps.length });
      },
      'a tunnel': async () => {
        // Not awaited, so that the cut can hit a request that is still on its way.
        if (below(2)) room().fetchHist();
        await pause(below(20));
        cut();
        miss();
        if (!below(3)) deleteOnOtherPhone();
        await comeBack();
      },
      'the chat closed': async () => {
        room().exit();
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
        // The list can only be expected offline once all of it has reached the database, so this
        // waits before the connection goes.
        await heal(async () => lacks(await stored(), listed()));
        if (below(2)) restart();
        else cut();
        if (below(2)) room().exit();
        await enter();
        await scrollToEnd();
        expect(listed().filter(isSound), steps.join(', ')).toEqual((await stored()).filter(isSound));
        await comeBack();
      },
      'another limit': () => {
        // Two of three times there is no limit value but 0; otherwise it is 5 to 44, with either
        // sign.
        town.most = below(3) ? 0 : (5 + below(40)) * (below(2) ? 1 : -1);
      },
      'requests fail': async () => {
        // Then the phone knows which indexes exist.
        await enterAgain();
        await heal(async () => lacks(await stored(), listed()));
        const requests = [['fetchHist'], ['enterRoom'], ['enterRoom', 'fetchHist']][below(3)] ?? [];
        town.failing = { requests, isRefusing: !below(2) };
        // Recorded as a step too, so that a failure message tells which requests were failing.
        steps.push(JSON.stringify(town.failing));
        const opening = below(4);
        if (opening < 2) await readStored();
        else if (opening === 2) {
          cut();
          miss();
          await comeBack();
        }
        for (let time = 0; time < 3; time++) {
          write(1 + below(5));
          // Only the latest message is required while requests fail; the gaps before it are
          // checked after the failing has ended.
          await heal(() => lacks(listed(), written().slice(-1)), LONGEST_WAIT_S);
        }
        if (below(2)) room().fetchHist();
        let seconds = below(40);
        // Not a real fault: it just lets up to 39 seconds pass, which stays below the limit of
        // heal().
        await heal(() => seconds-- > 0);
        town.failing = { requests: [] };
      },
    };

    if (!below(3)) write(3000);
    town.nothingUpTo = count;
    write(50);
    await connect();
    // Comes before the first entry, so that no change of the open list goes unnoticed.
    follow();
    await enter();
    const names = Object.keys(happenings);
    for (let step = 0; step < STEPS; step++) {
      const name = names[below(names.length)] ?? '';
      steps.push(name);
      await happenings[name]?.();
      await heal(fault);
    }
    for (let page = 0; room().hasMore; page++) {
      // Each page should bring something, so more pages than messages means that hasMore never
      // ends.
      expect(page, steps.join(', ')).toBeLessThan(count);
      await scroll();
    }
    await heal(fault, 0);

    // The server loses its latest messages, and gives their indexes to new ones.
    town.lose(roomId, 1 + below(50));
    if (below(2)) room().exit();
    await pause(2);
    // All three are shown to both users, since the next line takes the last three this user can
    // see.
    write(3, () => true);
    const latest = written().slice(-3);
    await heal(async () => lacks(await stored(), latest));
    if (!room().isInRoom) await enter();
    await scrollToEnd();
    await heal(() => lacks(listed(), latest), 0);
    town.shut();
  }, 600_000);
});

it('ignores invalid and incomplete frames', async () => {
  const socket = { send: () => {}, close: () => {} } as unknown as HostSocket;
  const open = host().openSocket;
  host().openSocket = () => socket;
  const client = new IMMgr();
  client.setCfg({ appId: 'vimbo', userId: '10001' });
  // Awaited only after onopen, because the connection can't succeed before the fake socket reports
  // that it is open.
  const connecting = new Promise((done) => client.ws.connect([{ url: 'ws://anywhere' }], done));
  socket.onopen?.();
  await connecting;

  const pack: Record<string, unknown> = { type: '1', id: '1:10002,10001:k', idx: 7, cms: 5, sms: 6, encodeType: '1' };
  const whole = JSON.stringify({ ...pack, data: { contents: [{ value: 'safe' }] } });
  // One valid frame first, so that the table exists and there is a row that the broken frames must
  // leave unchanged.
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
    // Picks one of four kinds: a valid frame cut short, 20 random characters, a frame with
    // unreadable data and one field replaced, or a bare value. The cut is always shorter than the
    // whole, so the valid frame itself is never repeated.
    socket.onmessage?.(
      any([
        whole.slice(0, cut),
        String.fromCharCode(...Array.from({ length: 20 }, () => Math.random() * 0xffff)),
        JSON.stringify({ ...pack, data: 'bm8gY2lwaGVy', [field]: any(junk) }),
        JSON.stringify(any(junk)),
      ]),
    );
    // Gives the work started by these frames a chance to run, instead of piling all of it up until
    // the end.
    if (at % 500 === 0) await pause(0);
  }
  const last = { id: '1:10002,10001:last', idx: 8 };
  socket.onmessage?.(JSON.stringify({ ...pack, ...last, data: { contents: [{ value: 'safe, too' }] } }));
  // Proves two things at once: the client still takes valid frames, and nothing from the broken
  // ones was stored or changed the first row.
  await expect.poll(stored).toEqual([...before, expect.objectContaining(last)]);
  client.destroy();
  host().openSocket = open;
}, 600_000);
