import { expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import type { Conversation } from './Conversation';
import { Outbox } from './Outbox';

/** A conversation whose messages all reach the server. */
function conversation(sent: () => void) {
  const mgr = { $genMsgId: () => `1:11:${ids++}`, $saveMsg: async () => {} };
  const room = {
    mgr,
    roomType: 1,
    rid: '22',
    roomId: '1:11:22',
    getMsgCtrl: () => undefined,
    updateMsgCtrlByPackList: () => {},
    send: vi.fn((_message: object, done: () => void) => done()),
  };
  const chat = { room, receiver: { uid: '22', accountId: 2 }, user: {}, data: {}, mayWrite: true, sent };
  return chat as unknown as Conversation & { room: typeof room };
}
let ids = 0;

it('sends the next message although the statistics about the last one have failed', async () => {
  const error = vi.fn();
  fillG({
    log: { error },
    accCtrl: { data: { id: 1, uid: '11' } },
    appInfo: {},
    APIClient: { msgAudit: async () => 1, pushMsg: async () => {}, postAddChatRecord: async () => {} },
    LANG: {},
    CheckRealNameAuthentication: () => true,
    NetInfoUtil: { state: { isConnected: true } },
    imMgr: { ws: { connected: true } },
    LocalStorage: { setItem: async () => {}, removeItem: async () => {}, getAllKeys: async () => [] },
  } as never);
  ke.setHost({} as never);
  const chat = conversation(() => {
    throw new Error('No statistics');
  });
  const outbox = new Outbox(chat);
  for (const value of ['one', 'two']) outbox.write({ kind: 'TEXT', value });
  await outbox.resendWaiting();
  expect(chat.room.send).toHaveBeenCalledTimes(2);
  expect(error).toHaveBeenCalledTimes(2);
  expect([outbox.isSending('1:11:0'), outbox.isSending('1:11:1')]).toEqual([false, false]);
});

it('leaves a picture whose upload ends after the logout out of the next login', async () => {
  let arrive = (_address: string): void => {};
  const addWaiting = vi.fn();
  const setItem = vi.fn(async () => {});
  const files = { exists: async () => true, remove: async () => {} };
  fillG({
    accCtrl: { data: { id: 1, uid: '11' } },
    ImagePickerUtil: { uploadImage: () => new Promise((resolve) => (arrive = resolve)) },
    UPLOAD: { ENUM_SCENE: {} },
    StringUtil: { getFileExtFromUri: () => 'jpg' },
    imMgr: { ws: { connected: true } },
    chatListMgr: { addWaiting, updateServeChatlist: addWaiting },
    LocalStorage: { setItem, removeItem: async () => {}, getAllKeys: async () => [] },
  } as never);
  ke.setHost({ files } as never);
  const chat = conversation(() => {});
  new Outbox(chat).sendFile({ kind: 'IMAGE', value: 'https://x/1.jpg', size: { width: 1, height: 1 } });
  await vi.waitFor(() => expect(setItem).toHaveBeenCalledOnce());
  Object.assign(chat.room, { destroyed: true });
  arrive('https://x/2.jpg');
  await new Promise((done) => setTimeout(done, 20));
  expect([addWaiting.mock.calls.length, setItem.mock.calls.length, chat.room.send.mock.calls.length]).toEqual([
    1, 1, 0,
  ]);
});
