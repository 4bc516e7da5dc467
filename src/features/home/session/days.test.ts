import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DAY_MS, HOUR_MS, MINUTE_MS } from '../../../data/durations';
import { fillG } from '../../../framework/testing';
import { UserInfoService } from '../../../model/account/userInfoService';
import { followDays } from './days';

beforeEach(() => void vi.useFakeTimers({ now: 23 * HOUR_MS - MINUTE_MS }));
afterEach(() => void vi.useRealTimers());

it("renews the daily limits when the server's day ends, if it says when, and tries again without an answer", () => {
  const dataInfoCtrl = { data: { dlyUpateTime: 0 } };
  let isOnline = false;
  const asked: string[] = [];
  const ask = (name: string) => () => {
    asked.push(name);
    if (isOnline) dataInfoCtrl.data.dlyUpateTime = 2 * DAY_MS;
  };
  Object.assign(UserInfoService, { updateUserInfo: ask('rewards') });
  fillG({
    dataInfoCtrl,
    accCtrl: { data: { sex: 1 } },
    taskMgr: { receiveList: ask('tasks') },
    actBoxDlyMgr: { receiveList: ask('boxes') },
    userMatchPlayCtrl: { getMatchCount: ask('matches') },
    starrySkyCtrl: { starList: ask('stars') },
    resetIntimacyTaskDetailCache: ask('tasks with friends'),
  });
  const stop = followDays();
  vi.advanceTimersByTime(MINUTE_MS);
  expect(asked).toEqual([]);
  dataInfoCtrl.data.dlyUpateTime = DAY_MS;
  const all = ['tasks', 'boxes', 'matches', 'stars', 'rewards', 'tasks with friends'];
  vi.advanceTimersByTime(HOUR_MS - 1);
  expect(asked).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(asked.splice(0)).toEqual(all);
  isOnline = true;
  vi.advanceTimersByTime(MINUTE_MS);
  expect(asked.splice(0)).toEqual(all);
  vi.advanceTimersByTime(DAY_MS - 2 * MINUTE_MS);
  expect(asked).toEqual([]);
  vi.advanceTimersByTime(MINUTE_MS);
  expect(asked.splice(0)).toEqual(all);
  stop();
  vi.advanceTimersByTime(2 * DAY_MS);
  expect(asked).toEqual([]);
});
