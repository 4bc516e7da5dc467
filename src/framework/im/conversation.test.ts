/*
 * Runs whole clients against a server in the same process, and compares what the clients show,
 * what the device stores and what the server holds. Before each test a new town opens, and ann
 * (10001) and bob (10002) join it; afterwards the town shuts and the tables are dropped. Joining
 * again under the same number gives a new client on the same database, like a restart or a second
 * phone, whereas `reconnect` keeps the client and its memory. Packs arrive in their own time, so
 * many expectations poll; those that don't poll demand that the state is already right.
 */
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import type { Account } from '../../../server/community/world';
import type { SqlRow } from '../../host/contract';
import { DATE, MD5 } from '../core';
import type { IMMgr } from './IMMgr';
import type { RoomCtrl } from './RoomCtrl';
import { dbAdapter } from './SqliteAdapter';
import { installHost, readable, Town, textOf } from './testing';
import { HOOK, IM_ERROR } from './types';
import { Ws } from './Ws';

let sql: (statement: string) => SqlRow[];
let town: Town;
let ann: IMMgr;
let bob: IMMgr;

beforeAll(async () => {
  // The host is installed once for all tests, so its database outlives each of them and must be
  // emptied by hand.
  sql = await installHost();
});
beforeEach(async () => {
  town = new Town();
  await town.open();
  [ann, bob] = [await town.join(10_001), await town.join(10_002)];
});
afterEach(() => {
  town.shut();
  // Dropping a table also drops its indexes. The names are quoted because they aren't fixed here.
  for (const { name } of sql("SELECT name FROM sqlite_master WHERE type = 'table'")) sql(`DROP TABLE "${name}"`);
});

/**
 * The '1' is the private kind of conversation. The tests call this again and again, and rely on
 * getting the same room for as long as the client lives.
 */
const talk = (client: IMMgr, other: IMMgr) => client.gocCtrl('1', other.userId);
/**
 * Resolves when the callback comes and never rejects, so a failed entry has to show in the
 * expectations that follow.
 */
const enter = (room: RoomCtrl) => new Promise((done) => room.enter(done));
/**
 * Resolves to the callback's first argument: null on success, otherwise the error code.
 */
const send = (room: RoomCtrl, value: string) =>
  new Promise((done) => room.send(textOf(room.mgr as IMMgr, value), done));
/**
 * Starts a new login for the account but keeps the client object, so whatever it holds in memory
 * survives.
 */
const reconnect = (client: IMMgr) => {
  const { world } = town.community;
  return town.connect(client, world.logins.start(world.findByUid(client.userId) as Account, 'community'));
};
const page = (room: RoomCtrl) => new Promise((done) => room.fetchHist(done));
/**
 * An id whose message isn't loaded still takes a place in the result, so a gap would be noticed.
 */
const shown = (room: RoomCtrl) => (room.data.msgIdList ?? []).map((id) => readable(room.getMsgCtrl(id)?.data ?? {}));
/**
 * Takes a function, as each attempt must read the state anew.
 */
const soon = <T>(read: () => T, expected: T) => expect.poll(read).toEqual(expected);

it('delivers messages between two people and counts unread ones', async () => {
  const [here, there] = [talk(ann, bob), talk(bob, ann)];
  await enter(here);
  expect(await send(here, 'one')).toBeNull();
  await send(here, 'two');
  // A closed conversation holds only its latest message, although both count as unread. Entering
  // it loads the other one.
  await soon(() => [shown(there), there.data.redCount], [['two'], 2]);
  await enter(there);
  await soon(() => shown(there), ['one', 'two']);
  await send(there, 'three');
  await soon(() => shown(here), ['one', 'two', 'three']);
});

it('reports a message as read although one of the user, whose clock is ahead, still waits below it', async () => {
  const [here, there] = [talk(ann, bob), talk(bob, ann)];
  await enter(here);
  await send(here, 'one');
  await enter(there);
  await soon(() => there.isLetIn, true);
  const [id, data] = [bob.$genMsgId('1', ann.userId), textOf(bob, 'waiting')];
  // Dated a minute ahead, this one sorts below 'two', so the last message on the screen isn't the
  // one that bob has just received. The server must still learn that 'two' was read.
  there.updateMsgCtrlByPackList([{ id, type: '1', cms: Date.now() + 60_000, data }], true);
  await send(here, 'two');
  await soon(() => shown(there), ['one', 'two', 'waiting']);
  const onServer = () => town.community.world.messages.of(bob.userId).find((room) => room.id === there.roomId);
  await soon(() => onServer()?.redCount, 0);
});

it.each([
  ['the next connection', false],
  ['a restart of the phone', true],
])('what was read without a connection stays read after %s, and the server hears of it', async (_case, restarts) => {
  const here = talk(ann, bob);
  await enter(here);
  await send(here, 'one');
  await soon(() => talk(bob, ann).data.redCount, 1);
  bob.ws.close();
  await enter(talk(bob, ann));
  // The reading is stored on the device up to index 1, the only message so far. After a restart
  // this row is all that the new client can know of it.
  await soon(() => sql('SELECT upTo FROM im_readings'), [{ upTo: 1 }]);
  // Without leaving, the message sent at the end would count as read.
  talk(bob, ann).exit();
  const back = restarts ? await town.join(10_002) : bob;
  if (!restarts) await reconnect(bob);
  // Not polled: the count must be right as soon as the client is connected, without first jumping
  // back to 1.
  expect(talk(back, ann).data.redCount).toBe(0);
  const onServer = () => town.community.world.messages.of(bob.userId).find((room) => room.id === here.roomId);
  // Once the server has the reading, the stored row must go.
  await soon(() => [onServer()?.redCount, sql('SELECT upTo FROM im_readings')], [0, []]);
  await send(here, 'two');
  // The reading covered index 1 only, so the message with index 2 counts again.
  await soon(() => talk(back, ann).data.redCount, 1);
});

it('counts only what has come since the reading without a connection', async () => {
  const here = talk(ann, bob);
  await enter(here);
  await send(here, 'one');
  await send(here, 'two');
  await soon(() => talk(bob, ann).data.redCount, 2);
  bob.ws.close();
  await enter(talk(bob, ann));
  talk(bob, ann).exit();
  // This gets index 3 while bob is offline and has read up to index 2, so 3 - 2 = 1 is left unread
  // after the new connection.
  await send(here, 'three');
  await reconnect(bob);
  await soon(() => [shown(talk(bob, ann)), talk(bob, ann).data.redCount], [['three'], 1]);
});

it('leaves nothing unread that was shown, when the phone is still storing it as the user goes back', async () => {
  const [here, there] = [talk(ann, bob), talk(bob, ann)];
  await enter(here);
  await enter(there);
  await soon(() => there.isLetIn, true);
  let store = () => {};
  // Holds back the first attempt to store until `store()` is called; later attempts run as usual.
  // This keeps the message shown but not yet stored while bob leaves.
  vi.spyOn(bob, 'tryToSave').mockImplementationOnce(() => new Promise((done) => (store = () => done(true))));
  await send(here, 'one');
  await soon(() => shown(there), ['one']);
  there.exit();
  // The round trip makes sure that the server has handled the exit before storing ends. Otherwise
  // the test could pass merely because the room was still open.
  await new Promise((done) => bob.request('exitRoom', { roomId: there.roomId }, done));
  store();
  const onServer = () => town.community.world.messages.of(bob.userId).find((room) => room.id === there.roomId);
  await soon(() => [there.data.redCount, onServer()?.redCount], [0, 0]);
});

it('leaves messages unread when the user goes back while the conversation is still opening', async () => {
  const [here, there] = [talk(ann, bob), talk(bob, ann)];
  await enter(here);
  // Deliberately not awaited, so that the user leaves in the middle of the entry. If the entry
  // then finished as usual, 'one' would wrongly be taken as read.
  const opened = enter(there);
  there.exitNoDeleteData();
  await opened;
  await send(here, 'one');
  await soon(() => [shown(there), there.data.redCount], [['one'], 1]);

  // Or before the server has answered.
  await enter(there);
  there.exitNoDeleteData();
  await send(here, 'two');
  // The count is 1 and not 2, as entering had already cleared 'one'. An answer from the server
  // that comes after the exit must not let the user in.
  await soon(() => [shown(there).at(-1), there.data.redCount, there.isLetIn], ['two', 1, false]);
});

it('leaves messages unread when the user only sends something, such as a gift from a post', async () => {
  const [here, there] = [talk(ann, bob), talk(bob, ann)];
  await enter(here);
  await send(here, 'one');
  await soon(() => there.data.redCount, 1);
  // With a gift set, entering serves only to send it and reads nothing.
  Object.assign(there, { gift: '1', waitWhenEnter: true });
  await enter(there);
  await send(there, 'a gift');
  await send(here, 'two');
  // 'one' and 'two' count, but bob's own message doesn't.
  await soon(() => [shown(there).at(-1), there.data.redCount], ['two', 2]);
  there.exitNoDeleteData();
  // Without the gift, the same conversation is entered for reading, and the server's count falls
  // to 0.
  Object.assign(there, { gift: null });
  await enter(there);
  const onServer = () => town.community.world.messages.of(bob.userId).find((room) => room.id === there.roomId);
  await soon(() => onServer()?.redCount, 0);
});

it('reads the history from this device, and requests only missing messages from the server', async () => {
  const [here, there] = [talk(ann, bob), talk(bob, ann)];
  await enter(here);
  bob.ws.close();
  // With bob offline, none of these reaches his device, so the first pages have to come from the
  // server.
  for (let i = 1; i <= 60; i++) await send(here, String(i));
  bob = await town.join(10_002);
  const room = talk(bob, ann);
  await soon(() => room.data.redCount, 60);

  // The numbers from `from` to 60: for 41 there are 61 - 41 = 20 of them, '41' to '60'.
  const numbers = (from: number) => Array.from({ length: 61 - from }, (_, at) => String(from + at));
  // Entering shows 20 messages and each further page adds 19, so the first one shown goes from 41
  // to 22 and 3. The last page has only two left and starts at 1.
  for (const from of [41, 22, 3, 1]) {
    if (from === 41) await enter(room);
    else await page(room);
    await soon(() => shown(room), numbers(from));
  }
  expect(room.hasMore).toBe(false);

  // Everything is stored now: the next visit needs no messages from the server.
  const again = talk(await town.join(10_002), ann);
  const asked = vi.spyOn(again.mgr as IMMgr, 'ask');
  await enter(again);
  // As many pages as before, so the whole history is read again, this time without `fetchHist`.
  for (const _page of [1, 2, 3]) await page(again);
  await soon(() => shown(again), numbers(1));
  expect(asked.mock.calls.map(([iface]) => iface)).not.toContain('fetchHist');
  expect(there.destroyed).toBe(false);

  // After a pause, the older ones on its page are still stored.
  again.mgr?.destroy();
  // The clients share one database, so any that stayed connected would store the new messages and
  // leave no gap to fill.
  bob.ws.close();
  for (let i = 61; i <= 65; i++) await send(here, String(i));
  const history = vi.spyOn(town.community.world.messages, 'history');
  bob = await town.join(10_002);
  // Message 65 arrives without asking for history, and those up to 60 are stored, so one request
  // for 61 to 64 must be enough.
  await expect.poll(() => history.mock.calls.map(([, , sections]) => sections)).toEqual([[[61, 64]]]);
  await enter(talk(bob, ann));
  // Again 20 messages: the 15 from 46 to 60 come from the device, followed by the five new ones.
  await soon(() => shown(talk(bob, ann)), numbers(46).concat(['61', '62', '63', '64', '65']));
});

it('unloads older messages when only the latest are needed', async () => {
  const here = talk(ann, bob);
  await new Promise((done) => here.enter(done, { mostKept: 2 }));
  for (const word of ['one', 'two', 'three']) await send(here, word);
  // Taken before 'four' arrives, which pushes this message out. It must then be gone from memory,
  // not just from the list.
  const first = here.data.msgIdList?.[0];
  await send(here, 'four');
  expect([shown(here), here.getMsgCtrl(first ?? '')]).toEqual([['three', 'four'], undefined]);
});

it('keeps an unsent message, and sends it once on request', async () => {
  const here = talk(ann, bob);
  await enter(here);
  await send(here, 'first');
  // The server accepts it, but the answer is lost.
  const lost = vi.spyOn(ann.ws, 'emit').mockImplementation(() => {});
  // `Ws` hands on incoming packs through `emit`, so silencing it loses the answer while the
  // message itself still goes out.
  const failing = send(here, 'second');
  await soon(() => shown(talk(bob, ann)), ['second']);
  // Must come before closing: the close event also goes through `emit`, and the client would never
  // learn that its connection has ended.
  lost.mockRestore();
  ann.ws.close();
  expect(await failing).toBe(14);
  // Begun without a connection, this fails with the same code as the message that was cut off by
  // the closing.
  expect(await send(here, 'third')).toBe(14);

  ann = await town.join(10_001);
  const later = talk(ann, bob);
  const entry = enter(later);
  // The outbox may send its messages while the user is opening the conversation.
  await later.opened;
  expect(shown(later)).toContain('third');
  await entry;
  // The server already had 'second' before the restart, so sending it again from the outbox must
  // not show it twice.
  await soon(() => shown(later), ['first', 'second', 'third']);
  const third = [...later.getNoIdxMsgCtrl()];
  expect(third).toHaveLength(1);
  // Passing the existing message sends that one instead of writing a new one. Even when asked
  // twice, bob gets a single 'third'.
  for (const _try of [1, 2]) {
    await new Promise((done) => later.send(textOf(ann, 'third'), done, undefined, third[0]));
  }
  const there = talk(bob, ann);
  await enter(there);
  await soon(() => shown(there), ['first', 'second', 'third']);
});

it('shows what waits to be sent below everything else and in the order of writing, whatever the clocks say', async () => {
  const [here, there] = [talk(ann, bob), talk(bob, ann)];
  await enter(there);
  await send(here, 'question');
  await soon(() => shown(there), ['question']);
  DATE.setServerTime(5e11);
  const clock = vi.spyOn(Date, 'now');
  /** Writes without a connection, on a phone whose clock was set to that time. */
  const write = (text: string, phoneMs: number): string => {
    // Both the id and the position are formed under this clock, which goes back by 1e11 ms from
    // each message to the next.
    clock.mockReturnValue(phoneMs);
    const id = bob.$genMsgId('1', ann.userId);
    there.updateMsgCtrlByPackList([{ id, type: '1', data: textOf(bob, text) }], true);
    return id;
  };
  const ids = [write('answer', 5e11), write('more', 4e11), write('most', 3e11)];
  // The real clock must be back before the next message is exchanged.
  clock.mockRestore();
  expect(shown(there)).toEqual(['question', 'answer', 'more', 'most']);
  // Sorted as text, the ids keep the order of writing, although the phone's clock ran backwards.
  expect([...ids].sort()).toEqual(ids);
  await send(here, 'next');
  await soon(() => shown(there), ['question', 'next', 'answer', 'more', 'most']);
  // What the server has refused gives way to newer messages, also when the conversation is opened again.
  DATE.setServerTime(Date.now());
  // From here on 'answer' no longer waits, so 'later' goes below it but stays above 'more' and
  // 'most', which still do.
  there.settleMsg(ids[0] ?? '');
  // In the same millisecond, neither would be later.
  await new Promise((done) => setTimeout(done, 20));
  await send(here, 'later');
  await soon(() => shown(there), ['question', 'next', 'answer', 'later', 'more', 'most']);
  // Closed, it stands in the list of conversations with what has happened last.
  there.exitNoDeleteData();
  await send(here, 'last');
  await soon(() => shown(there), ['last']);
});

it('deletes for one user only, and reports success when the server has confirmed it', async () => {
  const [here, there] = [talk(ann, bob), talk(bob, ann)];
  await enter(here);
  for (const text of ['a', 'b', 'c']) await send(here, text);
  await enter(there);
  await soon(() => shown(there), ['a', 'b', 'c']);
  const ids = there.data.msgIdList ?? [];
  // The second id belongs to a conversation between two other users. It must neither make the
  // deletion fail nor take anything else with it.
  expect(await new Promise((done) => there.delMsg([ids[0] ?? '', '1:9,8:other'], done))).toBeNull();
  // What was deleted at the beginning isn't something older to load.
  expect([shown(there), there.hasMore]).toEqual([['b', 'c'], false]);
  // Deletes up to index 3, so 'd', which gets index 4, survives.
  expect(await new Promise((done) => there.delAllMsg(3, done))).toBeNull();
  await send(here, 'd');

  const fresh = talk(await town.join(10_002), ann);
  await enter(fresh);
  await soon(() => shown(fresh), ['d']);
  // Also on the reader's other phones, even where the conversation was open.
  fresh.exit();
  await new Promise((done) => there.delAllMsg(4, done));
  // This client didn't ask for the deletion; it has to hear of it from the server.
  await soon(() => shown(fresh), []);
  expect(shown(here)).toEqual(['a', 'b', 'c', 'd']);
  ann.ws.close();
  // Without a connection there is no confirmation, so the callback must get an error.
  expect(await new Promise((done) => here.delAllMsg(4, done))).toBe(14);
});

it('brings a phone up to date that was offline, including deletions', async () => {
  const { messages } = town.community.world;
  const [here, there] = [talk(ann, bob), talk(bob, ann)];
  await enter(there);
  for (const text of ['a', 'b', 'c']) await send(here, text);
  await soon(() => shown(there), ['a', 'b', 'c']);
  // Takes the ids of 'a' and 'c', skipping 'b'.
  const [question = '', , last = ''] = there.data.msgIdList ?? [];
  // The index is stored in this phone's database after the message is shown.
  await soon(() => sql(`SELECT id FROM "im_${MD5.encode(bob.userId)}_msg_1" WHERE idx > 0`).length, 3);
  bob.ws.close();
  // Changed on the server while bob is offline, so his stored copy of 'a' is out of date when he
  // returns.
  messages.mark(ann.userId, question, { otherStatus: 'answered' });
  // The error says only that the server hasn't confirmed it. The deletion is kept on the device
  // and repeated at the next login.
  expect(await new Promise((done) => there.delMsg([last], done))).toBe(14);
  // Counts what the server would still give bob, which is all three until the deletion reaches it.
  const visible = () => messages.history(bob.userId, there.roomId, [[1, 9]]).length;
  expect(visible()).toBe(3);

  bob.destroy();
  bob = await town.join(10_002);
  const later = talk(bob, ann);
  // By the end of joining, the deletion has been made up for: the server is down to two, and 'b'
  // is the latest message of the closed conversation.
  expect([shown(later), visible()]).toEqual([['b'], 2]);
  await enter(later);
  await soon(() => shown(later), ['a', 'b']);
  expect(later.getMsgCtrl(question)?.data.param).toEqual({ otherStatus: 'answered' });
  // Confirmed once: no deletion is pending any more.
  await soon(() => sql('SELECT * FROM im_deletions'), []);
});

it('confirms a message once, although the server repeats it when the phone connects again', async () => {
  const there = talk(bob, ann);
  const confirm = vi.spyOn(bob, 'tagMsgReceived');
  const takeAgain = vi.fn();
  bob.registerPackHandler(HOOK.incoming, takeAgain);
  await send(talk(ann, bob), 'a');
  await soon(() => [shown(there), there.data.redCount], [['a'], 1]);
  bob.ws.close();
  await reconnect(bob);
  // The handler sees both deliveries, which proves that the server did repeat the message, but
  // only the first is confirmed.
  expect([takeAgain.mock.calls.length, confirm.mock.calls.length]).toEqual([2, 1]);
});

it('ignores older answers about a message that has changed', async () => {
  const { messages } = town.community.world;
  const there = talk(bob, ann);
  await enter(there);
  await send(talk(ann, bob), 'a');
  await soon(() => shown(there), ['a']);
  const [message] = messages.history(bob.userId, there.roomId, [[1]]);
  const { id = '', cms, sms, idx } = message ?? {};
  // Reads both the message in memory and its row in the database, as an old answer could spoil
  // either one.
  const marks = () => {
    const rows = sql(`SELECT param FROM "im_${MD5.encode(bob.userId)}_msg_1" WHERE idx = 1`);
    // Without a row this parses 'null' instead of throwing, so polling can go on.
    return [there.getMsgCtrl(id)?.data.param, JSON.parse(String(rows[0]?.param ?? null))];
  };
  messages.mark(bob.userId, id, { giftStatus: 1 });
  await soon(marks, [{ giftStatus: 1 }, { giftStatus: 1 }]);
  const late = { type: '1', id, cms, sms, idx, data: { ...textOf(ann, 'a'), param: { giftStatus: 0 } } };
  // Emitted as if it had come from the socket: the same message with the same times, but with the
  // earlier gift status.
  bob.ws.emit(Ws.ON_PACK, late);
  // Ignoring a pack leaves nothing to wait for. Once 'b' is shown, the older answer, which came
  // first, has had its turn.
  await send(talk(ann, bob), 'b');
  await soon(() => shown(there), ['a', 'b']);
  expect(marks()).toEqual([{ giftStatus: 1 }, { giftStatus: 1 }]);
});

it('stores that a gift was opened, without waiting for the server to send the changed message', async () => {
  const [here, there] = [talk(ann, bob), talk(bob, ann)];
  await Promise.all([here, there].map(enter));
  await send(here, 'a gift');
  await soon(() => shown(there), ['a gift']);
  const [id = ''] = there.data.msgIdList ?? [];
  there.markMsg(id, { giftStatus: 1 });
  const stored = () => sql(`SELECT contents, param FROM "im_${MD5.encode(bob.userId)}_msg_1"`);
  // The contents must stay as they were; only the marks change.
  await soon(stored, [{ contents: '[{"type":"TEXT","value":"a gift"}]', param: '{"giftStatus":1}' }]);
});

it('marks messages as read on all phones of a user while the conversation is open on one', async () => {
  const [here, there] = [talk(ann, bob), talk(bob, ann)];
  // A second client for bob, like another phone, though here it shares the database with the
  // first.
  const other = talk(await town.join(10_002), ann);
  await send(here, 'a');
  await soon(() => [there.data.redCount, other.data.redCount], [1, 1]);
  await enter(there);
  await soon(() => other.data.redCount, 0);
  // Opening and leaving on one phone must not end the reading on the other, where the conversation
  // is still open.
  await enter(other);
  other.exit();
  await send(here, 'b');
  await soon(() => shown(there), ['a', 'b']);
  // The closed conversation shows only 'b', which counts as read because the other phone displays
  // it.
  await soon(() => [shown(other), other.data.redCount, there.data.redCount], [['b'], 0, 0]);
  expect(town.community.world.messages.of(bob.userId)[0]?.redCount).toBe(0);
});

it('deletes on the server first, as the app may be closed before the device has finished', async () => {
  const [here, there] = [talk(ann, bob), talk(bob, ann)];
  await enter(here);
  await send(here, 'a');
  await soon(() => shown(there), ['a']);
  // This promise never settles, so a deletion that waited for the device would never reach the
  // server.
  vi.spyOn(bob.$dbOper, 'delMsgByRoomId').mockReturnValue(new Promise(() => {}));
  there.delAllMsg(1);
  const { messages } = town.community.world;
  await soon(() => messages.history(bob.userId, there.roomId, [[1]]).length, 0);
});

it('opens a conversation although its latest message is invalid', async () => {
  const { messages, accounts } = town.community.world;
  const [reader = { uid: '' }, writer = { uid: '' }, other = { uid: '' }] = [10_003, 10_004, 10_005].map((id) =>
    accounts.get(id),
  );
  // Posts straight into the server's store, bypassing the clients, so that the data can be
  // something no client would send.
  const send = (from: string, data: unknown) =>
    messages.post(from, { id: `1:${from},${reader.uid}:m`, data: data as object, cms: 1, isHidden: false });
  // A string where a record is expected. It must neither stop the login nor hide the message in
  // the other conversation.
  send(writer.uid, 'no record at all');
  send(other.uid, textOf(ann, 'Welcome'));
  const client = await town.join(10_003);
  await soon(() => shown(client.gocCtrl('1', other.uid)), ['Welcome']);
});

it("shows the server's messages when the device can neither read nor store any", async () => {
  const here = talk(ann, bob);
  await enter(here);
  for (const word of ['one', 'two']) await send(here, word);
  const methods = ['exists', 'create', 'find', 'findOne', 'insert', 'update', 'del'] as const;
  // From here on, each listed operation fails, both in clients that already exist and in those
  // that join later.
  const broken = methods.map((name) => vi.spyOn(dbAdapter, name).mockRejectedValue(new Error('disk I/O error')));
  const there = talk(await town.join(10_002), ann);
  await enter(there);
  await soon(() => shown(there), ['one', 'two']);
  await send(here, 'three');
  await soon(() => shown(there), ['one', 'two', 'three']);
  there.exit();
  await send(here, 'four');
  // Even the unread count has to work without the device's storage.
  await soon(() => there.data.redCount, 1);
  // All tests in this file use the same adapter, so the failures must not outlast this one.
  for (const method of broken) method.mockRestore();
});

it('refuses a login under another name, and closes the connection', async () => {
  // `IMMgr` is imported only as a type, so the class itself is taken from an existing client.
  const stranger = new (ann.constructor as typeof IMMgr)();
  stranger.setCfg({ appId: 'vimbo', userId: bob.userId });
  const { world } = town.community;
  // The login belongs to the third account, while the client claims bob's id.
  const token = world.logins.start([...world.accounts.values()][2] as Account, 'community');
  await expect(town.connect(stranger, token)).rejects.toBe(10);
  expect(stranger.loginReady).toBe(false);
  stranger.destroy();
  // Only ann and bob are left, so the refused connection was closed.
  await soon(() => town.community.im.count, 2);
});

it('closes a connection on which the server has gone silent, so that the app connects again', async () => {
  const pong = vi.fn();
  ann.registerPackHandler(HOOK.pong, pong);
  // `Date` stays real; only the timers and the monotonic clock are moved by hand.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] });
  const account = town.community.world.accounts.get(10_001) as Account;
  // Logs in again after the switch, so that the timers of this connection are the faked ones.
  await new Promise((done) => ann.login(town.community.world.logins.start(account, 'community'), done));
  const seconds = (count: number) => vi.advanceTimersByTime(count * 1000);
  ann.checkConnect();
  await soon(() => pong.mock.calls.length, 1);
  seconds(32);
  await soon(() => pong.mock.calls.length, 2);
  // A quiet spell of 20 seconds after an answer is no reason to close.
  seconds(20);
  expect(ann.ws.connected).toBe(true);
  // Pings now go nowhere and so get no answer, as on a dead line that still looks open.
  vi.spyOn(ann.ws, 'send').mockImplementation(() => {});
  seconds(50);
  expect(ann.ws.connected).toBe(false);
  vi.useRealTimers();
});

it('closes a connection on which a message got no answer, so that the app connects again and repeats it', async () => {
  const here = talk(ann, bob);
  await enter(here);
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] });
  // The pack never leaves, so its answer can't come.
  const unsent = vi.spyOn(ann.ws, 'send').mockImplementation(() => {});
  const sent = send(here, 'one');
  await soon(() => unsent.mock.calls.length, 1);
  // After 14 seconds the client still waits; at 16 seconds it has given up, failing the message
  // and closing the connection together.
  vi.advanceTimersByTime(14_000);
  expect(ann.ws.connected).toBe(true);
  vi.advanceTimersByTime(2000);
  expect([await sent, ann.ws.connected]).toEqual([IM_ERROR.timeout, false]);
  // Otherwise later tests would wait for timers that nobody advances.
  vi.useRealTimers();
});
