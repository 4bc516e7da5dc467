import {
  AB,
  type Answer,
  CHAIN,
  fromJson,
  isError,
  masked,
  type NativeRequest,
  NET,
  type NetError,
  recordFromJson,
  SYS,
  UT,
} from '../core';
import { $clientInfo, $serverCfg, ERR_CODE, log } from './state';

export type Reply<Data = unknown> = Record<string, unknown> & { status?: number | string; data?: Data; msg?: string };
type ReplyDone = (error: unknown, reply?: Reply) => void;

const STATUS: Readonly<Record<string, number>> = { success: 1, '1': 1, wait: 2, fail: 0 };
const DEFAULT_CHANNEL = '459';
const DEFAULT_GAME = '121';

type Fields = Record<string, unknown>;
const isObject = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Parses JSON text, lists as well as records; an empty record if it is invalid. */
export const jsonParse = (text: string | undefined): Fields => fromJson<Fields>(text) ?? {};

/** Requests to the publishing server; here a "fail" in the status is a result, not an error. */
export const TOOL = {
  jsonParse,
  isObject,
  isExistEmpty: (record: Fields): boolean =>
    Object.values(record).some((value) => value === undefined || value === null || value === ''),
  /** Whether the record has all of these keys, with any value or only with non-empty ones. */
  checkParamsExist: (record: Fields, keys: readonly string[]): boolean =>
    keys.every((key) => Object.hasOwn(record, key)),
  checkValuesExist: (record: Fields, keys: readonly string[]): boolean => keys.every((key) => record[key]),

  /** Empties the list, starting with the last item. */
  recursionHandler<Item>(list: Item[], step: (item: Item, next: () => void) => void, done: () => void): void {
    CHAIN.begin(list.splice(0).reverse(), (item, next) => step(item, () => next())).end(() => done());
  },

  getChannelId: (): string => $clientInfo.channelId,
  getGameID: (): string => $clientInfo.gameId,
  getApiUrl(iface: string): string {
    const { channelId, gameId, env } = $clientInfo;
    const base = `${$serverCfg.sdkApiHost}/game/${iface}/kscl/${channelId}/ksgid/${gameId}`;
    return env ? `${base}/env/${env}` : base;
  },

  newSend(
    target: string,
    data: object,
    done: ReplyDone,
    { method = 'POST', headers = {} as Record<string, string>, attempts = 1 } = {},
  ): void {
    const url = /\/|http/.test(target) ? target : TOOL.getApiUrl(target);
    // The report of a delivered payment has effects on the server, so it is never retried here.
    const count = url.includes('asyncPaySuc') ? 1 : attempts;
    UT.retry(
      { count },
      (state, next) =>
        NET.requestHttp(url, { method, headers }, data, (error, text) => {
          if (error && !error.mayPass) state.isLast = true;
          next(error, text);
        }),
      (error, text) => {
        if (isError(error)) return done(error, {});
        const reply: Reply = recordFromJson(text);
        if ('status' in reply) {
          done(undefined, { ...reply, status: STATUS[String(reply.status)] ?? reply.status });
          return;
        }
        const message = reply.msg ?? (reply.message as string | undefined);
        const failure = {
          code: (reply.code as number | undefined) ?? ERR_CODE.COMMON.sdk_Req,
          ...(message && { msg: message }),
        };
        done(failure, { ...reply, status: 0 });
      },
    );
  },

  getClientIP(): void {
    TOOL.newSend(`${$serverCfg.sdkApiHost}/client/info`, {}, (error, reply) => {
      const ip = isObject(reply?.data) ? reply.data.clientIp : undefined;
      if (!isError(error) && typeof ip === 'string') $clientInfo.clientIp = ip;
    });
  },

  /** Reports a failure to the publishing server, without data that proves an identity or a purchase. */
  clientLogReport(tip: string, data: unknown): void {
    const { channelId, gameId } = $clientInfo;
    const url = `${$serverCfg.sdkApiHost}/game/clientLogReport/kscl/${channelId || DEFAULT_CHANNEL}/ksgid/${gameId || DEFAULT_GAME}`;
    TOOL.newSend(url, { tip, data: JSON.stringify(masked(data)) ?? null }, () => {});
  },

  nativeRequest(name: NativeRequest, data: unknown, done: Answer): void {
    log.log(name, data);
    SYS.native.request(name, data, (error, result) => done(error, result ?? {}));
  },

  getPlatform: (): 'Android' | 'iOS' => (isAndroid() ? 'Android' : 'iOS'),
};

export const isAndroid = (): boolean => (AB.mgr.appInfo.platform || 'ios').toLowerCase() === 'android';
export type { NetError };
