import { expect, it } from 'vitest';
import { ke } from '../../framework';
import type { Host, KeyValueStore } from '../../host/contract';
import { LocalStorage, storageHelper } from '.';

const use = (storage: Partial<KeyValueStore>) => ke.setHost({ storage } as Host);

it('reads damaged storage as empty, but reports the error to callbacks', async () => {
  const fail = () => Promise.reject(new Error('disk full'));
  use({ setItem: fail, getItem: fail, removeItem: fail, getAllKeys: fail });
  await LocalStorage.setItem('a', '1');
  await LocalStorage.clearAll();
  expect([await LocalStorage.getItem('a'), await LocalStorage.getAllKeys()]).toEqual([null, []]);
  const error = await new Promise((done) => storageHelper.removeItems(['a', 'b'], done));
  expect(error).toEqual(new Error('disk full'));
});

it('removes given keys, and with all of them the login token', async () => {
  const kept = new Map([...'abc'].map((key) => [key, '1'])).set('user_login_token', 't');
  use({
    removeItem: async (key) => void kept.delete(key),
    getAllKeys: async () => [...kept.keys()],
  });
  await new Promise((done) => storageHelper.removeItems(['a', 'b'], done));
  expect([...kept.keys()]).toEqual(['c', 'user_login_token']);
  await LocalStorage.clearAll();
  expect(kept.size).toBe(0);
});

it('what an answer reads from storage still belongs to its page, however long that takes', async () => {
  use({ getItem: () => new Promise((done) => setTimeout(done, 5, 'x')) });
  let front = 'Home';
  ke.readPageInFront(() => front);
  const beginAnswer = ke.rememberPage();
  front = 'Chat';
  beginAnswer();
  await LocalStorage.getItem('a');
  expect(ke.mayOpen('page')).toBe(false);
  front = 'Home';
  expect(ke.mayOpen('page')).toBe(true);
});
