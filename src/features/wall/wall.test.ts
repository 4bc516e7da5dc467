import { beforeEach, expect, it, vi } from 'vitest';
import { fillG } from '../../framework/testing';
import { TestLogin } from '../../model/testing';
import { CardStatus, CardWall } from './CardWall';

let login: TestLogin;
beforeEach(() => {
  fillG({ debounce: ((run: () => void) => Object.assign(run, { cancel() {} })) as never });
  login = new TestLogin();
  login.receive({ accTot: { data: { id: 7, accountId: 7 } } });
});

it('offers to write a card only once the server has said that there is none', () => {
  const wall = new CardWall();
  const own = vi.fn();
  wall.withOwn(own);
  expect(own).not.toHaveBeenCalled();
  const card = { id: 'c1', accountId: 7, content: 'Hi there', status: CardStatus.live };
  login.answer = () => ({ myExpandList: { list: [card] } });
  wall.loadOwn();
  wall.withOwn(own);
  expect(own.mock.calls.map(([found]) => found?.data.content)).toEqual(['Hi there', 'Hi there']);
  wall.destroy();
});

it('asks once more for a wall that seems empty', () => {
  const wall = new CardWall();
  const close = wall.open();
  const asked = () => login.asked.filter(([path]) => path === '/user/expandWall/list').length;
  expect([asked(), wall.data.isLoading]).toEqual([2, false]);
  close();
  wall.destroy();
});
