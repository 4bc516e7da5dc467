import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { appendFileSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { MINUTE_MS } from '../../src/data/durations';
import { installHost, readable, Writer } from '../../src/framework/im/testing';
import type { MessagePayload } from '../../src/framework/im/types';
import { World } from '../community/world';
import { ACTIONS, type ActionName, perform } from '../simulation';
import { type Change, Ledger } from './Ledger';
import { Memory } from './Memory';
import { Restoration } from './Restoration';

const files = new Map<string, Uint8Array>();
const names = new Map<Uint8Array, string>();
function fileOf(bytes: Uint8Array): string {
  const name = names.get(bytes) ?? `file ${files.size}`;
  names.set(bytes, name);
  files.set(name, bytes);
  return name;
}
/** As the changes would arrive from a disk. */
const roundOf = (ledger: Ledger): Change[] => JSON.parse(JSON.stringify([...ledger.changes()]));

it('repeats whatever has happened in a new world', () => {
  let now = Date.now();
  const world = new World(() => now);
  const { guide, parties, posts } = world;
  const ledger = new Ledger(world, fileOf);
  const rounds = [roundOf(ledger)];
  world.logins.start(guide, 'community');
  parties.enter([...parties.rooms.keys()][0], guide);
  const acts = Object.keys(ACTIONS) as ActionName[];
  for (let time = 0; time < 30; time++) {
    now += MINUTE_MS;
    for (const act of acts) {
      perform(world, act);
      rounds.push(roundOf(ledger));
    }
    const post = posts.publish(guide, { content: `Evening ${time}` });
    posts.like(post, guide);
    if (time % 3) posts.delete(post.id, guide);
    guide.remarks = { [time]: 'a friend' };
  }
  rounds.push(roundOf(ledger));

  const again = new World(() => now);
  const restoration = new Restoration(again, (name) => files.get(name) ?? new Uint8Array());
  for (const round of rounds) restoration.repeat(round);
  expect(roundOf(new Ledger(again, fileOf))).toEqual(roundOf(new Ledger(world, fileOf)));
});

function newFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), 'community-'));
  onTestFinished(() => rmSync(folder, { recursive: true, force: true }));
  return folder;
}

const ROSE = { id: 10001, gold: 100 };
const GOLD = 5000;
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

  async start(): Promise<{ tokens: string[]; uids: string[] }> {
    const port = this.url ? new URL(this.url).port : '0';
    const args = ['--import', 'tsx', '--input-type=module', '-e', SERVER, this.folder, port];
    this.process = spawn(process.execPath, args, { stdio: ['ignore', 'pipe', 'inherit'] });
    const [said] = await once(this.process.stdout as NodeJS.ReadableStream, 'data');
    const { url, ...people } = JSON.parse(String(said));
    this.url = url;
    return people;
  }
  async kill(): Promise<void> {
    this.process?.kill('SIGKILL');
    await once(this.process as ChildProcess, 'exit');
  }
}

const MESSAGES = 200;
const GIFTS = 40;
const [GIVER, RECEIVER] = [10_001, 10_002];

it('loses and repeats no message and no gift when the server is killed, and nobody has to log in again', async () => {
  await installHost();
  const folder = newFolder();
  const startedAt = Date.now();
  const server = new Mortal(folder);
  const { tokens, uids } = await server.start();
  const [token = '', other = ''] = tokens;
  const [own = '', peer = ''] = uids;
  const socket = () => `${server.url.replace('http', 'ws')}/im`;
  const writers = [new Writer(socket, token, own, peer), new Writer(socket, other, peer, own)];

  async function give(at: number): Promise<void> {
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
      // Killed while the answer is on its way, and the next messages too.
      const given = give(at);
      if (at % 10 === 0 && at < GIFTS) {
        await server.kill();
        await server.start();
      }
      await given;
    }
  }
  let isOver = false;
  const staying = writers.map((writer) => writer.stayConnected(() => isOver));
  await Promise.all([giveAll(), ...writers.map((writer, at) => writer.write('ab'[at] ?? '', MESSAGES / 2))]);
  isOver = true;
  await Promise.all(staying);
  const orders = [await writers[0]?.readAll(), await writers[1]?.readAll()];
  for (const { client } of writers) client.destroy();
  await server.kill();

  const memory = await Memory.open(folder, () => {});
  await memory?.close();
  const { world = new World() } = memory ?? {};
  const said = world.messages.history(own, `1:${[own, peer].sort()}`, [[1, Number.POSITIVE_INFINITY]]);
  const texts = said.map(({ data }) => readable(data as MessagePayload)).filter((text) => /^[ab]\d+$/.test(text));
  for (const name of 'ab') {
    const theirs = texts.filter((text) => text.startsWith(name));
    expect(theirs).toEqual(theirs.map((_text, at) => `${name}${at}`));
  }
  expect(texts).toHaveLength(MESSAGES);
  for (const order of orders) expect(order?.slice(-MESSAGES)).toEqual(texts);
  const given = world.gifts.all.filter(({ from, to, time }) => from === GIVER && to === RECEIVER && time > startedAt);
  expect([given.length, world.accounts.get(GIVER)?.wallet.gold]).toEqual([GIFTS, GOLD - GIFTS * ROSE.gold]);
}, 300_000);

it('leaves out a round that was interrupted, sets aside what it can not read, and says so', async () => {
  const folder = newFolder();
  const file = join(folder, 'now/changes');
  const picture = Buffer.alloc(10_000, 7);
  const said: string[] = [];
  let isNew = false;
  /** One evening in the community: who was there before, and what has happened to the party and the picture. */
  async function evening(nickname: string) {
    const memory = await Memory.open(folder, (line) => said.push(line), isNew);
    if (!memory) throw new Error('the folder is in use');
    const { accounts, uploads, parties, guide, ...world } = memory.world;
    const names = [...accounts.values()].map((account) => account.nickname);
    const party = parties.lastOf(guide.id);
    const seen = [names.filter((name) => name.length === 1).join(''), uploads.find('a.png')?.data.equals(picture)];
    memory.world.createAccount({ nickname });
    uploads.put('a.png', picture);
    parties.open(guide, { name: nickname });
    expect(await Memory.open(folder, () => {})).toBeUndefined();
    await memory.close();
    return [...seen, party && [party.name, !!party.endedAt], world.id];
  }
  const [, , , id] = await evening('A');
  expect(await evening('B')).toEqual(['A', true, ['A', true], id]);
  // The power was cut in the middle of a round.
  appendFileSync(file, '000000ff 12345678 .\n[[1,[],"id","nobody"');
  expect(await evening('C')).toEqual(['AB', true, ['B', true], id]);
  expect([readdirSync(folder).length, said]).toEqual([2, []]);
  appendFileSync(file, '00000003 12345678 .\n[]\n and more');
  expect((await evening('D'))[0]).toBe('ABC');
  writeFileSync(file, 'something else');
  expect((await evening('E')).slice(0, 3)).toEqual(['', undefined, undefined]);
  isNew = true;
  expect((await evening('F'))[0]).toBe('');
  expect([readdirSync(folder).length, said.map((line) => line.slice(0, 24))]).toEqual([
    5,
    ['The end of the stored co', 'The stored community can', 'You have asked for a new'],
  ]);
});
