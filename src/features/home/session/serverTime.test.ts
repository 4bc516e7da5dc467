import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DAY_MS, HOUR_MS, MINUTE_MS, SECOND_MS } from '../../../data/durations';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { followServerTime } from './serverTime';

/** The server's time at the beginning; the phone's clock is an hour behind. */
const START = 400 * DAY_MS;
/** How long an answer takes; undefined without a connection. */
let wayMs: number | undefined;

beforeEach(() => {
  vi.useFakeTimers({ now: START - HOUR_MS });
  wayMs = 0;
  const getSystemTime = async () => {
    if (wayMs === undefined) throw new Error('no connection');
    const told = START + performance.now();
    await new Promise((done) => setTimeout(done, wayMs));
    return told;
  };
  fillG({ APIClient: { getSystemTime: getSystemTime as never }, accCtrl: { syscUserInfo: () => {} } });
});
afterEach(() => void vi.useRealTimers());

const comeBack = async (): Promise<void> => {
  ke.send('APP_STATE_CHANGED', { status: 'alive' });
  await vi.advanceTimersByTimeAsync(wayMs ?? 0);
};
const passed = (): number => ke.DATE.now() - START;

it("keeps the server's time when the phone's clock is set, and finds it again after the phone has slept", async () => {
  const stop = followServerTime();
  await vi.advanceTimersByTimeAsync(MINUTE_MS);
  for (const phoneMs of [START, START - 2 * DAY_MS, START + DAY_MS]) {
    vi.setSystemTime(phoneMs);
    expect(passed()).toBe(MINUTE_MS);
  }
  // A slow answer doesn't make it less exact.
  wayMs = 10 * SECOND_MS;
  await comeBack();
  expect(passed()).toBe(MINUTE_MS + wayMs);

  // While the phone sleeps, only its own clock goes on.
  wayMs = undefined;
  vi.setSystemTime(Date.now() + HOUR_MS);
  expect(passed()).toBe(MINUTE_MS + 10 * SECOND_MS);
  await comeBack();
  expect(passed()).toBe(HOUR_MS + MINUTE_MS + 10 * SECOND_MS);
  wayMs = 0;
  ke.send('WS_RECOONTED');
  await vi.advanceTimersByTimeAsync(0);
  expect(passed()).toBe(MINUTE_MS + 10 * SECOND_MS);
  stop();
});
