import { beforeEach, expect, it, vi } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { TestLogin } from '../../model/testing';
import { CardStatus, CardWall } from './CardWall';

let login: TestLogin;
beforeEach(() => {
  fillG({});
  login = new TestLogin();
  login.receive({ accTot: { data: { id: 7, accountId: 7 } } });
});

it('offers to write a card only after the server has said that there is none', () => {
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

it('opens the card that another phone has written or changed meanwhile', () => {
  const wall = new CardWall();
  login.answer = () => ({ myExpandList: { list: [] } });
  wall.loadOwn();
  expect(wall.data.own).toBe(null);
  login.answer = () => ({ myExpandList: { list: [{ id: 'c1', accountId: 7, status: CardStatus.inReview }] } });
  const own = vi.fn();
  wall.withOwn(own);
  expect(own.mock.calls).toEqual([[expect.objectContaining({ id: 'c1' })]]);
  login.answer = () => ({ myExpandList: { list: [{ id: 'c1', accountId: 7, status: CardStatus.live }] } });
  wall.withOwn(own);
  expect(wall.data.own?.data.status).toBe(CardStatus.live);
  wall.destroy();
});

it('shows that it waits for the card, which no longer opens after the back key', () => {
  const wall = new CardWall();
  const own = vi.fn();
  wall.withOwn(own);
  expect(ke.loading.state.data.shown).toEqual(['default']);
  ke.loading.giveUp();
  wall.loadOwn();
  expect([own.mock.calls, ke.loading.state.data.shown]).toEqual([[], []]);
  wall.destroy();
});

it('requests an empty wall once more', () => {
  const wall = new CardWall();
  const close = wall.open();
  const asked = () => login.asked.filter(([path]) => path === '/user/expandWall/list').length;
  expect([asked(), wall.data.isLoading]).toEqual([2, false]);
  close();
  wall.destroy();
});

it('shows the latest selection, whichever answer arrives first', () => {
  login.answer = (_path, { expandWallLikeType }) => {
    const accountId = Number(expandWallLikeType);
    const list = [{ id: `card ${accountId}`, accountId }];
    return { expandWallList: { list, accountInfoMap: { [accountId]: { accountId } } } };
  };
  const net = login.root.netMgr.net as ke.HttpNet;
  const send = net.send.bind(net);
  for (const isInTurn of [true, false]) {
    const answers: (() => void)[] = [];
    net.send = (...request) => void answers.push(() => send(...request));
    const wall = new CardWall();
    wall.choose(1);
    wall.choose(2);
    for (const answer of isInTurn ? answers : answers.reverse()) answer();
    expect([wall.data.cards?.map(({ card }) => card.id), wall.data.isLoading]).toEqual([['card 2'], false]);
    wall.destroy();
  }
});
