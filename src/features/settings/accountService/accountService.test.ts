import { beforeEach, expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { accountHistory } from '../../../model/account/history';
import type { KnownAccount } from '../../../model/globals';
import { gameApi } from './base';
import { userApi } from './users';

const OFFLINE = 90008;
const told: unknown[] = [];
let isConnected = true;
beforeEach(() => {
  told.length = 0;
  isConnected = true;
  vi.spyOn(ke.MSG, 'show').mockImplementation((subject) => {
    told.push(subject);
    return { close() {} };
  });
  fillG({
    httpScheme: 'http',
    sdkCfg: { host_ac: 'accounts', appConfigData: {} },
    appInfo: { language: 'en' },
    accCtrl: { token: 't' },
    LANG: { registration_occupancy: 'taken' },
    CFG_ID: { c_msgCode: { NETWORK_DISCONNECTED_1: OFFLINE } },
    NetInfoUtil: {
      get state() {
        return { type: 'wifi' as const, isConnected };
      },
    },
  });
});
const answer = (status: number) =>
  vi.stubGlobal('fetch', () => Promise.resolve(new Response(JSON.stringify({ status }))));

it.each([
  [0, []],
  [705, ['手机号已注册或绑定']],
  [3003, ['taken']],
  [708, []],
])('shows refusal %i, and passes it to the page', async (status, texts) => {
  answer(status);
  expect((await userApi.verifyCode('1', '2', 'PHONE')).status).toBe(status);
  expect(told).toEqual(texts);
});

it('rejects requests without an answer, and shows one message', async () => {
  isConnected = false;
  await expect(userApi.verifyCode('1', '2', 'PHONE')).rejects.toMatchObject({ code: ke.NO_ANSWER });
  await vi.waitFor(() => expect(told).toEqual([OFFLINE]));
  expect(await userApi.getUserInfo()).toMatchObject({ status: 1 });
});

it('updates the stored password of one account only', async () => {
  let list: readonly KnownAccount[] = [{ username: 'u0' }, { username: 'u1', headImg: 'face' }];
  const passwords = new Map([['u0', 'old0']]);
  Object.assign(accountHistory, {
    getList: async () => [...list],
    async setList(next: readonly KnownAccount[]) {
      list = next;
    },
    passwordOf: (name: string) => passwords.get(name),
    rememberPassword: (name: string, password: string) => void passwords.set(name, password),
  });
  await userApi.changeLoginAccount('u1', { newPassword: 'new1' });
  expect(list).toEqual([{ username: 'u0' }, { username: 'u1', headImg: 'face' }]);
  expect([...passwords]).toEqual([
    ['u0', 'old0'],
    ['u1', 'new1'],
  ]);
  await userApi.changeLoginAccount('u1', { newUsername: 'u2' });
  expect([list[1], passwords.get('u2')]).toEqual([{ username: 'u2', headImg: 'face' }, 'new1']);
});

it('masks phone numbers and addresses', () => {
  expect(gameApi.getTemplateMsg(`a\${x}b`, { x: '123456789' }, true)).toBe('a12345...b');
});
