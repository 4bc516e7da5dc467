/*
 * Asks the account server which login methods, payment methods and last login belong to this app
 * and device, and turns the numbers and names it answers with into the short strings used
 * elsewhere. Each query sends a description of the app and passes its result to a callback. A
 * request that fails comes back as a reply without data, so callers see an empty list or
 * undefined, not an error. The login query also records in the shared $baseInfo whether one-click
 * login is offered.
 */
import { AB } from '../core';
import type { AccountAnswer } from '../requests/account';
import type { AccountServer } from './net';
import type { LoginType } from './oneClickPage';
import { $baseInfo } from './state';
import { FILE } from './storageAbility';
import { TOOL } from './tool';

/** Login methods by the account server's numbers. */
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
/** The same methods by the names in the record of a device's last login. */
const LOGIN_NAMES: Readonly<Record<string, string>> = {
  Facebook: 'fb',
  Google: 'google',
  Apple: 'apple',
  Twitter: 'twitter',
  WeChat: 'wx',
  VK: 'vk',
  ...Object.fromEntries(
    ['line', 'email', 'phone', 'huawei', 'amazon', 'qq', 'oneClick', 'account'].map((type) => [type, type]),
  ),
};
const ONE_CLICK = 13;
/** The order in which login methods are offered; all others come last. */
const RANKS: Readonly<Record<string, number>> = { account: 1, wx: 2, qq: 3, phone: 4, oneClick: 5 };
const LAST_RANK = 99;
const PAY_TYPES: Readonly<Record<number, string>> = { 1: 'wxmweb', 2: 'alipaywap', 11: 'wx', 12: 'zhifubao' };

const packageName = () => AB.mgr.appInfo.packageName || 'null';

/** The login methods that the account server offers for this package, best first; their icons are loaded later. */
export function queryLoginTypes(server: AccountServer, done: (types: LoginType[]) => void): void {
  const { clid, pkVersion: version, area } = $baseInfo;
  const about = { packageName: packageName(), platform: AB.mgr.appInfo.platform || 'unknown', clid, version, area };
  server.request('/user/config/query/package/json', about, ({ status, data }) => {
    const { supportLoginTypes = [] } = data ?? {};
    const offered = Number(status) === 0 ? supportLoginTypes : [];
    // One-click login becomes this flag and is left out of the list below. A failed request sets
    // it to false, since nothing then counts as offered.
    $baseInfo.openOneClick = offered.some(({ type }) => Number(type) === ONE_CLICK);
    const types = offered
      .filter(({ type }) => Number(type) !== ONE_CLICK)
      .map(({ type: number, icon }) => {
        // An unknown number stays in the list with an empty type and the last rank.
        const type = LOGIN_TYPES[number] ?? '';
        const entry: LoginType = { type, which: RANKS[type] ?? LAST_RANK };
        if (icon) downloadIcon(icon, entry);
        return entry;
      });
    // The sort is stable, so methods of equal rank keep the server's order: 2, 12, 6 become google
    // (99), qq (3), wx (2) and come out as wx, qq, google.
    done(types.sort((a, b) => a.which - b.which));
  });
}

/**
 * Fills in the path on the very object handed to the caller, possibly after the caller has
 * received it; a copy made earlier would miss the icon. After a failed download the path is
 * undefined.
 */
function downloadIcon(url: string, entry: LoginType): void {
  FILE.download({ url, checkExists: true }, (_error, { realPath } = {}) => {
    entry.path = realPath as string | undefined;
  });
}

export function queryPayTypes(server: AccountServer, done: (types: string[]) => void): void {
  const { area, clid, pkVersion: version, appId } = $baseInfo;
  const about = { area, clid, version, platform: TOOL.getPlatform(), appId };
  const query = Object.entries(about).map(([key, value]) => `${key}=${encodeURIComponent(value)}`);
  server.request(`/user/config/query/ext/configType?${query.join('&')}`, about, (reply) => {
    const { payTypes } = (reply.data ?? {}) as AccountAnswer<'/user/config/query/ext/configType'>;
    // The numbers come either in the reply's data or as the reply itself, when that is a bare
    // array.
    const numbers = payTypes ?? (Array.isArray(reply) ? (reply as number[]) : []);
    // Numbers without a name are dropped: 11, 5, 2 give wx and alipaywap.
    done(numbers.map((type) => PAY_TYPES[type]).filter((type) => type !== undefined));
  });
}

/** Which method was used for the last login on this device. */
export function queryLastLogin(server: AccountServer, done: (type: string | undefined) => void): void {
  const about = { deviceId: AB.mgr.appInfo.deviceId, packageName: packageName() };
  server.request('/user/device/login/record/get', about, ({ status, data }) => {
    const [last] = Number(status) === 0 && Array.isArray(data) ? data : [];
    // Undefined means there is no record, an empty text a record whose method is unknown here.
    // WeChat gives wx, but an unlisted name gives the empty text.
    done(last && (LOGIN_NAMES[last.loginType ?? ''] ?? ''));
  });
}
