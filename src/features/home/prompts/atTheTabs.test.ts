import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { G, ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { backAtTheTabs } from './atTheTabs';

beforeEach(() => {
  vi.useFakeTimers();
  fillG({ accCtrl: {}, moduleMgr: Object.assign(new ke.Emitter(), { activeScreenName: 'MyHome' }) as never });
});
afterEach(() => void vi.useRealTimers());

async function show(activeScreenName: string): Promise<void> {
  Object.assign(G.moduleMgr, { activeScreenName });
  G.moduleMgr.emit('FRONT_CHANGED');
  await vi.advanceTimersByTimeAsync(5000);
}

it.each([
  ['runs what came too late once the user is back at the tabs', false, 1],
  ['drops it when the login has ended', true, 0],
])('%s', async (_what, isNextLogin, runs) => {
  const run = vi.fn();
  backAtTheTabs(run);
  await show('MyHome');
  expect(run).not.toHaveBeenCalled();
  if (isNextLogin) fillG({ accCtrl: {}, moduleMgr: G.moduleMgr });
  await show('PartyRoom');
  await show('MyHome');
  expect(run).toHaveBeenCalledTimes(runs);
});
