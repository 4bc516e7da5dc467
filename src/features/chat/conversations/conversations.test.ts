import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { LANG } from '../../../data';
import { G, ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import type { AccountInfoCtrl } from '../../../model';
import { recordEmitter } from '../../../model/recordClass';
import { getMessageCount, updateChatlist } from '../../../model/rest/services';
import { buildMessage } from '../messaging/privateMessage';
import { ChatListMgr } from './ChatListMgr';
import { findListed, roomInfoOf } from './lookup';
import type { Entry } from './records';

vi.mock('../../../model/rest/services', () => ({ getMessageCount: vi.fn(), updateChatlist: vi.fn() }));
vi.mock('../archive/peers', () => ({ peersInArchive: async () => [] }));

const ME = { id: 1, uid: 'u1', sex: 2 };
const load = vi.fn();
/** The time of the latest message of each conversation, by the other user's uid. */
let times: Record<string, number>;
/** The user's messages that the server doesn't have yet. */
let waiting: Set<string>;
/** The ids of messages that were put into conversations. */
let placed: unknown[];
let list: ChatListMgr;

beforeEach(() => {
  times = {};
  waiting = new Set();
  placed = [];
  load.mockReset();
  vi.mocked(getMessageCount)
    .mockReset()
    .mockResolvedValue({ fan: { unreadNum: 8, date: 5 } });
  vi.mocked(updateChatlist).mockReset().mockResolvedValue(1);
  class AccountInfoCtrl extends recordEmitter('IAccountInfo') {}
  const gocCtrl = (roomType: string, rid: string) => ({
    roomType,
    rid,
    data: { redCount: 3 },
    prepared: true,
    prepare: (done: () => void) => done(),
    getReady: async () => {},
    getNoIdxMsgCtrl: () => waiting,
    updateMsgCtrlByPackList: ([{ id }]: [ke.IM.Pack]) => placed.push(id),
    getLastMsgCtrl: () => ({ data: times[rid] ? { sms: times[rid] } : {} }),
  });
  fillG({
    LANG,
    log: ke.LOG.create('test'),
    accCtrl: { data: ME },
    dataInfoCtrl: { data: {} },
    AccountInfoCtrl,
    APIClient: { pushImInfos: load },
    redDotMgr: { setCount: vi.fn() },
    imMgr: { gocCtrl },
    appInfo: {},
  } as unknown as Parameters<typeof fillG>[0]);
  list = new ChatListMgr();
  G.chatListMgr = list;
});
afterEach(() => vi.useRealTimers());

const talk = (n: number, more: Entry = {}): Entry => ({
  rid: `u${n}`,
  roomId: `1:u1,u${n}`,
  recAccountId: n,
  accountId: 1,
  nickname: `N${n}`,
  ...more,
});
const fill = (...entries: Entry[]): Promise<void> => {
  load.mockResolvedValue(entries);
  // As the start of the app does.
  list.getSystemMsg();
  return new Promise((done) => list.initList(done));
};

it('lists pinned conversations first, then conversations and notices by time', async () => {
  times = { u2: 10, u3: 30, u4: 20, u5: 4 };
  await fill(talk(2, { isTop: 1 }), { rid: '100' }, talk(3), talk(4), talk(5), { rid: '104' });
  await expect.poll(() => list.getMsgByRoomId('100')).toBeTruthy();
  expect(list.getRoomIdList()).toEqual(['1:u1,u2', '1:u1,u3', '1:u1,u4', '100', '1:u1,u5', '104']);
  expect(list.getCtrl('1:u1,u2')?.data.accountId).toBe(2);
});

it('shows what has waited since the last run of the app, unless the conversation has gone on', async () => {
  times = { u2: 30, u3: 10 };
  const ids = ['1:u1,u2:a', '1:u1,u3:b'];
  const getItem = async (key: string) => JSON.stringify({ id: key.replace('unsent:', ''), cms: 20 });
  const getAllKeys = async () => ids.map((id) => `unsent:${id}`);
  Object.assign(G, { LocalStorage: { getAllKeys, getItem } });
  await fill(talk(2), talk(3));
  await expect.poll(() => placed).toEqual([ids[1]]);
});

it('places the row of anonymous conversations by the time of the latest one', async () => {
  times = { u2: 1, u3: 9, u4: 5 };
  await fill(talk(2), talk(4), { rid: '106' }, talk(3, { roomId: '7:u1,u3' }));
  expect(list.getRoomIdList().slice(0, 3)).toEqual(['106', '7:u1,u3', '1:u1,u4']);
});

it('only seems to be empty on a new phone, until its messages have come', async () => {
  await fill(talk(2));
  expect(list.isComplete).toBe(false);
  Object.assign(G.imMgr ?? {}, { loginReady: true });
  expect(list.isComplete).toBe(true);
});

it('counts every message once, although anonymous conversations share a row', async () => {
  times = { u2: 1, u3: 2 };
  await fill(talk(2), talk(3, { roomId: '7:u1,u3' }), { rid: '106' }, { rid: '100' });
  await expect.poll(() => list.getMsgByRoomId('100')).toBeTruthy();
  list.getRoomIdList();
  list.getMsgs();
  expect(list.redCount).toEqual({ all: 14, hide: 3, system: 8, private: 3, chat: 9 });
});

it('never shows the name of somebody in an anonymous conversation', async () => {
  await fill(talk(2), talk(2, { roomId: '7:u1,u2', nickname: '?' }));
  list.updateUserInfo({ accountId: 2, nickname: 'Anna' });
  list.updateUserRemarkName({ accountId: 2, remarkName: 'My Anna' });
  const names = ['1:u1,u2', '7:u1,u2'].map((id) => list.getCtrl(id)?.data.accountInfoCtrl?.data);
  expect(names).toMatchObject([{ nickname: 'Anna', remarkName: 'My Anna' }, { nickname: '?' }]);
  expect(names[1]).not.toHaveProperty('remarkName');
});

it.each([
  ['the first list', []],
  ['a list', [talk(2)]],
])('takes %s although people change meanwhile, with what they have changed', async (_which, known) => {
  if (known.length) await fill(...known);
  let answer = (_entries: Entry[]): void => {};
  load.mockClear().mockReturnValue(new Promise((done) => (answer = done)));
  if (known.length) list.refresh();
  else list.initList();
  await vi.waitFor(() => expect(load).toHaveBeenCalled());
  list.updateUserInfo({ accountId: 2, nickname: 'Anna' });
  answer([talk(2), talk(3)]);
  await vi.waitFor(() => expect(list.getCtrl('1:u1,u3')).toBeDefined());
  expect(list.getCtrl('1:u1,u2')?.data.accountInfoCtrl?.data.nickname).toBe('Anna');
  expect(load).toHaveBeenCalledOnce();
});

it('loads again after a failure, but not after a logout', async () => {
  vi.useFakeTimers();
  load.mockRejectedValue(new Error('away'));
  await new Promise<void>((done) => list.initList(done));
  await vi.advanceTimersByTimeAsync(5000);
  expect(load).toHaveBeenCalledTimes(2);
  list.destroy();
  await vi.advanceTimersByTimeAsync(20_000);
  expect(load).toHaveBeenCalledTimes(2);
});

it('requests the data of a conversation once, and not while the list that may contain it is loading', async () => {
  const received = { sid: 'u9', senAccountId: 9, rid: 'u1', recAccountId: 1, chatType: 1, chatSource: 2 };
  list.updateServeChatlist(1, { ...received, sid: 'u2', senAccountId: 2 });
  list.updateServeChatlist(1, received);
  await fill(talk(2));
  list.updateServeChatlist(1, { ...received, sid: 'u1', senAccountId: 1 });
  expect(vi.mocked(updateChatlist).mock.calls).toEqual([
    [{ accountId: 1, sid: 'u1', rid: 'u9', recAccountId: '9', status: 1, chatType: 1, chatSource: 2 }],
  ]);
});

it('finds a conversation by its id or its user', async () => {
  await fill(talk(2), talk(3, { roomId: '7:u1,u3' }));
  expect(['1:u1,u2', 'u2', 'u8', '7:u3,u1', '1:', ''].map((id) => roomInfoOf(id))).toEqual([
    { rid: 'u2', type: '1', exist: true, roomId: '1:u1,u2' },
    { rid: 'u2', type: 1, exist: true, roomId: '1:u1,u2' },
    { rid: 'u8', type: 1, exist: false, roomId: 'u8' },
    { rid: 'u3', type: '7', exist: false, roomId: '7:u3,u1' },
    undefined,
    undefined,
  ]);
  expect(findListed('u3', 7)).toEqual({ exist: true, roomId: '7:u1,u3' });
});

it('finds a conversation for which the server names only the other user', async () => {
  await fill({ rid: 'user3' }, { rid: 'user3', chatType: 7 }, { rid: '106' });
  expect(list.roomIdList).toEqual(['106', '1:u1,user3', '7:u1,user3']);
});

it('lists a new conversation while its first message waits, until the server lists it', async () => {
  await fill(talk(2));
  const [room, peer] = [{ roomId: '1:u1,u3', rid: 'u3' }, { data: { accountId: 3, nickname: 'N3' } }];
  waiting.add('first');
  list.addWaiting(room as ke.IM.RoomCtrl, peer as AccountInfoCtrl);
  expect(list.getMsgByRoomId('1:u1,u3')).toMatchObject({ name: 'N3', accountId: 3 });
  await fill(talk(2));
  expect([list.getRoomIdList(), findListed('u3').exist]).toEqual([['1:u1,u2', '1:u1,u3'], false]);
  waiting.clear();
  await fill(talk(2), talk(3));
  expect(findListed('u3').exist).toBe(true);
  await fill(talk(2));
  expect(list.getRoomIdList()).toEqual(['1:u1,u2']);
});

const rec = { uid: 'u2', accountId: 2 };
it.each([
  ['as it is', {}, { prohibit: 0, SendStatus: 1 }, { otherStatus: null }],
  [
    'limited: the other side gets nothing',
    { smRes: 2, sendStatus: 2 },
    { prohibit: 2, SendStatus: 2 },
    { otherStatus: null },
  ],
  ['refused', { smRes: 0, sendStatus: 0 }, { prohibit: 0, SendStatus: 0 }, { otherStatus: null }],
  ['hidden by the caller', { prohibit: 0, smRes: 2 }, { prohibit: 0, SendStatus: 2 }, { otherStatus: null }],
  ['an unopened gift', { msgType: 'GIFT' as const, param: '100' }, { prohibit: 0, SendStatus: 1 }, { giftStatus: 0 }],
])('writes a message %s', (_what, given, footer, param) => {
  const message = buildMessage({ rec, msgValue: 'Hi', ...given });
  expect(message).toMatchObject({ footer: { ...footer, SendAccountId: 1 }, param });
  expect(message.ext).toEqual({
    sid: 'u1',
    senAccountId: 1,
    rid: 'u2',
    sex: 2,
    recAccountId: 2,
    chatType: 1,
    chatSource: 0,
  });
});
