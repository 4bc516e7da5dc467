import { beforeEach, expect, it, vi } from 'vitest';
import { GiftQueue } from './GiftQueue';

const GOLD = 1;
const BEANS = 3;
const DIAMONDS = 4;
const people = [{ accountId: 2, nickname: 'Leo' }, { nickname: 'gone' }, { accountId: 3, nickname: 'Mika' }];
const gift = (type: number, money: number) => ({ tipPay: { type, money }, giftCount: 100, recipientUsersArr: people });

let queue: GiftQueue;
const shown = () => queue.data.playing?.receiver.nickname;
beforeEach(() => {
  vi.useFakeTimers();
  queue = new GiftQueue();
});

it.each([
  [GOLD, 499, 500],
  [BEANS, 5999, 6000],
  [DIAMONDS, 29, 30],
])('shows expensive gifts in full size: in currency %i not for %i but for %i', (type, small, great) => {
  queue.add(gift(type, small));
  expect(shown()).toBeUndefined();
  queue.add(gift(type, great));
  expect(shown()).toBe('Leo');
});

it('plays animations one after another, once per receiver, and can be cleared', () => {
  queue.add(gift(DIAMONDS, 30));
  queue.add(gift(DIAMONDS, 66));
  const seen = [];
  for (let play = 0; play < 3; play++) {
    seen.push(shown());
    queue.end();
    // A repeated end event must not end the next one.
    queue.end();
    expect(shown()).toBeUndefined();
    vi.runAllTimers();
  }
  expect(seen).toEqual(['Leo', 'Mika', 'Leo']);
  queue.clear();
  vi.runAllTimers();
  expect(shown()).toBeUndefined();
});
