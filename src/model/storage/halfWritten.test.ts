import { beforeEach, expect, it } from 'vitest';
import { G, ke } from '../../framework';
import { Message } from '../../ui/inputPanel/Message';
import { halfWritten } from './halfWritten';
import { LocalStorage } from './index';

const stored = new Map<string, string>();
ke.setHost({
  storage: {
    getItem: async (key: string) => stored.get(key) ?? null,
    setItem: async (key: string, text: string) => void stored.set(key, text),
    removeItem: async (key: string) => void stored.delete(key),
    getAllKeys: async () => [...stored.keys()],
  },
} as never);
const settled = () => new Promise((done) => setTimeout(done));

/** The same conversation after another login, which knows only what the phone has stored. */
async function open(uid = 'ann') {
  ke.send('initGMgr', {} as never);
  Object.assign(G, { LocalStorage, accCtrl: { data: { uid } } });
  const message = halfWritten.in('1:ann,ben', Message.from);
  await settled();
  return message;
}
const write = async (text: string, uid?: string) => (await open(uid)).change(text);
const leaveApp = () => ke.send('APP_STATE_CHANGED', { status: 'background' });
beforeEach(() => stored.clear());

it('has what was written before the phone closed the app, until it is sent', async () => {
  await write('Shall we meet at');
  leaveApp();
  expect([...stored.values()]).toEqual(['Shall we meet at']);
  const message = await open();
  expect(message.text).toBe('Shall we meet at');
  message.begin('');
  // The phone may end the app at any time now.
  expect(stored.size).toBe(0);
});

it('still has it when the user writes on while the login expires', async () => {
  const message = await open();
  message.change('Shall we meet');
  ke.send('initGMgr', {} as never);
  message.change('Shall we meet at');
  ke.send('PAGE_CHANGED');
  expect((await open()).text).toBe('Shall we meet');
});

it('keeps it apart for two users of one phone who write to each other', async () => {
  await write('My secret');
  await write('Another one', 'ben');
  expect((await open('ben')).text).toBe('Another one');
  await halfWritten.forgetAll();
  expect([(await open('ben')).text, (await open()).text]).toEqual(['', 'My secret']);
});

it('goes with its conversation, also while the page of that is closing', async () => {
  await write('Never mind');
  (await open()).change('Never mind me');
  await halfWritten.forget('1:ann,ben');
  expect((await open()).text).toBe('');
});
