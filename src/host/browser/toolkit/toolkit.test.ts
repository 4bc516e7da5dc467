/*
 * Checks when a scroll counts as a drag or a glide, when a pull reloads, and whether a row or the
 * tabs around it get a swipe. Each table row is one gesture, played step by step against a fresh
 * object, and the outcome is compared at the end. Fake timers stand in for the clock, so rests and
 * late answers take no real time and depend on no machine.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Pull } from './Pull';
import { ANSWER_MS, REST_MS, ScrollPhases } from './ScrollPhases';
import { Sideways } from './Sideways';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * In the order in which a complete gesture tells them; the cases below cut their expectations out
 * of it, so the order matters.
 */
const drag = ['onScrollBeginDrag', 'onScrollEndDrag', 'onMomentumScrollBegin', 'onMomentumScrollEnd'];
type Step = 'drive' | 'hold' | 'release' | 'scroll' | number;

it.each<[string, Step[], string[]]>([
  ['a wheel drags and then glides', ['drive', 'scroll', 'drive', 'scroll', REST_MS], drag],
  ['a finger that rests still drags', ['hold', 'drive', 'scroll', 2000], drag.slice(0, 1)],
  ['a finger that leaves ends the drag at once', ['hold', 'drive', 'scroll', 'release'], drag.slice(0, 3)],
  ['the glide ends at rest', ['hold', 'drive', 'scroll', 'release', 'scroll', REST_MS], drag],
  ['a tap moves nothing', ['hold', 'release', REST_MS], []],
  ['the app scrolls smoothly', ['scroll', 100, 'scroll', REST_MS], drag.slice(3)],
  ['the app jumps', ['scroll', REST_MS], []],
  ['a busy page answers a wheel late', ['drive', 400, 'scroll', REST_MS], drag],
  ['a wheel at the end of a list is no drag of what comes later', ['drive', ANSWER_MS, 'scroll', REST_MS], []],
])('%s', (_case, steps, expected) => {
  const told: string[] = [];
  const phases = new ScrollPhases((event) => told.push(event));
  for (const step of steps) {
    // A number lets that many milliseconds pass; a word is the name of the method to call.
    if (typeof step === 'number') vi.advanceTimersByTime(step);
    else phases[step]();
  }
  expect(told).toEqual(expected);
});

it.each<[string, [at: number, isAtStart: boolean][], boolean]>([
  ['far enough reloads', [[300, true]], true],
  ['a little does not', [[150, true]], false],
  [
    'pulled back does not',
    [
      [300, true],
      [110, true],
    ],
    false,
  ],
  [
    'only the way after the start of the list counts',
    [
      [300, false],
      [400, true],
    ],
    false,
  ],
])('a pull: %s', (_case, moves, reloads) => {
  const pull = new Pull();
  // Distances count from here: 300 is a way of 200 and reloads, 150 is only 50.
  pull.begin(100);
  for (const [at, isAtStart] of moves) pull.move(at, isAtStart);
  expect(pull.end()).toBe(reloads);
  // After the end a move pulls nothing, however far it goes.
  expect(pull.move(900, true)).toBe(0);
});

it.each([
  ['to where the row goes on is its own', 0, [100, 0], true],
  ['beyond its end moves the tabs', 0, [300, 0], false],
  ['upwards is none', 100, [190, 60], false],
])('a swipe %s', (_case, scrollLeft, [x = 0, y = 0], isOwn) => {
  // The row can scroll from 0 to 600, so at 0 it has nothing left for a finger that moves right.
  const swipe = new Sideways({ scrollLeft, scrollWidth: 900, clientWidth: 300 });
  swipe.begin(200, 0);
  // A single point is too little to decide on, so the row doesn't claim the swipe yet.
  expect(swipe.keeps(199, 0)).toBe(false);
  expect(swipe.keeps(x, y)).toBe(isOwn);
  // Once decided, it doesn't change during the swipe.
  expect(swipe.keeps(200, 300)).toBe(isOwn);
});
