import { expect, it } from 'vitest';
import { G } from '../../framework';
import { TestLogin } from '../testing';
import { TaSelectionMgr } from './teenagers';

it('keeps articles in the order of their pages, whatever their ids', () => {
  new TestLogin();
  const articles = new TaSelectionMgr();
  const add = (...ids: number[]) => articles.updateTot({ list: ids.map((id) => ({ id })) });
  const ids = () => articles.getSortMbs().map(({ id }) => id);
  add(4, 3);
  add(2, 1);
  // The details of one come the same way.
  add(3);
  expect(ids()).toEqual([4, 3, 2, 1]);
  articles.rmMbMap();
  add(5);
  expect(ids()).toEqual([5]);
});

it('starts over with the first page, even if one of the old list arrives meanwhile', () => {
  const login = new TestLogin();
  login.answer = () => {
    login.receive({ taSelectionList: { list: [{ id: 21 }] } });
    return { taSelectionList: { list: [{ id: 1 }] } };
  };
  G.taSelectionMgr.getList({ currentPage: 1, pageSize: 20 });
  expect(G.taSelectionMgr.getSortMbs()).toEqual([{ id: 1 }]);
});
