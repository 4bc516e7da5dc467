import { expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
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
  const mgr = { $genMsgId: () => `1:11,22:${ids++}`, $saveMsg: async () => {} };
  const room = {
    mgr,
    roomType: 1,
    rid: '22',
    roomId: '1:11,22',
    getMsgCtrl: () => undefined,
    updateMsgCtrlByPackList: () => {},
    send: vi.fn((_message: object, done: () => void) => done()),
  };
  const chat = { room, receiver: { uid: '22', accountId: 2 }, user: {}, data: {}, mayWrite: true, sent };
  return chat as unknown as Conversation & { room: typeof room };
}

it.each([
  ['all servers', false],
  ['the moderation alone', true],
])('sends what was written during an outage of %s in the order in which it was written', async (_which, connected) => {
  const connection = { connected };
  const line = { isBack: false };
  const stored = new Map<string, string>();
  const store = async (key: string, text: string) => void stored.set(key, text);
  fillG({
    ...app,
    imMgr: { ws: connection },
    APIClient: {
      ...app.APIClient,
      msgAudit: () => (line.isBack ? Promise.resolve(1) : Promise.reject({ code: 404, mayPass: true })),
    },
    LocalStorage: {
      setItem: store,
      keep: store,
      getItem: async (key: string) => stored.get(key),
      removeItem: async (key: string) => void stored.delete(key),
      getAllKeys: async () => [...stored.keys()].reverse(),
    },
  } as never);
  ke.setHost({} as never);
  const chat = conversation(() => {});
  const shown = new Map<string, object>();
  const arrived: unknown[] = [];
  Object.assign(chat.room, {
    getMsgCtrl: (id: string) => shown.get(id),
    updateMsgCtrlByPackList([{ id, data }]: [ke.IM.Pack]) {
      shown.set(String(id), { data: data as object });
    },
    send(message: { contents: { value: unknown }[] }, done: (error?: unknown) => void) {
      if (!connection.connected) return done(ke.IM.IM_ERROR.disconnected);
      arrived.push(message.contents[0]?.value);
      done();
    },
  });
  const outbox = new Outbox(chat);
  const written = ['one', 'two', 'three', 'four', 'five', 'six'];
  for (const value of written) {
    outbox.write({ kind: 'TEXT', value });
    await outbox.resendWaiting();
  }
  connection.connected = true;
  line.isBack = true;
  await outbox.resendWaiting();
  expect(arrived).toEqual(written);
});

it.each([
  ['until the server has them', ['disconnected', 'timeout', undefined], 3],
  ['unless the server refuses', ['disconnected', 4242], 2],
  ['but gives up what the server never answers', ['timeout', 'timeout', 'timeout', 'timeout'], 3],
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
  for (let line = 0; line < 5; line++) {
    await new Promise((done) => setTimeout(done));
    await outbox.resendWaiting();
  }
  expect(ids).toEqual(Array(sent).fill('1:11,22:0'));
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
