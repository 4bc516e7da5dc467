import { beforeEach, expect, it } from 'vitest';
import { G } from '../../framework';
import { fillG } from '../../framework/testing';
import { AccountInfoCtrl } from '../account/AccountInfoCtrl';
import { lastHome } from './lastHome';

const device = new Map<string, string>();

/** Logs a user in and shows their home page. */
async function visit(id: number, token: string): Promise<void> {
  Object.assign(G.accCtrl, { token, data: { id } });
  await lastHome.takeOver(token);
  device.set('user_login_token', token);
  const friend = new AccountInfoCtrl();
  friend.setData({ accountId: 7, nickname: 'Leo' });
  lastHome.keep([friend], []);
}

beforeEach(async () => {
  lastHome.leave();
  device.clear();
  device.set('has_agree', '1');
  fillG({
    accCtrl: {},
    appInfo: { language: 'en' },
    bizInfoCtrl: { data: {} },
    dataInfoCtrl: { data: {}, setData: () => true },
    sdkCfg: { appConfigData: { rnLang: 'en' } },
    LocalStorage: {
      getItem: async (key) => device.get(key) ?? null,
      setItem: async (key, text) => void device.set(key, text),
      removeItem: async (key) => void device.delete(key),
    },
  });
  await visit(1, 'first');
});

it('restores the people on the home page, but no tokens', async () => {
  expect(await lastHome.recall()).toBe(true);
  expect(lastHome.people().map(({ data }) => data.nickname)).toEqual(['Leo']);
  expect(device.get('LAST_HOME')).not.toContain('first');
  expect([lastHome.enter(), lastHome.enter()]).toEqual([true, false]);
});

it('lets a press wait for the login, and the last one counts', async () => {
  await lastHome.recall();
  const opened: string[] = [];
  for (const tab of ['party', 'messages']) lastHome.follow(() => opened.push(tab));
  expect([opened, lastHome.state.data.isAwaited]).toEqual([[], true]);
  lastHome.enter();
  lastHome.followNow();
  expect([opened, lastHome.state.data.isAwaited]).toEqual([['messages'], false]);
});

it.each<[string, boolean, () => unknown]>([
  ['the same user has logged in again and closed the app at once', true, () => renew(1)],
  ['another user has', false, () => renew(2)],
  ['the login on the phone is another one', false, () => device.set('user_login_token', 'other')],
  ['the user has logged out', false, () => device.delete('user_login_token')],
  ['the phone speaks another language', false, () => Object.assign(G.appInfo, { language: 'zh' })],
  [
    'the user starts with another tab',
    false,
    () => {
      Object.assign(G.bizInfoCtrl.data, { appSwitch: 3 });
      return visit(1, 'first');
    },
  ],
])('when %s, is shown at the next start: %s', async (_case, isShown, change) => {
  await change();
  expect(await lastHome.recall()).toBe(isShown);
});

async function renew(id: number): Promise<void> {
  Object.assign(G.accCtrl, { data: { id } });
  await lastHome.takeOver('second');
  device.set('user_login_token', 'second');
}
