import { beforeEach, expect, it } from 'vitest';
import { G, ke } from '../../../framework';
import { LocalStorage } from '../../../model';
import { halfWritten } from './halfWritten';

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

/** The same conversation after a start of the app, which knows only what the phone has stored. */
async function open(uid = 'ann', roomId = '1:ann,ben') {
  Object.assign(G, { LocalStorage, accCtrl: { data: { uid } } });
  const room = { roomId } as ke.IM.RoomCtrl;
  const draft = halfWritten.in(room);
  await settled();
  return { room, draft, text: () => draft.message.text };
}
async function write(text: string, uid?: string) {
  const { draft } = await open(uid);
  draft.message.change(text);
  draft.backUp();
}
beforeEach(() => stored.clear());

it('has what was written before the phone closed the app, until it is sent', async () => {
  await write('Shall we meet at');
  const { draft, text } = await open();
  expect(text()).toBe('Shall we meet at');
  draft.message.begin('');
  draft.backUp();
  expect((await open()).text()).toBe('');
});

it('keeps it apart for two users of one phone who write to each other', async () => {
  await write('My secret');
  await write('Another one', 'ben');
  expect((await open('ben')).text()).toBe('Another one');
  await halfWritten.forgetAll();
  expect([(await open('ben')).text(), (await open()).text()]).toEqual(['', 'My secret']);
});

it('goes with its conversation, also while the page of that is closing', async () => {
  await write('Never mind');
  const { room, draft } = await open();
  draft.message.change('Never mind me');
  await halfWritten.forgetIn(room);
  draft.backUp();
  expect((await open()).text()).toBe('');
});
