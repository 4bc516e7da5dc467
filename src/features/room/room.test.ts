import { beforeEach, expect, it, vi } from 'vitest';
import { EXIT } from '../../data/config/rooms';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import type { RoomDetailCtrl } from '../../model/rooms/RoomDetailCtrl';
import { RoomSeatCtrl } from '../../model/rooms/RoomSeatCtrl';
import { Visit } from '../../model/rooms/Visit';
import { TestLogin } from '../../model/testing';
import { fitPicture } from '../../ui/media/fitPicture';
import { VoiceManager } from './audio/VoiceManager';
import { PartyMgr } from './entry/PartyMgr';
import { comeBack, findOwnParty, findOwnPartyAgain, rejoin } from './entry/rejoin';
import { endVisit, leaveParty, removalIn } from './entry/visit';
import { buttonsFor } from './members/buttons';
import { askForSilence, isSilenced, nextCheckMs, SilenceWatch } from './members/silence';
import { ChatCtrl } from './messages/ChatMgr';
import { applyPartyMessage, replayMissedMessages } from './messages/intake';
import { processPartyMentionMessage } from './messages/mentions';
import { reportOperations, saveOperation } from './messages/operationLog';
import { RoomIM } from './messages/RoomIM';
import { newRoomOper } from './roomOper';
import { ownerFollow } from './screen/ownerFollow';
import { followRemoval } from './screen/staying';
import { isAnimated, playMoraSequence, throwOf } from './seats/seatGames';

// Only needed for rendering.
vi.mock('../../framework/rx', () => ({}));
const warnOfOutage = vi.hoisted(() => vi.fn());
vi.mock('../../model/rest/outage', () => ({ warnOfOutage }));

const store = new Map<string, string>();
const LocalStorage = {
  getItem: async (key: string) => store.get(key) ?? null,
  setItem: async (key: string, value: string) => void store.set(key, value),
};
beforeEach(() => {
  store.clear();
  vi.useRealTimers();
});

const NOBODY = {
  isOwner: false,
  isManager: false,
  isPlatformAdmin: false,
  isKeeper: false,
  isSeated: false,
  isSilent: false,
};
it.each([
  ['a guest can only report', {}, [0]],
  ['an owner has everything', { isOwner: true, isSeated: true }, [0, 1, 7, 8, 9, 2, 3]],
  ['who may not speak can be heard again', { isOwner: true, isSeated: true, isSilent: true }, [0, 1, 10, 2, 3]],
  ['a manager keeps plain members', { isManager: true }, [0, 7, 8, 9, 2]],
  ['managers leave each other alone', { isManager: true, isKeeper: true, isSeated: true }, [0]],
  ['an owner silences managers', { isOwner: true, isKeeper: true }, [0, 7, 8, 9, 2, 3]],
  ['an owner among the managers does not', { isOwner: true, isManager: true, isKeeper: true }, [0, 2, 3]],
  ['the platform bans, but removes nobody', { isPlatformAdmin: true, isSeated: true }, [0, 4, 5, 6]],
])('%s', (_case, roles, buttons) => {
  expect(buttonsFor({ ...NOBODY, ...roles })).toEqual(buttons);
});

it('mentions users in the room by name, in upper or lower case', () => {
  fillG({ StringUtil: { FilterCharacter: (text) => text } });
  const known = { 7: { nickname: '$& (the cat)*' } } as Record<string, unknown>;
  const room = { getAccountInfoCtrl: (id: string) => known[id] } as unknown as RoomDetailCtrl;
  const read = (text: string) => processPartyMentionMessage(text, room);
  expect([read('@7 hello @7 '), read('@8 hello')]).toEqual(['@$& (the cat)* hello @7 ', '@8 hello']);
});

it('fits pictures between the lines', () => {
  const sizes = [
    [200, 200],
    [200, 100],
    [100, 300],
    [60, 40],
  ].map(([width = 0, height = 0]) => Object.values(fitPicture(width, height, 85)).map(Math.round));
  expect(sizes).toEqual([
    [85, 85],
    [85, 53],
    [28, 85],
    [60, 40],
  ]);
});

it('sends messages written offline after reconnecting, in order and to users who are still there', () => {
  vi.useFakeTimers();
  const said: string[] = [];
  const ws = { connected: false };
  const net = { isConnected: true };
  type Body = { contents: { value: { messageContent: string } }[] };
  const sent = new Map<string, (error?: number) => void>();
  const talk = {
    isLetIn: false,
    send({ contents }: Body, done: (error?: number) => void, _context: unknown, id: string) {
      said.push(JSON.parse(contents[0]?.value.messageContent ?? '').message.text);
      sent.set(id, done);
    },
  };
  const [left, room] = [4, 5].map((chatRoomId) => ({ chatRoomId, chatId: `o-3-${chatRoomId}` }) as RoomDetailCtrl);
  const accCtrl = { id: 1, data: { id: 1, uid: 'u1' } };
  fillG({
    accCtrl,
    LANG: {},
    roomDetailMgr: { getCurRoomCtrl: () => room },
    NetInfoUtil: { state: net },
    imMgr: { ws, gocCtrl: () => talk as never, $genMsgId: () => `m${said.length}` },
  } as never);
  const speaker = new RoomIM();
  speaker.speak(left, { text: 'bye' });
  for (const text of ['one', 'two']) speaker.speak(room, { text });
  vi.advanceTimersByTime(1300);
  expect(said).toEqual([]);
  ws.connected = true;
  vi.advanceTimersByTime(700);
  expect(said).toEqual([]);
  talk.isLetIn = true;
  vi.advanceTimersByTime(700);
  expect(said).toEqual(['one', 'two']);
  // Retries are silent.
  expect(warnOfOutage).toHaveBeenCalledTimes(3);

  // The connection breaks before the server has answered.
  Object.assign(ws, { connected: false });
  net.isConnected = false;
  sent.get('m1')?.(ke.IM.IM_ERROR.disconnected);
  vi.advanceTimersByTime(1300);
  Object.assign(ws, { connected: true });
  net.isConnected = true;
  vi.advanceTimersByTime(700);
  expect([said, [...sent.keys()]]).toEqual([
    ['one', 'two', 'two'],
    ['m0', 'm1'],
  ]);
});

it('keeps every log entry until the server has accepted it', async () => {
  let refusal: unknown = 'busy';
  const partyIMLog = vi.fn(async (_batch: readonly { type: string }[]) => refusal);
  fillG({ LocalStorage, APIClient: { partyIMLog: partyIMLog as never }, log: { warn() {} } });
  for (const type of ['a', 'b']) saveOperation({ type });
  reportOperations();
  saveOperation({ type: 'c' });
  await expect.poll(() => partyIMLog).toHaveBeenCalled();
  refusal = {};
  reportOperations();
  reportOperations();
  await expect.poll(() => partyIMLog).toHaveBeenCalledTimes(2);
  expect(partyIMLog.mock.calls.map(([batch]) => batch.map(({ type }) => type).join(''))).toEqual(['ab', 'abc']);
});

it('reports a long log in parts, and keeps those that were refused or lost', async () => {
  const failures = [{ code: 400 }, undefined, { mayPass: true }];
  let sent = '';
  const partyIMLog = async (batch: readonly { type: string }[]) => {
    sent += `${batch.map(({ type }) => type).join('')} `;
    const failure = failures.shift();
    if (failure) throw failure;
    return {};
  };
  fillG({ LocalStorage, APIClient: { partyIMLog: partyIMLog as never }, log: { warn() {} } });
  for (const type of 'abcd') saveOperation({ type, content: 'x'.repeat(50_000) });
  for (const all of ['a b c ', 'a b c a c de ', 'a b c a c de e ']) {
    reportOperations();
    await expect.poll(() => sent).toBe(all);
    saveOperation({ type: 'e' });
  }
});

it('reports the log also after a login that has expired during a report', async () => {
  const partyIMLog = vi.fn(() => new Promise(() => {}));
  fillG({ LocalStorage, APIClient: { partyIMLog: partyIMLog as never } });
  for (const times of [1, 2]) {
    new TestLogin();
    saveOperation({ type: 'a' });
    reportOperations();
    await expect.poll(() => partyIMLog).toHaveBeenCalledTimes(times);
  }
  ke.releaseGMgr();
});

it('adds only missed messages from the history, none about things that are over, and none to the next party', async () => {
  const party = { chatRoomId: 5 };
  const taken: unknown[] = [];
  const said = (id: string, sms: number, type = 'TEXT') => ({
    id,
    sms,
    idx: 1 + Number(id.split(':').at(-1)),
    contents: [{ type, value: `{"chatId":"${id}"}` }],
  });
  const history = new Map(Array.from({ length: 200 }, (_, at) => [`2:5:${at}`, said(`2:5:${at}`, 10 + at)]));
  const missed = ['CHANGE_ROOM_TYPE', 'ROOM_INFO_UPDATE', 'TEXT', 'ROOM_INFO_UPDATE'];
  for (const [at, type] of missed.entries()) history.set(`2:5:${200 + at}`, said(`2:5:${200 + at}`, 300 + at, type));
  const talk = { getMsgCtrl: (id: string) => ({ data: history.get(id) }) };
  fillG({
    LocalStorage,
    accCtrl: { data: {} },
    dataInfoCtrl: { data: {} },
    roomDetailMgr: { getCurRoomCtrl: () => party },
    imMgr: { gocCtrl: () => talk },
    imInfoCtrl: { handleImGroupChatMessage: ({ chatId }: { chatId: string }) => taken.push(chatId) },
  } as never);
  store.set('GET_MSGLIST_TIME', '{"timestamp":9}');
  history.set('2:5:204', { ...said('2:5:204', 400), idx: 0 });
  const ids = [...history.keys()];
  for (const id of ids.slice(0, 200)) applyPartyMessage(said(id, 0), 'chat', 5);
  taken.length = 0;
  await replayMissedMessages(ids, 'chat', 5);
  expect(taken).toEqual(['2:5:202']);
  await expect.poll(() => taken).toEqual(['2:5:202', '2:5:203']);

  vi.useFakeTimers();
  // Senders choose the kind, also a name that every object has.
  for (const at of [205, 206]) history.set(`2:5:${at}`, said(`2:5:${at}`, 500, 'constructor'));
  await replayMissedMessages([...history.keys()], 'chat', 5);
  party.chatRoomId = 6;
  vi.runAllTimers();
  expect(taken).toEqual(['2:5:202', '2:5:203', '2:5:205']);
});

it('shows missed lines above newer ones that arrived before them', () => {
  fillG({ accCtrl: { id: 1 } } as never);
  const chat = new ChatCtrl();
  const add = (msgId: string, ms?: number) => chat.appendItem({ msgId, ms });
  add('rules');
  add('first', 10);
  add('after the reconnection', 40);
  add('a note on this phone');
  add('missed', 20);
  add('missed, too', 30);
  add('latest', 50);
  expect(chat.getMsgIdList().reverse()).toEqual([
    'rules',
    'first',
    'missed',
    'missed, too',
    'after the reconnection',
    'a note on this phone',
    'latest',
  ]);
});

it('ignores outdated answers about follows and mutes', async () => {
  const answers: ((answer: unknown) => void)[] = [];
  const ask = (): Promise<never> => new Promise((answer) => answers.push(answer as never));
  const [last, next] = [5, 6].map((id) => ({ id, ownerId: id })) as [RoomDetailCtrl, RoomDetailCtrl];
  fillG({
    accCtrl: { id: 1 },
    roomDetailMgr: { getCurRoomCtrl: () => next },
    APIClient: { getUsersInfo: ask, getChatBanStatus: ask },
  });
  const follows: unknown[] = [];
  ownerFollow.load(last);
  ownerFollow.load(next);
  // The user follows through another button before the answer arrives.
  ownerFollow.take(1);
  ownerFollow.on('followStatic', (status) => follows.push(status));
  const told = vi.fn();
  for (const { id } of [last, next]) void askForSilence({ roomId: id, forbidAccountId: 1, cb: told });
  for (const answer of answers) answer(answers.indexOf(answer) < 2 ? [{ userFollow: 0 }] : { isForbid: 1 });
  await expect.poll(() => told).toHaveBeenCalled();
  expect([told.mock.calls.length, follows]).toEqual([1, []]);
});

it('offers to follow an owner again only after a failure, and only in their party', () => {
  const [here, next] = [5, 6].map((id) => ({ id, ownerId: id })) as [RoomDetailCtrl, RoomDetailCtrl];
  let current = here;
  let fail = (): void => {};
  const followOwner = (_whom: object, _done: () => void, onError: () => void) => {
    fail = onError;
  };
  fillG({ accCtrl: { followOwner }, roomDetailMgr: { getCurRoomCtrl: () => current } } as never);
  const offers = [here, next].map((then) => {
    ownerFollow.take(0);
    ownerFollow.follow(here);
    current = then;
    const { followStatic } = ownerFollow.data;
    fail();
    return [followStatic, ownerFollow.data.followStatic];
  });
  expect(offers).toEqual([
    [1, 0],
    [1, 1],
  ]);
});

it.each([
  ['the dice', 2],
  ['the finger game', 1],
] as const)('animates and shows the throw of each player when somebody else plays %s just after', (_name, next) => {
  vi.useFakeTimers();
  const oper = newRoomOper(false);
  const look = () => [[1, 2].filter((player) => throwOf(oper, player)), ['first', 'second'].filter(isAnimated)];
  playMoraSequence(oper, 1, 'first', 5, 2);
  vi.advanceTimersByTime(1500);
  const shown = [look()];
  playMoraSequence(oper, 2, 'second', 2, next);
  for (const ms of [100, 500, 1000, 500, 1000]) {
    vi.advanceTimersByTime(ms);
    shown.push(look());
  }
  expect(shown).toEqual([
    [[1], ['first']],
    [
      [1, 2],
      ['first', 'second'],
    ],
    [[1, 2], ['second']],
    [[2], ['second']],
    [[2], []],
    [[], []],
  ]);
  vi.useRealTimers();
});

/** The user is in a party until this phone leaves it. */
const party = (visit?: Visit) => ({
  visit,
  getCurRoomCtrl() {
    return this.visit?.room;
  },
  leaveDestroy() {
    this.visit = undefined;
  },
});

it.each([
  ['by the owner', { accountId: 9, accountIdStatus: 1 }, true, [[4073, { nickname: 'Sunny' }]]],
  ['by an administrator', { accountId: 9 }, false, [[4074, { nickname: 'Sunny' }]]],
  ['by a blacklist', undefined, false, [['removed']]],
  ['by leaving on another device', 'left', true, [['left']]],
  ['by its end', 'closed', false, [['over']]],
  ['by its end, which the screen of the party shows itself', 'closed', true, []],
] as const)('tells a guest once who has lost a party %s', (_how, told, isInFront, messages) => {
  vi.useFakeTimers();
  const room = { id: 5, ownerId: 2, getAccountInfoCtrl: () => ({ nickname: 'Sunny' }) } as unknown as RoomDetailCtrl;
  const visit = new Visit(room);
  if (isInFront) visit.show({});
  const roomDetailMgr = party(visit);
  fillG({
    LANG: { move_out_room: 'removed', party_finish: 'over', party_left: 'left' },
    accCtrl: { id: 1 },
    bizInfoCtrl: { data: {} },
    dataInfoCtrl: { data: {} },
    roomDetailMgr,
  } as never);
  const show = vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  show.mockClear();
  const how =
    typeof told === 'string' ? { reason: EXIT[told] } : told ? removalIn(room, told) : { reason: EXIT.removed };
  // The server may say so twice.
  for (let time = 0; time < 2; time++) endVisit(room, how);
  vi.runAllTimers();
  expect([show.mock.calls, roomDetailMgr.visit]).toEqual([messages, undefined]);
});

it.each([
  ['comes back after the server has missed them', { hasLeft: false }, [5]],
  ['stays away after leaving on another device', { hasLeft: true }, []],
  ['stays away when the server gives no reason', undefined, []],
])('a user who is no longer counted as a guest %s', (_case, param, entered) => {
  vi.useFakeTimers();
  const enter = vi.fn();
  fillG({
    accCtrl: { id: 1 },
    APIClient: { errorLog: async () => {} },
    roomDetailMgr: { enter, getCurRoomCtrl: () => undefined },
  } as never);
  followRemoval({ id: 5 } as RoomDetailCtrl, { code: 4009, param });
  expect(enter.mock.calls.map(([{ roomId }]) => roomId)).toEqual(entered);
});

it.each([
  ['returns to the party in which it was, although answers are lost', '1/505', [5, 5]],
  ['stays out of a party that is on another device', undefined, []],
  ['stays out of the last party of this phone, as there is another now', '1/404', []],
  ["stays out of a party in which the phone's last user was", '2/505', []],
  ['brings back a host who still has their seat', '1/505', [5, 5], { ownerId: 1, seats: [1] }],
  ['only shows the button to a host who was away for long', '1/505', [], { ownerId: 1, seats: [0] }],
])('after a restart, a phone %s', async (_case, stored, entered, open: object = { ownerId: 2 }) => {
  vi.useFakeTimers();
  if (stored) store.set('party_here', stored);
  const room = { id: 5, code: 505, getSeatInfoCtr() {}, ...open } as unknown as RoomDetailCtrl;
  const lost = { code: ke.NO_ANSWER };
  const getUserRoomStatus = vi.fn((_query: object, onOk: () => void) => {
    roomDetailMgr.visit = new Visit(room);
    onOk();
  });
  getUserRoomStatus.mockImplementationOnce((...[, , onError]: unknown[]) => (onError as ke.OnError)(lost));
  const enter = vi.fn((_where: { roomId: number }, onOk: () => void) => onOk());
  enter.mockImplementationOnce((...[, , onError]: unknown[]) => (onError as ke.OnError)(lost));
  const roomDetailMgr = {
    ...party(),
    ownParty: undefined as object | undefined,
    enter,
    getUserRoomStatus,
    isStayingIn: (one?: object) => one === roomDetailMgr.getCurRoomCtrl(),
    findParty: (take: (found: RoomDetailCtrl) => void) => take(room),
    noteOwnParty(own?: object) {
      this.ownParty = own;
    },
  };
  const listen = vi.spyOn(VoiceManager, room.ownerId === 1 ? 'enterOnStage' : 'enterRoom').mockReturnValue();
  fillG({
    LocalStorage,
    accCtrl: { id: 1 },
    musicPlayerInfoCtrl: { data: {} },
    roomDetailMgr,
  } as never);
  await rejoin();
  await vi.runAllTimersAsync();
  expect(enter.mock.calls.map(([{ roomId }]) => roomId)).toEqual(entered);
  const isBack = entered.length > 0;
  const { visit, ownParty } = roomDetailMgr;
  const isOwn = room.ownerId === 1;
  expect([listen.mock.calls.length, !!visit, !!ownParty]).toEqual([+isBack, isBack, isOwn && !isBack]);
  listen.mockRestore();
});

it.each([
  ['enters the chat again, out of which they were put', true, 1],
  ['leaves that to the connection while it is being made', false, 0],
])('whoever is brought back to a party %s', (_case, isLetIn, entries) => {
  const room = { id: 5, chatRoomId: 5, ownerId: 2, ownerUid: 'u2' } as unknown as RoomDetailCtrl;
  const talk = { isLetIn, forgetEntry: () => Object.assign(talk, { isLetIn: false }), enter: vi.fn() };
  const roomDetailMgr = { getCurRoomCtrl: () => room, enter: (_where: object, onOk: () => void) => onOk() };
  fillG({
    accCtrl: { id: 1 },
    chatMgr0: { open() {}, getMb: () => ({ getMsgIdList: () => ['m1'] }) },
    imMgr: { ws: { connected: true }, gocCtrl: () => talk },
    roomDetailMgr,
  } as never);
  comeBack(room);
  expect([talk.enter.mock.calls.length, talk.isLetIn]).toEqual([entries, false]);
});

it('looks for an own party until there is an answer, and at a return to the app only after a while', async () => {
  vi.useFakeTimers();
  const noteOwnParty = vi.fn();
  const findParty = vi.fn((take: (found?: object) => void) => take({ id: 5, ownerId: 2 }));
  const lose = (...[, onError]: unknown[]) => (onError as ke.OnError)({ code: ke.NO_ANSWER });
  for (let lost = 0; lost < 3; lost++) findParty.mockImplementationOnce(lose);
  fillG({ accCtrl: { id: 1 }, roomDetailMgr: { findParty, noteOwnParty, isStayingIn: () => true } } as never);
  const looksAfter = async (pauseMs: number) => {
    vi.advanceTimersByTime(pauseMs);
    findOwnPartyAgain();
    await vi.advanceTimersByTimeAsync(0);
    return findParty.mock.calls.length;
  };
  await findOwnParty();
  expect(await looksAfter(1000)).toBe(2);
  await vi.advanceTimersByTimeAsync(30_000);
  expect(findParty).toHaveBeenCalledTimes(3);
  await vi.advanceTimersByTimeAsync(30_000);
  expect([await looksAfter(1000), await looksAfter(1000), await looksAfter(600_000)]).toEqual([4, 4, 5]);
  // It is somebody else's.
  expect(noteOwnParty.mock.calls).toEqual([[undefined], [undefined]]);
});

it.each([
  ['ends the visit when the server refuses', 4033, [5]],
  ['keeps it when the connection was lost', ke.NO_ANSWER, []],
])('a guest who returns to their party %s', (_case, code, left) => {
  vi.useFakeTimers();
  const room = { id: 5, ownerId: 2 } as RoomDetailCtrl;
  const leaveDestroy = vi.fn();
  const enterCheck = (_where: object, _onOk: () => void, onError: ke.OnError) => onError({ code });
  const roomDetailMgr = { ...party(new Visit(room)), enterCheck, leaveDestroy, getMb: () => room };
  fillG({ accCtrl: { id: 1 }, roomDetailMgr } as never);
  new PartyMgr().enterRoom(5);
  vi.runAllTimers();
  expect(leaveDestroy.mock.calls.map(([{ roomId }]) => roomId)).toEqual(left);
});

it('asks about a mute at its end, but not every second when the known end is over', () => {
  vi.useFakeTimers();
  expect([60_000, -1, 0].map((ms) => nextCheckMs(Date.now() + ms))).toEqual([61_000, 15_000, 15_000]);
});

it('knows whether the user is muted, though answers come late or never', async () => {
  vi.useFakeTimers();
  const questions: { answer: (silence: object) => void; lose: () => void }[] = [];
  const getChatBanStatus = () =>
    new Promise((answer, fail) => questions.push({ answer, lose: () => fail({ mayPass: true }) }));
  fillG({
    accCtrl: { id: 1 },
    dataInfoCtrl: { data: {} },
    biCommunity: { event() {} },
    roomDetailMgr: { getCurRoomCtrl: () => ({ id: 5 }) },
    APIClient: { getChatBanStatus },
  } as never);
  const watch = new SilenceWatch(5);
  watch.ask();
  watch.hear(Date.now() + 60_000);
  questions[0]?.answer({ isForbid: 0 });
  await vi.advanceTimersByTimeAsync(59_000);
  expect([isSilenced(), questions.length]).toEqual([true, 1]);
  await vi.advanceTimersByTimeAsync(2000);
  questions[1]?.lose();
  await vi.advanceTimersByTimeAsync(3000);
  questions[2]?.answer({ isForbid: 0 });
  await vi.advanceTimersByTimeAsync(60_000);
  expect([isSilenced(), questions.length]).toEqual([false, 3]);
  watch.ask();
  watch.end();
  questions[3]?.lose();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(questions.length).toBe(4);
});

it.each([
  ['lets the user leave', true],
  ['has them stay', false],
])('blocks all input until the server %s; nobody hears them from the press on', (_answer, isLetOut) => {
  let answer = (): void => {};
  const leave = (_where: object, onOk?: () => void, onError?: ke.OnError) => {
    answer = () => (isLetOut ? onOk?.() : onError?.({ code: 500 }));
  };
  const seat = new RoomSeatCtrl();
  const updateMicDisable = vi.fn();
  const room = { id: 5, ownerId: 2, getSeatInfoCtr: () => seat, updateMicDisable } as unknown as RoomDetailCtrl;
  const visit = new Visit(room);
  visit.come();
  fillG({ accCtrl: { id: 1 }, roomDetailMgr: { leave, visit, getCurRoomCtrl: () => room } });
  const state = () => [!!ke.loading.getCtrl('default')?.isOpen, visit.microphone];
  expect(state()).toEqual([false, 'open']);
  leaveParty();
  expect(state()).toEqual([true, 'muted']);
  answer();
  expect(state()).toEqual([false, 'muted']);
});
