import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';
import { EXIT } from '../src/data/config/rooms';
import type { FromServer, ToServer } from '../src/host/browser/voice/protocol';
import { createCommunity } from '.';
import { World } from './community/world';
import { Voices } from './sockets/voices';

/** With a relay, and a media server that is down. */
const voices = { mediaServer: 'ws://127.0.0.1:1', iceServers: [{ urls: 'turn:relay.example' }] };
const community = createCommunity({ strict: true, voices });
const { world } = community;
const [room, otherRoom] = [...world.parties.rooms.values()] as [Room, Room];
type Room = ReturnType<typeof world.parties.find>;
const GUEST = 10001;
let server: Awaited<ReturnType<typeof community.listen>>;
beforeAll(async () => {
  server = await community.listen();
});
afterAll(async () => {
  await community.close();
  server.close();
});

/** A phone's connection to the signalling server; `signedFor` is the user of its signature. */
async function connect(accountId: number, { code } = room, signedFor = accountId) {
  const socket = new WebSocket(`${server.url.replace('http', 'ws')}/voices`);
  const told: FromServer[] = [];
  socket.on('message', (raw) => told.push(JSON.parse(String(raw))));
  await new Promise((open) => socket.once('open', open));
  const say = (message: ToServer) => socket.send(JSON.stringify(message));
  const id = `phone of ${accountId}`;
  const login = world.logins.start(world.accounts.get(signedFor)!, 'community');
  say({ type: 'enter', id, userId: String(accountId), userSig: world.stages.sign(login), roomId: code });
  await expect.poll(() => told.length).toBeGreaterThan(0);
  const last = <Type extends FromServer['type']>(type: Type) =>
    told.findLast((message): message is Extract<FromServer, { type: Type }> => message.type === type);
  const seesHeard = (userId: number) =>
    last('members')?.members.find((member) => member.userId === String(userId))?.heard.voice;
  const signals = () => told.filter(({ type }) => type === 'signal');
  return { id, say, told, last, signals, seesHeard };
}
const enter = (accountId: number, party = room) => {
  const account = world.accounts.get(accountId)!;
  world.parties.enter(party.id, account);
  world.parties.announceState(party);
  return account;
};

it("refuses users who aren't in the room or show a wrong signature", async () => {
  const owner = await connect(room.ownerId);
  const call = { call: 1, description: { type: 'offer', sdp: 'let me listen' } } as const;
  const by = { nickname: 'Sunny', isOwner: true };
  room.dismissed.set(otherRoom.ownerId, by);
  const strangers = [
    [await connect(GUEST), { reason: 4 }],
    [await connect(otherRoom.ownerId), { reason: 1, by }],
    [await connect(room.seats[1]!, room, GUEST), { reason: 1 }],
  ] as const;
  for (const [stranger, why] of strangers) {
    expect(stranger.last('ended')).toEqual({ type: 'ended', ...why });
    stranger.say({ type: 'signal', to: owner.id, signal: call });
  }
  // A phone in another room has a connection, but can't reach this room.
  const elsewhere = await connect(otherRoom.ownerId, otherRoom);
  elsewhere.say({ type: 'signal', to: owner.id, signal: call });
  const [, guest] = [enter(GUEST), await connect(GUEST)];
  guest.say({ type: 'signal', to: owner.id, signal: call });
  await expect.poll(() => owner.signals()).toEqual([{ type: 'signal', from: guest.id, signal: call }]);
  expect(owner.last('members')?.members.map(({ id }) => id)).toEqual([owner.id, guest.id]);
});

it('hides the network address of a phone from everybody but friends', async () => {
  const eve = world.createAccount({ nickname: 'Eve', sex: 2 });
  const [friend, stranger] = [enter(GUEST), enter(eve.id)];
  world.follow(friend, eve, true);
  const phones = await Promise.all([connect(friend.id), connect(stranger.id)]);
  const isHidden = () =>
    phones[0]?.last('members')?.members.find(({ userId }) => userId === String(eve.id))?.isStranger;
  await expect.poll(isHidden).toBe(true);
  for (const { id } of [eve, friend]) world.parties.leave(id);
  world.follow(eve, friend, true);
  enter(friend.id);
  enter(eve.id);
  phones.push(await connect(eve.id));
  phones.unshift(await connect(friend.id));
  await expect.poll(isHidden).toBe(false);
  for (const { id } of [eve, friend]) world.parties.leave(id);
  world.parties.announceState(room);
});

it('reports at once who may be heard', async () => {
  const { parties } = world;
  const owner = world.accounts.get(room.ownerId)!;
  const guest = enter(GUEST);
  const phone = await connect(owner.id);
  await connect(GUEST);
  const change = (act: () => void) => {
    act();
    parties.announceState(room);
  };
  const sit = () => parties.sit(room, GUEST, 3);
  const steps: [act: () => void, isHeard: boolean | undefined][] = [
    [sit, true],
    [() => room.mutedByOwner.add(GUEST), false],
    [() => room.mutedByOwner.delete(GUEST), true],
    [() => room.muted.add(GUEST), false],
    [() => room.muted.delete(GUEST), true],
    [() => room.silenced.set(GUEST, world.now() + 60_000), false],
    [() => room.silenced.delete(GUEST), true],
    [() => parties.lockSeat(room, owner, 3, true, GUEST), false],
    [() => parties.lockSeat(room, owner, 3, false), false],
    [sit, true],
    [() => parties.remove(room, owner, GUEST), undefined],
  ];
  for (const [act, isHeard] of steps) {
    change(act);
    await expect.poll(() => phone.seesHeard(GUEST), { message: String(act) }).toBe(isHeard);
  }
  parties.enter(room.id, guest);
  const again = await connect(GUEST);
  parties.end(room);
  await expect.poll(() => again.last('ended')).toEqual({ type: 'ended', reason: 2 });
});

it('ends the session of a device whose user has gone on with another one, also once that one is gone', () => {
  vi.useFakeTimers();
  const quiet = new World();
  const voices = new Voices(quiet);
  const { guide, parties, stages, logins } = quiet;
  const [party] = parties.rooms.values();
  parties.enter(party!.id, guide);
  const userSig = stages.sign(logins.start(guide, 'community'));
  const told: FromServer[] = [];
  const open = (id: string) => {
    const socket = { send: (text: string) => told.push(JSON.parse(text)), terminate() {} } as unknown as WebSocket;
    const phone = voices.accept(socket);
    phone.hear({ type: 'enter', id, userId: String(guide.id), userSig, roomId: party!.code });
    return phone;
  };
  const ended = { type: 'ended', reason: EXIT.elsewhere };
  open('phone').leave();
  // Nobody has taken the voices while it was away.
  open('phone').leave();
  expect(told).not.toContainEqual(ended);
  const tablet = open('tablet');
  open('phone');
  expect(told.at(-1)).toEqual(ended);
  tablet.leave();
  vi.advanceTimersByTime(10_000);
  open('phone');
  expect(told.at(-1)).toEqual(ended);
  open('phone, pressed again');
  told.length = 0;
  parties.standUp(party!, guide.id);
  parties.sit(party!, guide.id, party!.seats.indexOf(0, 1));
  parties.announceState(party!);
  vi.advanceTimersByTime(0);
  expect(told).toMatchObject([{ type: 'members', members: [{ id: 'phone, pressed again', isSeated: true }] }]);
  vi.useRealTimers();
});

it('keeps a player in the voice chat of the next game after they have left the last one', () => {
  vi.useFakeTimers();
  const quiet = new World();
  const voices = new Voices(quiet);
  const { guide, groups, stages, logins } = quiet;
  const userSig = stages.sign(logins.start(guide, 'community'));
  const play = (groupId: string) => {
    const { code } = groups.enter(groupId, guide.id);
    const phone = voices.accept({ send() {}, terminate() {} } as unknown as WebSocket);
    phone.hear({ type: 'enter', id: groupId, userId: String(guide.id), userSig, roomId: code });
    return phone;
  };
  play('first').leave();
  const next = play('next');
  vi.advanceTimersByTime(10_000);
  expect([...groups.find('next').members]).toEqual([guide.id]);
  // Each time they get as long as the game itself waits for them.
  next.leave();
  vi.advanceTimersByTime(20_000);
  play('next').leave();
  vi.advanceTimersByTime(20_000);
  expect([...groups.find('next').members]).toEqual([guide.id]);
  vi.advanceTimersByTime(10_000);
  expect([...groups.find('next').members]).toEqual([]);
  vi.useRealTimers();
});

it('asks large groups to wait for the media server, and connects small ones directly', async () => {
  const newcomer = () => world.createAccount({ nickname: 'Eve', sex: 2 }).id;
  const others = [otherRoom.ownerId, ...Array.from({ length: 19 }, newcomer)];
  const last = newcomer();
  const join = (id: number) => {
    enter(id, otherRoom);
    return connect(id, otherRoom);
  };
  const phones = await Promise.all(others.map(join));
  const lastWords = () => phones.map(({ told }) => told.findLast(({ type }) => type !== 'members')?.type);
  expect(lastWords()).toEqual(others.map(() => 'entered'));
  await join(last);
  await expect.poll(lastWords).toEqual(others.map(() => 'crowded'));
  world.parties.leave(last);
  world.parties.announceState(otherRoom);
  await expect.poll(lastWords).toEqual(others.map(() => 'entered'));
});

it('lets phones play what simulated users say, as long as the room allows it', async () => {
  const party = [...world.parties.rooms.values()].find(({ look }) => look === 'studying')!;
  enter(party.ownerId, party);
  world.logins.start(enter(GUEST, party), 'community');
  const phone = await connect(GUEST, party);
  const heard = () => phone.last('recordings')?.recordings.map(({ userId }) => userId);
  community.act('speakInParties');
  await expect.poll(heard).toEqual([String(party.ownerId)]);
  const [song] = phone.last('recordings')!.recordings;
  const file = await fetch(`${server.url}/voices/${song!.name}.wav`);
  expect([file.status, (await file.arrayBuffer()).byteLength > 100_000]).toEqual([200, true]);
  // Somebody who comes later hears the same place.
  await new Promise((done) => setTimeout(done, 50));
  const late = await connect(enter(GUEST + 22, party).id, party);
  await expect.poll(() => late.last('recordings')?.recordings[0]?.at).toBeGreaterThan(0.04);
  party.mutedByOwner.add(party.ownerId);
  world.parties.announceState(party);
  await expect.poll(heard).toEqual([]);
});
