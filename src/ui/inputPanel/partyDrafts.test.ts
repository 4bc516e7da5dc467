/*
 * Runs drafts against an in-memory storage and checks that forgetting one user's drafts empties
 * both the shared objects and the stored record, even while a write is still queued.
 */
import { expect, it } from 'vitest';
import { ke } from '../../framework';
import { draftAt, draftPlace, forgetDrafts } from './partyDrafts';

const stored = new Map<string, string>();
const storage = {
  getItem: async (key: string) => stored.get(key) ?? null,
  setItem: async (key: string, text: string) => void stored.set(key, text),
};
ke.setHost({ storage } as never);

const write = (user: number, inputValue: string) =>
  draftAt(draftPlace(5, user)).keep({ inputValue, photo: null, mentionUserId: null });
const written = async (user: number) => {
  const draft = draftAt(draftPlace(5, user));
  await draft.read();
  return draft.data.inputValue;
};

it('forgets what a user has written in parties, but not the words of others on the same phone', async () => {
  write(7, 'Nobody may read this');
  write(17, 'Mine');
  // The ending compared is "-7" with its dash, so "5-7" goes and "5-17" stays.
  await forgetDrafts(7);
  expect([await written(7), await written(17)]).toEqual([undefined, 'Mine']);
  // Keeping replaces the whole stored record, so "5-7" is its only entry here.
  write(7, 'The last one is also stored');
  await forgetDrafts(7);
  expect([await written(7), [...stored.values()]]).toEqual([undefined, ['{}']]);
});
