import { expect, it } from 'vitest';
import { G, ke } from '../framework';
import { TestLogin } from './testing';

it('a', () => {
  const login = new TestLogin();
  login.receive({ accTot: { data: { id: 1, nickname: 'Ann' } } });
  expect(G.accCtrl.nickname).toBe('Ann');
});
