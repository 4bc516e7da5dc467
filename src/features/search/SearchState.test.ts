import { expect, it, vi } from 'vitest';
import { fillG } from '../../framework/testing';
import { SearchState } from './SearchState';

const USERS = ['yuki', 'yuan'];
vi.mock('../../model/rest/services', () => ({
  searchCommon: async ({ keyword }: { keyword: string }) => ({
    isEmpty: Number(!USERS.some((name) => name.startsWith(keyword))),
  }),
}));

it('shows results that have opened by themselves for the whole text, those of a search until the next one', async () => {
  fillG({
    accCtrl: { data: { accountId: 7 } },
    LocalStorage: { getItem: async () => null, setItem: async () => {} },
    biCommunity: { event: () => {} },
  });
  const state = new SearchState();
  await state.open(false);
  const found = async (text: string) => {
    await state.type(text, false);
    return [state.data.view, state.data.searched];
  };
  expect(await found('yu')).toEqual(['results', 'yu']);
  expect(await found('yukon')).toEqual(['results', 'yukon']);
  state.search('yuki');
  expect(await found('yukim')).toEqual(['results', 'yuki']);
});
