/*
 * Builds addresses, sends requests to the game servers and the phone's native side, and supplies
 * the identifiers and device facts that go with them. A server request passes through newSend,
 * which completes the address, lets filterSendData add shared fields, and turns the answer's text
 * into a reply with a uniform status. returnByCall wraps that path for operations that report
 * failure by status. Native calls take a separate route, yet also hand their callback an object,
 * so it can be destructured even after an error. The session identifier lives in this module and
 * goes out with login requests, as do the collected device facts.
 */
import {
  AB,
  type Answer,
  type Api,
  DATE,
  type Done,
  fromJson,
  host,
  isError,
  masked,
  type NativeRequest,
  NET,
  type NetError,
  SYS,
  UT,
} from '../core';
import type { PlatformAnswer, PlatformRequests } from '../requests/platform';
import { deviceInfo, getAppInfo, systemLanguage } from './appInfo';
import { getOption, getUrlQueryParam } from './options';
import { $clientInfo, $URL_HOST, log, type Options } from './state';
import { ERR_CODE } from './tables';

export type Reply = Options & { status?: number | string; data?: Options; msg?: string; url?: string };
export type ReplyDone = (error: unknown, reply: Reply) => void;
/** The platform's answer to an operation; those that its table doesn't name, and whole addresses, may answer anything. */
export type ReplyTo<Target extends string> = `/game/${Target}` extends keyof PlatformRequests
  ? Omit<PlatformAnswer<`/game/${Target}`>, 'status'> & { status?: number | string; msg?: string; code?: unknown }
  : Reply;

/** An operation that reports failure not as an error but by `status` 0 in its answer. */
export type Operation = (options: Options, done: (result: Options) => void) => void;

interface Sending {
  method?: string;
  headers?: Record<string, string>;
  /** The maximum number of attempts; only a request that may succeed soon is retried. */
  attempts?: number;
  /** Between two attempts. */
  pauseMs?: number;
}

/**
 * Looked up by String(status), so 1 and '1' both become 1. A status that isn't listed, such as 0
 * or 3, passes through newSend unchanged.
 */
const STATUS: Readonly<Record<string, number>> = { success: 1, '1': 1, wait: 2, fail: 0 };
const ID_SIGNS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

const OLD_REPORTS = 'deduzaz.Deduzaz.oldLogList';

/**
 * Stays undefined until the first getSession1, then is shared by login requests until
 * renewSession1 replaces it.
 */
let session1: string | undefined;

export const TOOL = {
  getOption,
  getUrlQueryParam,
  trim: (text: string): string => text.trim(),
  /** The scheme of the page that opened the game; always the secure one if the version is unknown. */
  get protocol(): string {
    // Plain http needs both a known ksclver and a game address that doesn't start with https:; any
    // other combination gives https.
    return getOption('ksclver') && !$clientInfo.GAME_URL.startsWith('https:') ? 'http://' : 'https://';
  },
  getNotifyUrl: (): string => $clientInfo.GAME_URL,
  getAllParamOld: (): Record<string, string | undefined> => getUrlQueryParam($clientInfo.GAME_URL),
  filterSendData,
  // Only undefined and null count as missing; 0, false and an empty string don't.
  isExistUndefined: (record: Options): boolean =>
    Object.values(record).some((value) => value === undefined || value === null),
  // Looks for the names, not the values: a field that is present but undefined passes here, while
  // isExistUndefined would report it.
  checkParamsExist: (record: Options, names: readonly string[]): boolean =>
    names.every((name) => Object.hasOwn(record, name)),
  clearALLApi(registries: readonly Api[]): void {
    for (const registry of registries) registry.clearRegisterInfo('*');
  },

  getChannelId: (): string => String($clientInfo.channelId || getOption('ksclid')),
  getGameID: (): string => String($clientInfo.gameId || getOption('ksgid')),

  getApiUrl(iface: string): string {
    // The first value found is kept in $clientInfo, so later addresses, and the start-up step that
    // reads env there, use the same one.
    $clientInfo.env ||= String(getOption('env'));
    // With channel 5 and game 7, 'login' gives <host>/game/login/kscl/c5/ksgid/7; an env of 'test'
    // appends /env/test. filterSendData recognises requests by the /game/ part, so changing this
    // pattern also changes which fields are sent.
    const base = `${$URL_HOST.API_HOST}/game/${iface}/kscl/c${TOOL.getChannelId()}/ksgid/${TOOL.getGameID()}`;
    return $clientInfo.env ? `${base}/env/${$clientInfo.env}` : base;
  },

  newSend<Target extends string>(
    target: Target,
    data: Options = {},
    done: (error: unknown, reply: ReplyTo<Target>) => void = () => {},
    sending: Sending = {},
  ): void {
    // A target with a slash or 'http' in it is taken as a whole address; a bare name such as
    // 'clientLogReport' is expanded by getApiUrl.
    const url = /\/|http/.test(target) ? target : TOOL.getApiUrl(target);
    const { method = 'POST', headers, attempts = 1, pauseMs } = sending;
    // An order is requested only once: a retry could create a second order.
    const count = url.toLowerCase().includes('showpaypage') ? 1 : attempts;
    // filterSendData runs inside the attempt, so a retry sends the token and other options as they
    // are at that moment.
    UT.retry(
      { count, delay: pauseMs },
      (state, next) =>
        NET.requestHttp(url, { method, headers }, filterSendData(url, data), (error?: NetError, text?: string) => {
          log.log(url, error ?? text);
          // Without mayPass the failure is treated as final, whatever number of attempts remains.
          if (error && !error.mayPass) state.isLast = true;
          next(error, text);
        }),
      (error, text) => {
        // A failed request still delivers an empty object, because callers destructure the reply
        // before they look at the error.
        if (isError(error)) return done(error, {});
        const reply = TOOL.jsonParse(text as string) as Reply;
        if (!reply || typeof reply !== 'object') return done(undefined, {});
        const status = STATUS[String(reply.status)] ?? reply.status;
        // Only the text 'fail' becomes an error here. A numeric 0 reaches the caller as a normal
        // reply with status 0, so callers that care must check the status themselves.
        const failed = reply.status === 'fail';
        // Status is rewritten only if the server sent one, so a reply without it doesn't gain an
        // undefined field.
        const normal: Reply = 'status' in reply ? { ...reply, status } : reply;
        done(failed ? { code: ERR_CODE.COMMON.fail, msg: reply.msg ?? reply.message ?? '' } : undefined, normal);
      },
    );
  },

  /** An operation that sends its own options to the server; `lacks` lists the fields that the answer must have. */
  returnByCall(iface: string, { lacks = [], change }: { lacks?: string[]; change?: (reply: Reply) => Options } = {}) {
    const operation: Operation = (options, done) =>
      TOOL.newSend(iface, options, (error, reply) => {
        // The answer counts as failed only when all the listed fields are empty: with lacks ['a',
        // 'b'], a reply of { b: 1 } still succeeds.
        const failed = isError(error) || (lacks.length > 0 && lacks.every((field) => !reply[field]));
        // The final status replaces whatever the server or change put there, so the result holds
        // just 0 or 1. After an error, change receives an empty object and must cope with it.
        done({ ...(change?.(reply) ?? reply), status: failed ? 0 : 1 });
      });
    return operation;
  },

  getSession1(): string {
    session1 ??= TOOL.uuid(32);
    return session1;
  },
  renewSession1(): { old: string; now: string } | undefined {
    // Without a session there is nothing to replace, and none is created.
    if (!session1) return undefined;
    const old = session1;
    session1 = undefined;
    return { old, now: TOOL.getSession1() };
  },

  uuid: (length: number): string =>
    Array.from({ length }, () => ID_SIGNS[Math.floor(Math.random() * ID_SIGNS.length)]).join(''),
  // Joins up to four hexadecimal digits, the current DATE.now() and a number from 10000 to 99999.
  // A first draw of 1234567 is 12d687 in hexadecimal and contributes '12d6'.
  createRandomId: (): string =>
    [
      Math.floor(Math.random() * 1e7)
        .toString(16)
        .slice(0, 4),
      DATE.now(),
      Math.floor(10_000 + Math.random() * 90_000),
    ].join('_'),
  // getTimezoneOffset is negative east of Greenwich, hence the minus sign: -480 gives '8' and -330
  // gives '5.5'.
  getTimeZone: (): string => String(-DATE.today().getTimezoneOffset() / 60),
  getEquipmentType: (): string => $clientInfo.equipmentType || (SYS.isIOS ? 'ios' : 'android'),

  /** The system's language as the servers call it. */
  getSysLang(): string {
    const given = systemLanguage();
    if (!given) return 'unknown';
    const lang = given.trim().toLowerCase();
    // 'in' is the old language code for Indonesian, which some systems still report; the servers
    // get 'id'.
    if (/^in[-_]id$/.test(lang)) return 'id';
    const parts = lang.split(lang.includes('-') ? '-' : '_');
    // Other languages lose their region, so 'en-US' becomes 'en'. A bare 'zh' has no second part
    // and is returned as it is.
    if (parts.length < 2 || parts[0] !== 'zh') return parts[0] ?? lang;
    // The last part decides: 'zh_TW' gives 'zh-tw', whereas 'zh-Hans-CN' ends in 'cn' and gives
    // 'zh'.
    return ['mo', 'hk', 'tw', 'hant', 'hans'].includes(parts.at(-1) ?? '') ? 'zh-tw' : 'zh';
  },

  getCommonAppInfo(): Options {
    const info = getAppInfo();
    const device = deviceInfo();
    const version = info.appVersion || getOption('appVersion');
    const record: Options = {
      _ip: $clientInfo.clientIp,
      _os: device.os?.toLowerCase(),
      _ram: device.ram,
      _os_version: device.osVersion,
      _cpu_type: device.cpuType,
      _time_zone: TOOL.getTimeZone(),
      _game_platform: $clientInfo.gameType,
      _game_version: $clientInfo.gameVersion || getOption('gameVersion'),
      _package_name: info.packageName?.toLowerCase(),
      _sdk_version: $clientInfo.SDK_VERSION,
      _screen_height: device.screenHeight,
      _screen_width: device.screenWidth,
      _network_type: device.netWorkType,
      _native_version: version,
      _package_version: version,
      _equipment_model: device.equipmentModel?.toLowerCase(),
      _equipment_brand: device.equipmentBrand?.toLowerCase(),
      _equipment_language: TOOL.getSysLang(),
      _runtime_language: String(info.userLanguage || getOption('lang')).toLowerCase(),
      _egretNativeSupport_version: info.egretNTVersion,
    };
    // Drops empty values, 0 included. The time zone is text, so '0' for Greenwich stays.
    return Object.fromEntries(Object.entries(record).filter(([, value]) => value));
  },

  getClientIP(): void {
    TOOL.newSend(`${$URL_HOST.API_HOST}/client/info`, {}, (error, { data }) => {
      // Login reads this address through getCommonAppInfo, so a login sent before the answer
      // arrives goes without it. A failure leaves the old value in place.
      if (!isError(error) && data?.clientIp) $clientInfo.clientIp = String(data.clientIp);
    });
  },
  /** Moves reports that an older version left in storage to the log. */
  webOldReportLog(): void {
    const { storage } = host();
    storage
      .getItem(OLD_REPORTS)
      .then((text) => {
        // An unreadable or missing text yields an empty value, which becomes an empty list here.
        const reports = Object.values(TOOL.jsonParse(text ?? '') || {});
        for (const report of reports) log.log(report);
        // The entry is removed after its reports have been handed to the log, and left alone if it
        // held none.
        return reports.length ? storage.removeItem(OLD_REPORTS) : undefined;
      })
      .catch(() => {});
  },
  /** Reports an event to the server, without data that proves an identity or a purchase. */
  clientLogReport(tip: string, data: unknown): void {
    // JSON.stringify returns undefined for undefined data; null keeps the field in the request.
    TOOL.newSend('clientLogReport', { tip, data: JSON.stringify(masked(data)) ?? null });
  },

  nativeRequest(name: NativeRequest, data: unknown, done: ReplyDone = () => {}): void {
    log.log(`${name}请求参数: `, data);
    SYS.native.request(name, data, ((error, reply) => {
      log.log(`${name}返回`, error ?? reply);
      done(error, (reply ?? {}) as Reply);
    }) as Answer);
  },
  requestNativeAbility(plugin: string, adapter: string, api: string, data: Options, done: ReplyDone = () => {}): void {
    log.log(`${plugin}-${adapter}-${api}请求参数: `, data);
    AB.mgr.getPlugin(plugin).run(adapter, api, data, ((error, result) => {
      log.log(`${plugin}-${adapter}-${api}返回`, error ?? result);
      done(error, (result ?? {}) as Reply);
    }) as Done);
  },
  /** Sends an event to the app's own screens and waits for their answer. */
  requestRN(event: string, data: Options, done: ReplyDone): void {
    // The data field is left out entirely when there are no entries.
    TOOL.nativeRequest('kesuCallRN', { event, ...(Object.keys(data).length && { data }) }, done);
  },

  // Gives an empty string instead of null or undefined, so callers can test the result for truth
  // before reading fields.
  jsonParse: (text?: string): unknown => fromJson(text) ?? '',
};

/** Adds the fields that every request to the servers needs. */
function filterSendData(url: string, given: Options): Options {
  const address = url.toLowerCase();
  // A copy, so the caller's options don't gain the token or the other added fields.
  const data: Options = { ...given };
  const lang = getOption('lang');
  if (lang) data.lang = lang;
  const isLogin = address.includes('/game/login');
  if (isLogin) {
    data.session1 = TOOL.getSession1();
    data.appInfo = JSON.stringify(TOOL.getCommonAppInfo());
  }
  if (address.includes('/game/')) {
    const [token, uuid] = [getOption('token'), getOption('uuid')];
    // Login never sends a token; it falls through to the uuid. Other game requests send the uuid
    // only while there is no token.
    if (token && !isLogin) data.token = token;
    else if (uuid) data.uuid = uuid;
  }
  if (!getOption('userParams') && /\/pack\/init|\/game\//.test(address)) data.notifyUrl = $clientInfo.GAME_URL || null;
  return data;
}
