import { AB, type Done } from '../core';
import type { AccountServer } from './net';
import { $baseInfo, type LoginType } from './state';

const LOGIN_TYPES: Readonly<Record<number, string>> = {
  1: 'fb',
  2: 'google',
  3: 'apple',
  4: 'line',
  5: 'twitter',
  6: 'wx',
  7: 'email',
  8: 'vk',
  9: 'phone',
  10: 'huawei',
  11: 'amazon',
  12: 'qq',
  13: 'oneClick',
  99: 'account',
};
const ONE_CLICK = 13;
/** In which order the ways in are offered; every other one comes last. */
const RANKS: Readonly<Record<string, number>> = { account: 1, wx: 2, qq: 3, phone: 4, oneClick: 5 };
const LAST_RANK = 99;
const PAY_TYPES: Readonly<Record<number, string>> = { 1: 'wxmweb', 2: 'alipaywap', 11: 'wx', 12: 'zhifubao' };

function packageQuery(): object {
  const { packageName, deviceId, platform } = AB.mgr.appInfo;
  const { pkVersion, area, clid, appId } = $baseInfo;
  return { packageName, deviceId, platform, version: pkVersion, area, clid, appId };
}

/** The ways to log in that the account server offers for this package, best first. */
export function queryLoginTypes(server: AccountServer, done: (types: LoginType[]) => void): void {
  server.request('user/config/query/package/json', packageQuery(), ({ status, data }) => {
    const { supportLoginTypes = [] } = (data ?? {}) as { supportLoginTypes?: { type: number; icon?: string }[] };
    const offered = status === 0 ? supportLoginTypes : [];
    $baseInfo.openOneClick = offered.some(({ type }) => type === ONE_CLICK);
    const types = offered
      .filter(({ type }) => type !== ONE_CLICK)
      .map(({ type, icon }) => ({ type: LOGIN_TYPES[type] ?? '', icon }));
    const withIcons: LoginType[] = [];
    let open = types.length;
    if (!open) return done([]);
    for (const { type, icon } of types) {
      const add = (path?: string) => {
        withIcons.push({ type, path, which: RANKS[type] ?? LAST_RANK });
        if (--open === 0) done(withIcons.sort((a, b) => a.which - b.which));
      };
      if (icon) downloadIcon(icon, add);
      else add();
    }
  });
}

function downloadIcon(url: string, done: (path?: string) => void): void {
  AB.mgr
    .getPlugin('file')
    .run('default', 'download', { url, checkExists: true }, ((_error, result) =>
      done((result as { realPath?: string } | undefined)?.realPath)) as Done);
}

export function queryPayTypes(server: AccountServer, done: (types: string[]) => void): void {
  server.request('/user/config/query/ext/configType', packageQuery(), (reply) => {
    const { payTypes } = (reply.data ?? {}) as { payTypes?: number[] };
    const numbers = payTypes ?? (Array.isArray(reply) ? (reply as number[]) : []);
    done(numbers.map((type) => PAY_TYPES[type]).filter((type) => type !== undefined));
  });
}
