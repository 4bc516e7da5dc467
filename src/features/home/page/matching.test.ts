import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Match } from '../../../data/config/match';
import { G, ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { ChatMatch, makeSoulMatch, type SoulMatch } from './matching';

const MINE = 10001;
let attempts: number[];
let wanted: number | undefined;
let answer: { accountId: number; poolPeople: number } | 'failure';
let match: ChatMatch;
let state: ke.Emitter<SoulMatch>;
let stop: () => void;

beforeEach(() => {
  vi.useFakeTimers();
  attempts = [];
  const accCtrl = new ke.Emitter();
  accCtrl.setData({ accountId: MINE, matchCount: 3 });
  const userMatchPlayCtrl = {
    data: {} as { accountInfoMap?: object },
    matchUser(asked: { matchCount: number; likeType: number }, onOk: () => void, onError: () => void) {
      attempts.push(asked.matchCount);
      wanted = asked.likeType;
      if (answer === 'failure') return onError();
      this.data.accountInfoMap = { [answer.accountId]: answer };
      onOk();
    },
  };
  fillG({ accCtrl, userMatchPlayCtrl } as never);
  state = makeSoulMatch();
  match = new ChatMatch(state);
  stop = match.listen();
});
afterEach(() => {
  stop();
  vi.useRealTimers();
});

test.each([
  ['many people: the first choice stands', { accountId: 10007, poolPeople: 10 }, 3, Match.found, [1]],
  ['few people: the second choice stands', { accountId: 10007, poolPeople: 2 }, 23, Match.found, [1, 2]],
  ['oneself is nobody', { accountId: MINE, poolPeople: 30 }, 3, Match.nobody, [1]],
  ['a failure ends the search', 'failure' as const, 3, Match.nobody, [1]],
])('%s', (_name, reply, seconds, status, asked) => {
  answer = reply;
  match.start();
  vi.advanceTimersByTime(seconds * 1000 - 1);
  expect(state.data.matchStatus).toBe(Match.looking);
  vi.advanceTimersByTime(1);
  expect([state.data.matchStatus, attempts]).toEqual([status, asked]);
});

test('whom the user prefers counts, though the account arrives after the home page', () => {
  answer = { accountId: 10007, poolPeople: 10 };
  G.accCtrl.setData({ likeType: 2 });
  match.start();
  vi.advanceTimersByTime(3000);
  expect(wanted).toBe(2);
});

test('a closed card ends the search, and a new one can start', () => {
  answer = { accountId: 10007, poolPeople: 2 };
  match.start();
  vi.advanceTimersByTime(5000);
  ke.send('ON_SOULCARD_CLOSE_002');
  vi.advanceTimersByTime(60_000);
  expect(attempts).toEqual([1]);
  match.start();
  vi.advanceTimersByTime(3000);
  expect(attempts).toEqual([1, 1]);
});

test('a new search uses the pending answer of the last one, without using up another match', () => {
  const { userMatchPlayCtrl } = G;
  const arrivals: (() => void)[] = [];
  const { matchUser } = userMatchPlayCtrl;
  userMatchPlayCtrl.matchUser = (...asked) => void arrivals.push(() => matchUser.apply(userMatchPlayCtrl, asked));
  answer = { accountId: 10007, poolPeople: 10 };
  match.start();
  vi.advanceTimersByTime(3000);
  ke.send('ON_SOULCARD_CLOSE_002');
  match.start();
  arrivals[0]?.();
  vi.advanceTimersByTime(60_000);
  expect([state.data.matchStatus, arrivals.length]).toEqual([Match.found, 1]);
});
