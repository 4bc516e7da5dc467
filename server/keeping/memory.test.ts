/*
 * Tests that a community survives closing, killing, damage and changes of its stored form. Some
 * tests work directly with a world, a ledger and a database, others open a folder through `Memory`
 * several times and compare what each start finds. The hardest one runs the server as a process of
 * its own, so that it can be suspended and killed while clients write. Each test works in
 * temporary folders or in memory alone, so they share no stored state.
 */
import { type ChildProcess, execFile, spawn } from 'node:child_process';
import { once } from 'node:events';
import {
  chmodSync,
  copyFileSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { crc32 } from 'node:zlib';
import Sqlite from 'libsql';
import { expect, it, onTestFinished } from 'vitest';
import { MINUTE_MS } from '../../src/data/durations';
import { installHost, readable, Writer } from '../../src/framework/im/testing';
import type { MessagePayload } from '../../src/framework/im/types';
import { ownProfile } from '../community/accountRecords';
import { speakingTo } from '../community/reader';
import { World } from '../community/world';
import { createCommunity } from '../index';
import { REPLIES } from '../replies';
import { type Call, NOTHING_STORED, Router } from '../router';
import { ACTIONS, type ActionName, perform } from '../simulation';
import { Database } from './Database';
import { Ledger } from './Ledger';
import { Memory } from './Memory';
import { recollect } from './Recollection';

/** Everything in a community, as it is written. */
const contentOf = (world: World): string[] =>
  speakingTo({}, () => [...new Ledger(world, console.error).changes()].map((change) => JSON.stringify(change)));

it('reads back whatever has happened', () => {
  let now = Date.now();
  const world = new World(() => now);
  const { guide, parties, posts } = world;
  const path = join(newFolder(), 'community.db');
  const database = new Database(path);
  const ledger = new Ledger(world, console.error);
  // Like `Memory`, this can write a quick round, which passes over old posts and comments, or a
  // thorough one.
  const write = (isThorough = true) => speakingTo({}, () => database.write(ledger.changes(isThorough)));
  write();
  world.logins.start(guide, 'community');
  parties.enter([...parties.rooms.keys()][0], guide);
  const acts = Object.keys(ACTIONS) as ActionName[];
  for (let time = 0; time < 10; time++) {
    now += MINUTE_MS;
    for (const act of acts) {
      perform(world, act);
      write(false);
    }
    const post = posts.publish(guide, { content: `Evening ${time}` });
    posts.like(post, guide);
    // Just one thorough round in the middle; what the quick ones leave out before and after it has
    // to be caught up by this one and the last.
    if (time === 5) write();
    // Deletes the posts of the times 1, 2, 4, 5, 7 and 8, so that those of 0, 3, 6 and 9 stay
    // between gaps.
    if (time % 3) posts.delete(post.id, guide);
    // Always between the same two, until there is no room for another.
    posts.all.splice(1, 0, ...posts.all.splice(5, 1));
    // A whole new object each time: the key of the previous evening has to vanish from the file,
    // not just a new one appear.
    guide.remarks = { [time]: 'a friend' };
  }
  // More than a function takes as arguments, and deeper than it can call itself.
  let deep: unknown[] = [];
  for (let level = 0; level < 5000; level++) deep = Object.freeze([deep]) as unknown[];
  world.remembered.set('large', [Array(150_000).fill(1), deep]);
  write();
  database.close();

  const again = new World(() => now);
  // Equal contents alone would not show that rows were left over which belong to nothing; those
  // count as lost.
  expect(recollect(again, path).lost).toBe(0);
  // A new ledger for each world lists everything from the beginning, so both lists must agree in
  // content and in order.
  expect(contentOf(again)).toEqual(contentOf(world));
});

/**
 * Can only be called while a test runs, as the folder is removed when that test finishes.
 */
function newFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), 'community-'));
  onTestFinished(() => rmSync(folder, { recursive: true, force: true }));
  return folder;
}

const ROSE = { id: 10001, gold: 100 };
/**
 * Enough for all gifts: 40 roses at 100 cost 4000, so 1000 must be left in the end.
 */
const GOLD = 5000;
/**
 * Port 0 marks the first start: only then are tokens made and the gold set. A later start gets the
 * port used before and must find both in the folder. With `-e` there is no script path among the
 * arguments, so they begin at index 1.
 */
const SERVER = `
  import { createCommunity } from './server/index.ts';
  import { Memory } from './server/keeping/Memory.ts';
  const [folder, port] = process.argv.slice(1);
  const community = createCommunity({ memory: await Memory.open(folder, console.error) });
  const { url } = await community.listen(Number(port));
  const people = [10_001, 10_002].map((id) => community.world.accounts.get(id));
  const tokens = port === '0' ? people.map((one) => community.world.logins.start(one, 'community')) : [];
  if (port === '0') people[0].wallet.gold = ${GOLD};
  console.log(JSON.stringify({ url, tokens, uids: people.map(({ uid }) => uid) }));
`;
/** A server that can be killed without a chance to store anything. */
class Mortal {
  url = '';
  private process?: ChildProcess;
  constructor(private readonly folder: string) {}

  /**
   * Waits for the line that the script prints once it listens. From the second start on the port
   * is that of the old address, so that clients reach the new process where they lost the last
   * one.
   */
  async start(): Promise<{ tokens: string[]; uids: string[] }> {
    const port = this.url ? new URL(this.url).port : '0';
    const args = ['--import', 'tsx', '--input-type=module', '-e', SERVER, this.folder, port];
    this.process = spawn(process.execPath, args, { stdio: ['ignore', 'pipe', 'inherit'] });
    const [said] = await once(this.process.stdout as NodeJS.ReadableStream, 'data');
    const { url, ...people } = JSON.parse(String(said));
    this.url = url;
    return people;
  }
  /** As by Ctrl+Z. */
  suspend(): void {
    this.process?.kill('SIGSTOP');
  }
  async kill(): Promise<void> {
    // This signal can't be caught, and it also ends a process that is suspended.
    this.process?.kill('SIGKILL');
    await once(this.process as ChildProcess, 'exit');
  }
}

/** Another program, which looks into the database and ends. */
async function look(folder: string): Promise<void> {
  // The path is at index 1, as a program given by `-e` has no file name of its own.
  const read = `new (require('libsql'))(process.argv[1]).prepare('SELECT count(*) FROM records').get()`;
  await promisify(execFile)(process.execPath, ['-e', read, join(folder, 'now/community.db')]);
}

const MESSAGES = 200;
/**
 * The server is killed during gifts 10, 20 and 30, but not 40, and another program looks in at
 * every fourth.
 */
const GIFTS = 40;
const [GIVER, RECEIVER] = [10_001, 10_002];

it('loses and repeats no message and no gift when the server is killed, whoever else opens its folder', async () => {
  await installHost();
  const folder = newFolder();
  const startedAt = Date.now();
  const server = new Mortal(folder);
  const { tokens, uids } = await server.start();
  const [token = '', other = ''] = tokens;
  const [own = '', peer = ''] = uids;
  // A function, so that the address is read anew at each connection instead of before the server
  // has restarted.
  const socket = () => `${server.url.replace('http', 'ws')}/im`;
  const writers = [new Writer(socket, token, own, peer), new Writer(socket, other, peer, own)];

  async function give(at: number): Promise<void> {
    // Every attempt for one gift carries the same `onceId`. If the server died after storing it
    // but before answering, the next attempt must not be a second gift.
    const body = JSON.stringify({ target: RECEIVER, tipGiftId: ROSE.id, tipNumber: 1, onceId: `gift ${at}` });
    const headers = { token, 'content-type': 'application/json' };
    // As the app does, until there is an answer.
    while (
      !(await fetch(`${server.url}/community/mall/sendGift/send`, { method: 'POST', headers, body }).catch(() => {}))
    ) {
      await new Promise((done) => setTimeout(done, 20));
    }
  }
  async function giveAll(): Promise<void> {
    for (let at = 1; at <= GIFTS; at++) {
      if (at % 4 === 0) await look(folder);
      // Killed while the answer is on its way, and the next messages too.
      const given = give(at);
      if (at % 10 === 0 && at < GIFTS) {
        server.suspend();
        // A suspended process still holds its lock, so the folder counts as in use although nobody
        // answers there.
        expect(await Memory.open(folder, () => {})).toBeUndefined();
        await server.kill();
        await server.start();
      }
      await given;
    }
  }
  let isOver = false;
  // These run beside the writing and connect again after each kill, until `isOver` tells them to
  // stop.
  const staying = writers.map((writer) => writer.stayConnected(() => isOver));
  await Promise.all([giveAll(), ...writers.map((writer, at) => writer.write('ab'[at] ?? '', MESSAGES / 2))]);
  isOver = true;
  await Promise.all(staying);
  const orders = [await writers[0]?.readAll(), await writers[1]?.readAll()];
  for (const { client } of writers) client.destroy();
  // The folder has to be free before this process can open it below.
  await server.kill();

  const memory = await Memory.open(folder, () => {});
  // Closing frees the folder, while the world remains readable in memory for the checks.
  await memory?.close();
  const { world = new World() } = memory ?? {};
  const said = world.messages.history(own, `1:${[own, peer].sort()}`, [[1, Number.POSITIVE_INFINITY]]);
  // Only texts such as a0 or b17 come from the writers; anything else in the conversation is left
  // out.
  const texts = said.map(({ data }) => readable(data as MessagePayload)).filter((text) => /^[ab]\d+$/.test(text));
  for (const name of 'ab') {
    const theirs = texts.filter((text) => text.startsWith(name));
    // Each text must carry its own position. If a3 were missing, a4 would stand at 3, and if it
    // were there twice, the second would stand at 4.
    expect(theirs).toEqual(theirs.map((_text, at) => `${name}${at}`));
  }
  expect(texts).toHaveLength(MESSAGES);
  // Both readers must have the same order as the store, also where the messages of the two are
  // mixed.
  for (const order of orders) expect(order?.slice(-MESSAGES)).toEqual(texts);
  const given = world.gifts.all.filter(({ from, to, time }) => from === GIVER && to === RECEIVER && time > startedAt);
  // A lost gift would make the number too small; one that is paid twice would leave less than 1000
  // gold.
  expect([given.length, world.accounts.get(GIVER)?.wallet.gold]).toEqual([GIFTS, GOLD - GIFTS * ROSE.gold]);
}, 300_000);

it('refuses changes while nothing can be written, and loses none that it has confirmed', async () => {
  const folder = newFolder();
  const memory = await Memory.open(folder, () => {});
  const community = createCommunity({ memory });
  const { world } = community;
  const { url, close } = await community.listen();
  const token = world.logins.start(world.guide, 'community');
  const ask = async (path: string, body = {}) => {
    const headers = { token, 'content-type': 'application/json' };
    const reply = await fetch(`${url}/community/${path}`, { method: 'POST', headers, body: JSON.stringify(body) });
    return reply.json();
  };
  const confirmed: string[] = [];
  const post = async (content: string) => {
    const { status, msg } = await ask('post/create/v2', { content, type: 1 }).catch(() => ({ msg: 'no answer' }));
    if (status) confirmed.push(content);
    // A success gives undefined, a refusal its code, and a broken connection the text from the
    // line above.
    return msg?.code ?? msg;
  };
  expect(await post('before')).toBeUndefined();
  // As with a full disk, but for this file only.
  const other = new Sqlite(join(folder, 'now/community.db'));
  // Takes the write lock through a second connection, so that the community can still read the
  // file but its rounds fail.
  other.exec('BEGIN IMMEDIATE');
  // The first post is accepted in memory, but its answer is held back until the write fails, and
  // then the connection is dropped. From then on the failure is known, so the second is refused at
  // once.
  expect([await post('first'), await post('second')]).toEqual(['no answer', NOTHING_STORED]);
  expect((await ask('post/list/v2')).status).toBe(1);
  other.exec('ROLLBACK');
  other.close();
  // The lock is gone, but changes are accepted only after a later round has succeeded.
  await expect.poll(() => world.canStore()).toBe(true);
  expect(await post('after')).toBeUndefined();
  close();
  await community.close();

  const again = await Memory.open(folder, () => {});
  const stored = again?.world.posts.all.map(({ content }) => content);
  // More may be stored than was confirmed: the first post was in memory when its write failed, so
  // a later round can still write it. The opposite, confirmed but not stored, is what must not
  // happen.
  expect(stored).toEqual(expect.arrayContaining(confirmed));
  expect(confirmed).toEqual(['before', 'after']);
  await again?.close();
});

/** What replies that only read may note: who has looked at what, and what is new since then. */
const LOOKS = ['gifts.looks', 'payouts.looks', 'notes.lists', 'gameMessages.readAt', 'parties.rooms', 'remembered'];
/** The list of conversations takes over what only the phone knows, and a game's keys are made when they are first read. */
const ON_THE_WAY = ['talks.lists', 'games.castle.appKeys.byLogin'];

it('tells nobody anything that is not stored yet, as replies that only read change nothing else', async () => {
  const world = new World();
  const { guide, accounts, posts, parties } = world;
  const ledger = new Ledger(world, console.error);
  const isName = (value: unknown): value is string => typeof value === 'string';
  // Gives the first text in each change, which is a name like those in `LOOKS`. Asking also takes
  // the changes out of the ledger, so the next call tells only what is new since then.
  const changed = () =>
    speakingTo({}, () => [...ledger.changes()].flatMap(([, ...row]: readonly unknown[]) => row.find(isName) ?? []));
  const router = new Router(world.remembered);
  for (const reply of REPLIES) reply(router);
  const token = world.logins.start(guide, 'community');
  // Takes out everything that exists at the start, or the first reply would be blamed for it.
  changed();
  const [, id] = accounts.keys();
  const people = {
    userId: id,
    accountId: id,
    targetAccountId: id,
    otherAccountId: id,
    anotherId: id,
    accountIds: [id],
  };
  const things = {
    postId: posts.all[0]?.id,
    circleId: 1,
    roomId: [...parties.rooms.keys()][0],
    gambitId: 1,
    musicId: 'm1',
  };
  // One body for all replies: it has the fields that any of them may look for, and each picks its
  // own.
  const body = { ...people, ...things, currentPage: 1, needAdd: 1, friends: [{ rid: accounts.get(id ?? 0)?.uid }] };
  const faults: string[] = [];
  for (const [role, path, run] of router.all) {
    if (router.find(role, path)?.effect !== 'reads') continue;
    const call = { world, path, body, query: new URLSearchParams(), headers: { token }, address: '', me: guide };
    // Some refuse such a request.
    await speakingTo(guide, async () => run(call as unknown as Call<never>)).catch(() => {});
    const names = changed().filter((name) => ![...LOOKS, ...ON_THE_WAY].some((one) => name.startsWith(one)));
    // Collected instead of failing at once, so that a failure shows all paths concerned.
    if (names.length) faults.push(`${path} changes ${names}`);
  }
  expect(faults).toEqual([]);
});

/** Overwrites what follows a text, wherever that stands in the file. */
function damage(path: string, text: string): void {
  const file = readFileSync(path);
  // Overwrites as many bytes as the text has, so that everything else in the file stays where it
  // was.
  for (let at = file.indexOf(text); at >= 0; at = file.indexOf(text, at + 1)) file.fill(0xff, at, at + text.length);
  writeFileSync(path, file);
}

it('misses no account, whichever page of an index is damaged', async () => {
  const folder = newFolder();
  const memory = await Memory.open(folder, () => {});
  // Enough accounts for the indexes to fill many pages; the number of pages is checked below.
  for (let count = 0; count < 200; count++) memory?.world.createAccount();
  const ids = [...(memory?.world.accounts.keys() ?? [])];
  await memory?.close();
  const [path, copy] = ['community.db', 'copy.db'].map((name) => join(folder, 'now', name)) as [string, string];
  const file = readFileSync(path);
  // By the file format of SQLite, the page size is at byte 16, and the first byte of a page tells
  // its type: 2 and 10 are inner and leaf pages of an index. The first page begins with the header
  // of the file instead, so it isn't picked.
  const [inner, leaf, pageSize] = [2, 10, file.readUInt16BE(16)];
  const pages = [...file.keys()].filter((at) => at % pageSize === 0 && [inner, leaf].includes(file[at] ?? 0));
  // Without this the loop might run over no pages and prove nothing.
  expect(pages.length).toBeGreaterThan(10);
  for (const page of pages) {
    // Starts from the intact content each time, so that exactly one page is damaged in each turn.
    const damaged = Buffer.from(file);
    damaged[page] = 0xff;
    writeFileSync(path, damaged);
    const world = new World();
    recollect(world, path, copy);
    // The order has to be the same too, not only the set of accounts.
    expect([...world.accounts.keys()]).toEqual(ids);
  }
});

it('goes on without what is damaged, sets aside what it can not read, and says how to get it back', async () => {
  const folder = newFolder();
  const [file, copy] = ['community.db', 'copy.db'].map((name) => join(folder, 'now', name)) as [string, string];
  const picture = Buffer.concat([Buffer.from('GIF8'), Buffer.alloc(10_000, 7)]);
  const said: string[] = [];
  let path = '';
  /** One evening in the community: who was there before, and what has happened to the party and the picture. */
  async function evening(nickname: string, isNew = false) {
    const memory = await Memory.open(folder, (line) => said.push(line), isNew);
    if (!memory) throw new Error('the folder is in use');
    const { accounts, uploads, parties, guide, id } = memory.world;
    const names = [...accounts.values()]
      .map((account) => ownProfile(account).nickname)
      .filter((name) => name.length === 1);
    const party = parties.lastOf(guide.id);
    const seen = [
      names.join(''),
      !!uploads.find(path)?.data.equals(picture),
      party && [party.name, !!party.endedAt],
      id,
    ];
    // Done after looking around, so that an evening reports only what earlier ones have left.
    memory.world.createAccount({ nickname });
    // Uploaded once; later evenings keep the path and look for the same picture under it.
    path ||= (await uploads.take(new File([picture], 'a.gif'), { address: '' })) ?? '';
    parties.open(guide, { name: nickname });
    expect(await Memory.open(folder, () => {})).toBeUndefined();
    await memory.close();
    return seen;
  }
  const [, , , id] = await evening('A');
  expect(await evening('B')).toEqual(['A', true, ['A', true], id]);
  // Two ordinary starts set nothing aside and have nothing to say.
  expect([readdirSync(folder).sort(), said]).toEqual([['lock', 'now'], []]);
  damage(file, '"nickname":"A"');
  // The copy is from the end of the last evening.
  expect(await evening('C')).toEqual(['AB', true, ['B', true], id]);
  writeFileSync(file, 'something else');
  // Nothing in the file can be read now, so all of it has to come from the copy, which evening C
  // made when it closed.
  expect(await evening('D')).toEqual(['ABC', true, ['C', true], id]);
  for (const each of [file, copy]) writeFileSync(each, 'something else');
  // With both files unreadable a new community begins. Its id is a new one too, so only the first
  // three are compared.
  expect((await evening('E')).slice(0, 3)).toEqual(['', false, undefined]);
  // Here the files are intact, but a new community is asked for, so E must not be there.
  expect((await evening('F', true))[0]).toBe('');
  const old = readdirSync(folder).filter((name) => name.startsWith('20'));
  // One line for each of the evenings C, D, E and F, and each names the folder that was set aside
  // then.
  expect(said.map((line) => old.findIndex((name) => line.includes(`${name}"`)))).toEqual([0, 1, 2, 3]);
  // As the line says.
  rmSync(join(folder, 'now'), { recursive: true });
  // The fourth folder is the one set aside when F began, so evening G finds E again.
  renameSync(join(folder, old[3] ?? ''), join(folder, 'now'));
  expect((await evening('G'))[0]).toBe('E');
});

// Root may write everywhere.
it.skipIf(process.getuid?.() === 0)('changes nothing where it may only read, and says why it ends', async () => {
  const [written, folder] = [newFolder(), newFolder()];
  await (await Memory.open(written, () => {}))?.close();
  // Without the log, which SQLite would have to create.
  mkdirSync(join(folder, 'now'));
  copyFileSync(join(written, 'now/community.db'), join(folder, 'now/community.db'));
  // The folder can be listed and entered, but no file can be created in it.
  chmodSync(join(folder, 'now'), 0o500);
  await expect(Memory.open(folder, () => {})).rejects.toThrow('readonly');
  // Given back, as otherwise the folder could not be emptied when the test ends.
  chmodSync(join(folder, 'now'), 0o700);
  // A file that can't be written is no reason to set the community aside and begin another one.
  expect(readdirSync(folder).sort()).toEqual(['lock', 'now']);
});

it('takes over the community of an earlier version, with its pictures', async () => {
  const folder = newFolder();
  const picture = Buffer.from('a picture');
  // One round in the old form: the world is thing 1, its store of uploads 2, the map of files 3
  // and the picture's entry 4, whose data lies in a file of its own named 1.
  const changes = Buffer.from(
    JSON.stringify([
      [1, [], 'id', 'earlier', 'uploads', { thing: 2, is: { store: 'uploads' } }],
      [2, [], 'files', { thing: 3, is: 'map' }],
      [3, [], 'custom/a.png', { thing: 4, is: 'object' }],
      [4, [], 'data', { file: '1' }, 'type', 'image/png', 'at', 1, 'by', { value: { address: '' } }],
    ]),
  );
  const hex = (number: number) => number.toString(16).padStart(8, '0');
  mkdirSync(join(folder, 'now/files'), { recursive: true });
  writeFileSync(join(folder, 'now/files/1'), picture);
  const head = `community 1\n${hex(changes.length)} ${hex(crc32(changes))} .\n`;
  // The five zeros are the beginning of a head that was cut off. They must be passed over without
  // spoiling the round before them.
  writeFileSync(join(folder, 'now/changes'), Buffer.concat([Buffer.from(head), changes, Buffer.from('00000')]));
  // The first start takes the old community over, and the second must find the same in what the
  // first has left.
  for (let start = 0; start < 2; start++) {
    const memory = await Memory.open(folder, () => {});
    expect([memory?.world.id, memory?.world.uploads.find('custom/a.png')]).toEqual([
      'earlier',
      { type: 'image/png', data: picture },
    ]);
    await memory?.close();
  }
});

it('drops a list that is computed nowadays, without a word', async () => {
  const folder = newFolder();
  const said: string[] = [];
  const restart = async () => (await Memory.open(folder, (line) => said.push(line)))?.close();
  await restart();
  const file = new Sqlite(join(folder, 'now/community.db'));
  const days = { list: 1_000_000 };
  // Both tables hold the stores, and a row in the second replaces one of the same name from the
  // first, so they are changed alike.
  for (const table of ['stores', 'stores_again']) {
    file.exec(`UPDATE ${table} SET content = json_set(content, '$.eventDays', json('${JSON.stringify(days)}'))
      WHERE name = 'world'`);
  }
  // Gives the list an element, since an empty one would not be reported in any case.
  file.exec(`INSERT INTO parts VALUES (${days.list}, 1, 'eventDays', '1')`);
  file.close();
  for (let start = 0; start < 2; start++) await restart();
  // The list is read although the world doesn't take it, so it counts neither as lost nor as
  // unread, and the next round can drop it.
  expect(said).toEqual([]);
});

it('names what is stored under a name that no store has any more, and keeps it', async () => {
  const folder = newFolder();
  const said: string[] = [];
  const restart = async (act: (world: World) => void) => {
    const memory = await Memory.open(folder, (line) => said.push(line));
    if (memory) act(memory.world);
    await memory?.close();
  };
  const blocked = new Map([[10_001, 'Leo']]);
  // As in versions where the first was called so, the others were never used.
  await restart(({ talks }) => void Object.assign(talks, { blocked, left: new Set(), since: undefined }));
  // Each start closes the community again, so the second one shows that the field was also written
  // back and not just read.
  for (let start = 0; start < 2; start++) await restart(({ talks }) => expect(talks).toMatchObject({ blocked }));
  // One line for each of the two later starts. The empty set and the undefined field are not
  // named, as nothing is lost with them.
  expect(said).toEqual(Array(2).fill('Stored, but no store has it any more: talks.blocked'));
});
