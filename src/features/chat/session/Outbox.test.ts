import { expect, it, vi } from 'vitest';
import { G, ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import type { PrivateMessageParams } from '../messaging/privateMessage';
import { unsent } from '../messaging/unsent';
import { writeToRoom } from '../messaging/withOpenRoom';
import type { Conversation } from './Conversation';
import { Outbox } from './Outbox';

/** What the outbox needs of the app while somebody is logged in. */
const app = {
  log: { info() {}, error() {} },
  accCtrl: { data: { id: 1, uid: '11' } },
  appInfo: {},
  APIClient: { msgAudit: async () => 1, pushMsg: async () => {}, postAddChatRecord: async () => {} },
  LANG: {},
  CheckRealNameAuthentication: () => true,
  NetInfoUtil: { state: { isConnected: true } },
  imMgr: { ws: { connected: true } },
  LocalStorage: { setItem: async () => {}, removeItem: async () => {}, getAllKeys: async () => [] },
};

/** A conversation whose messages all reach the server. */
function conversation(sent: () => void) {
  let ids = 0;
  const mgr = { $genMsgId: () => `1:11,22:${ids++}`, $saveMsg: async () => {}, saveMsg: async () => {} };
  const room = {
    mgr,
    roomType: 1,
    userId: '11',
    rid: '22',
    roomId: '1:11,22',
    getMsgCtrl: () => undefined,
    updateMsgCtrlByPackList: () => {},
    send: vi.fn((_message: object, done: () => void) => done()),
  };
  const chat = { room, receiver: { uid: '22', accountId: 2 }, user: {}, data: {}, mayWrite: true, sent };
  return chat as unknown as Conversation & { room: typeof room };
}

/** A phone without a line to the message server. What it stores outlives the app. */
function phoneInTunnel() {
  const line = { connected: false, isKnown: true };
  const stored = new Map<string, string>();
  const store = async (key: string, text: string) => void stored.set(key, text);
  fillG({
    ...app,
    imMgr: { ws: line },
    LocalStorage: {
      setItem: store,
      keep: store,
      getItem: async (key: string) => stored.get(key),
      removeItem: async (key: string) => void stored.delete(key),
      getAllKeys: async () => [...stored.keys()].reverse(),
    },
  } as never);
  ke.setHost({} as never);
  const arrived: ke.IM.MessagePayload[] = [];
  /** The conversation, as it is after a start of the app. */
  const open = () => {
    const chat = conversation(() => {});
    const shown = new Map<string, object>();
    Object.assign(chat.room, {
      isInRoom: true,
      getMsgCtrl: (id: string) => shown.get(id),
      updateMsgCtrlByPackList([{ id, data }]: [ke.IM.Pack]) {
        shown.set(String(id), { data: data as object });
      },
      send(message: ke.IM.MessagePayload, done: (error?: unknown) => void) {
        if (!line.connected || !line.isKnown) return done(ke.IM.IM_ERROR.disconnected);
        arrived.push(message);
        done();
      },
    });
    chat.room.mgr.$genMsgId = () => ke.IM.genMsgId(1, '11', '22');
    return { ...chat, outbox: new Outbox(chat), shown };
  };
  /** Ends the app: only what is stored stays. */
  const restart = async () => {
    const kept = [...stored];
    for (const id of await unsent.all()) await unsent.delete(id);
    for (const [key, text] of kept) stored.set(key, text);
    return open();
  };
  const texts = () => arrived.map(({ contents }) => (contents as { value: unknown }[])[0]?.value);
  return { line, stored, arrived, texts, open, restart };
}

it.each([
  ['all servers', { connected: false }],
  ['the moderation alone', { connected: true }],
  ['the login on a new connection', { connected: true, isKnown: false }],
])('sends what was written during an outage of %s in the order in which it was written', async (_which, outage) => {
  const phone = phoneInTunnel();
  Object.assign(phone.line, outage);
  const check = vi.spyOn(G.APIClient, 'msgAudit');
  if (phone.line.isKnown) check.mockRejectedValue({ code: 404, mayPass: true });
  const { outbox } = phone.open();
  const written = ['one', 'two', 'three', 'four', 'five', 'six'];
  for (const value of written) {
    outbox.write({ kind: 'TEXT', value });
    await outbox.resendWaiting();
  }
  Object.assign(phone.line, { connected: true, isKnown: true });
  check.mockResolvedValue(1);
  await outbox.resendWaiting();
  expect(phone.texts()).toEqual(written);
});

const rec = { uid: '22', accountId: 2 };
it.each<[string, PrivateMessageParams, object]>([
  [
    'a greeting',
    { rec, msgValue: 'Hi', chatSource: 1, sendStatus: 6 },
    { ext: { chatSource: 1 }, footer: { SendStatus: 6 } },
  ],
  ['an answer to a star', { rec, msgValue: 'Me too', sendStatus: 5, prohibit: 0 }, { footer: { SendStatus: 5 } }],
  ['a note about a gift', { rec, msgType: 'GIFT', msgValue: '{}', sendStatus: 1 }, { param: { giftStatus: 0 } }],
])(
  'sends %s that had no line after a restart: once, as it was written, between the texts',
  async (_what, note, sent) => {
    const phone = phoneInTunnel();
    const { outbox, room } = phone.open();
    outbox.write({ kind: 'TEXT', value: 'first' });
    await outbox.resendWaiting();
    await expect(writeToRoom(room as never, note)).rejects.toBe(ke.IM.IM_ERROR.disconnected);
    outbox.write({ kind: 'TEXT', value: 'third' });
    await outbox.resendWaiting();

    const later = await phone.restart();
    phone.line.connected = true;
    for (let line = 0; line < 2; line++) await later.outbox.resendWaiting();
    expect(phone.texts()).toEqual(['first', note.msgValue, 'third']);
    expect(phone.arrived[1]).toMatchObject(sent);
    expect([...phone.stored.keys()]).toEqual([]);
  },
);

it('sends nothing to somebody who has blocked the user, but what only the user sees', async () => {
  const phone = phoneInTunnel();
  const { outbox, room } = phone.open();
  outbox.write({ kind: 'TEXT', value: 'Hello?' });
  await outbox.resendWaiting();
  for (const [msgValue, prohibit] of [
    ['Hi', 0],
    ['Blocked', 2],
  ])
    await writeToRoom(room as never, { rec, msgValue, prohibit: Number(prohibit) }).catch(() => {});
  const later = await phone.restart();
  phone.line.connected = true;
  later.data.shieldStatus = 2;
  await later.outbox.resendWaiting();
  expect(phone.texts()).toEqual(['Blocked']);
  later.data.shieldStatus = 0;
  await later.outbox.resendWaiting();
  expect(phone.texts()).toEqual(['Blocked', 'Hello?', 'Hi']);
});

it('sends what an earlier version of the app has stored only in the message database', async () => {
  const phone = phoneInTunnel();
  const { outbox, shown } = phone.open();
  shown.set('1:11,22:0', { data: { contents: [{ type: 'TEXT', value: 'old' }] } });
  phone.stored.set('unsent:1:11,22:0', '1');
  phone.line.connected = true;
  await outbox.resendWaiting();
  expect(phone.texts()).toEqual(['old']);
});

it.each([
  ['until the server has them', ['disconnected', 'timeout', undefined], 3],
  ['unless the server refuses', ['disconnected', 4242], 2],
  ['but gives up what the server never answers', Array<'timeout'>(9).fill('timeout'), 6],
] as const)("repeats the app's own notices after a lost connection, %s", async (_case, answers, sent) => {
  fillG(app as never);
  ke.setHost({} as never);
  const chat = conversation(() => {});
  const ids: unknown[] = [];
  const send = (message: object, done: (error?: unknown) => void, _context: unknown, id: string) => {
    const answer = answers[ids.length];
    ids.push(id);
    Object.assign(chat.room, { getMsgCtrl: () => ({ data: message }) });
    done(typeof answer === 'string' ? ke.IM.IM_ERROR[answer] : answer);
  };
  Object.assign(chat.room, { isInRoom: true, send, settleMsg() {} });
  const outbox = new Outbox(chat);
  outbox.say('SYSTEM_Msg', 'APPLY:22', {});
  for (let line = 0; line < 9; line++) {
    await new Promise((done) => setTimeout(done));
    await outbox.resendWaiting();
  }
  expect(ids).toEqual(Array(sent).fill(ids[0]));
});

it('sends the next message although the statistics about the last one have failed', async () => {
  const error = vi.fn();
  fillG({ ...app, log: { error } } as never);
  ke.setHost({} as never);
  const chat = conversation(() => {
    throw new Error('No statistics');
  });
  const outbox = new Outbox(chat);
  for (const value of ['one', 'two']) outbox.write({ kind: 'TEXT', value });
  await outbox.resendWaiting();
  expect(chat.room.send).toHaveBeenCalledTimes(2);
  expect(error).toHaveBeenCalledTimes(2);
  expect([outbox.isSending('1:11,22:0'), outbox.isSending('1:11,22:1')]).toEqual([false, false]);
});

it('keeps a message that is still being checked at the logout out of the next login', async () => {
  let check = (_verdict: number): void => {};
  const updateServeChatlist = vi.fn();
  const removeItem = vi.fn();
  fillG({
    ...app,
    APIClient: {
      msgAudit: () =>
        new Promise((done) => {
          check = done;
        }),
    },
    chatListMgr: { addWaiting() {}, updateServeChatlist },
    LocalStorage: { ...app.LocalStorage, removeItem },
  } as never);
  const chat = conversation(() => {});
  const outbox = new Outbox(chat);
  outbox.write({ kind: 'TEXT', value: 'one' });
  await new Promise((done) => setTimeout(done));
  Object.assign(chat.room, { destroyed: true });
  check(1);
  await outbox.resendWaiting();
  expect([updateServeChatlist, chat.room.send, removeItem].map(({ mock }) => mock.calls.length)).toEqual([0, 0, 0]);
});
