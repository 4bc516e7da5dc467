import { LANG } from '../../data';
import { CFG_ID } from '../../data/messages';
import { readTimes } from '../../data/records';
import { G, ke } from '../../framework';
import { LastWish } from '../lastWish';
import { handleLockout } from '../lockout';
import { checkForDeletedPost } from '../posts/deletedPosts';
import { LocalStorage } from '../storage';
import { CommCacheKey } from '../storage/keys';
import { getApiBase } from './endpoints';
import { NetInfoUtil } from './NetInfoUtil';

const GET_TIMEOUT_MS = 10_000;
const POST_TIMEOUT_MS = 30_000;
/** Forms may contain a picture and be sent over a slow connection. */
const FORM_TIMEOUT_MS = 300_000;

const TOKEN_REFUSED = 15;
const { RN_VERSION_NEED_UPDATE, NEED_LOGIN, REQUEST_TIMEDOUT } = CFG_ID.c_msgCode;
const { POST_NOT_EXIST, HIDDEN_ALREADY } = CFG_ID.c_msgCode;
/** Codes for which screens show their own messages. */
const UNTOLD: readonly unknown[] = [POST_NOT_EXIST, HIDDEN_ALREADY];
const TOAST = 1;

/** The texts of a group of error codes, looked up when they are read. */
const textsOf = (stem: string): Readonly<Record<string, string | undefined>> =>
  new Proxy({}, { get: (_none, code) => Reflect.get(LANG, `${stem}${String(code)}`) });
export const NET_ERROR_CODE = textsOf('net_error_code_');
export const API_ERROR_CODE = textsOf('api_error_code_');

interface CommunityReply {
  status?: unknown;
  msg?: { code?: number | string; param?: Record<string, unknown> } | string;
  data?: unknown;
  asOf?: number;
}
/** The server refused the request: its error code as a number, and its data. */
export interface Refusal {
  status: number | undefined;
  data: unknown;
}
/** There was no readable answer: 404 offline, 408 timeout, else the HTTP status. */
interface TransportFailure {
  code: number | undefined;
  msg: string | undefined;
  mayPass: boolean | undefined;
}

/** The message for an error code; nothing where screens show their own. */
function messageOf(code: number | undefined): ke.Subject | undefined {
  const row = ke.D.get('c_msgCode', code);
  if (!row) return ke.BAD_ANSWER;
  const { type = TOAST } = row;
  return type === TOAST && !UNTOLD.includes(code) ? code : undefined;
}

function refusal({ msg, data }: CommunityReply, asked: unknown): Refusal {
  const { code: given, param } = typeof msg === 'object' ? msg : {};
  const code = given === undefined ? undefined : Number(given);
  if (code === TOKEN_REFUSED) delete G.acInfo.token;
  const failure = { status: code, data };
  const message = messageOf(code);
  if (code !== undefined) ke.noteRefusal(failure);
  checkForDeletedPost(failure, code, asked);
  if (failure.status === RN_VERSION_NEED_UPDATE) G.modal.show('hotReload', { des: G.LANG.hotReloadTip, title: '' });
  else if (handleLockout(code, undefined)) ke.quietly(failure);
  else if (message !== undefined) ke.showFailureOnce(failure, () => ke.MSG.show(message, param));
  return failure;
}

/** Each server reports success and failure in its own format. */
function settle(
  url: string,
  asked: unknown,
  reply: CommunityReply | undefined,
  token: string | undefined,
): Promise<unknown> {
  const { sdkBaseUrl, gameBaseUrl, smBaseUrl } = getApiBase();
  const answer = (isYes: boolean, no: object): Promise<unknown> => {
    if (isYes) return Promise.resolve(reply?.data);
    ke.showFailureOnce(no, () => ke.MSG.show(ke.BAD_ANSWER));
    return Promise.reject(no);
  };
  if (url.startsWith(sdkBaseUrl)) return answer(reply?.status === 'success', { ...reply });
  if (url.startsWith(gameBaseUrl)) return answer(reply?.status === 0, { data: reply });
  if (smBaseUrl && url.startsWith(smBaseUrl)) return answer(!!reply, { data: reply });
  if (reply?.status === 1) return Promise.resolve(reply.data);
  if (reply?.status === 0 && ke.OBJ.getValue(reply, 'msg.code') === NEED_LOGIN) {
    handleLockout(NEED_LOGIN, token);
    const failure: Refusal = { status: NEED_LOGIN, data: reply.data };
    ke.quietly(failure);
    return Promise.reject(failure);
  }
  return Promise.reject(refusal(reply ?? {}, asked));
}

function transportFailure({ code, httpStatus, timedOut, mayPass }: ke.NetError): TransportFailure {
  const lost = (status: number | undefined, message = code): TransportFailure => {
    const failure = { code: status, msg: NET_ERROR_CODE[String(httpStatus)], mayPass };
    ke.showFailureOnce(failure, () => ke.MSG.show(message));
    return failure;
  };
  if (!NetInfoUtil.state.isConnected) return lost(404, ke.NO_ANSWER);
  return timedOut ? lost(408, REQUEST_TIMEDOUT) : lost(httpStatus);
}

/** The token of the login that is stored on this phone, unless it is already in memory. */
async function loginToken(): Promise<string> {
  G.acInfo.token ||= (await LocalStorage.getItem(CommCacheKey.TOKEN)) ?? undefined;
  return G.acInfo.token ?? '';
}

async function headers(): Promise<Record<string, string>> {
  const { deviceId, appVersion, packName, packChannelName } = G.appInfo;
  return {
    Accept: 'application/json',
    deviceId: deviceId ?? '',
    rnVersion: ke.PROJ.rnVersion ?? '',
    appVersion: appVersion ?? '',
    packageName: packName ?? '',
    platform: ke.SYS.isIOS ? 'iOS' : 'Android',
    lang: G.sdkCfg.appConfigData.rnLang ?? '',
    packageChannelName: packChannelName ?? '',
    token: await loginToken(),
  };
}

const asQuery = (params: object): string => {
  const given = Object.entries(params).filter(([, value]) => value !== undefined && value !== null);
  return given.length ? `?${new URLSearchParams(given.map(([key, value]) => [key, String(value)]))}` : '';
};

interface Options {
  method: 'GET' | 'POST';
  loading?: boolean;
}

type Answer = [error: ke.NetError | undefined, reply: CommunityReply | undefined];
const lastWish = new LastWish<Answer>(([error, reply]) => ({
  isDone: !error && reply?.status === 1,
  mayPass: !!error,
  asOf: reply?.asOf,
}));

async function send(path: string, body: object | undefined, { method, loading }: Options): Promise<unknown> {
  const url = path.startsWith('http') ? path : getApiBase().baseUrl + path;
  // The user may cancel waiting for a list or for an upload.
  const isOptional = method === 'GET' || body instanceof FormData;
  const hideLoading = loading ? (isOptional ? ke.showOptionalLoading() : ke.showLoading()) : undefined;
  const postTimeout = body instanceof FormData ? FORM_TIMEOUT_MS : POST_TIMEOUT_MS;
  const timeout = method === 'GET' ? GET_TIMEOUT_MS : postTimeout;
  const options = { method, timeout, headers: await headers() };
  const ask = (sent: unknown, take: (answer: Answer) => void): void => {
    ke.NET.requestHttp(url, options, sent, (error, text) =>
      take([error, readTimes(ke.nullsToUndefined(ke.fromJson<CommunityReply>(text)))]),
    );
  };
  const [error, reply] = await new Promise<Answer>((resolve) => lastWish.send(path, body, ask, resolve));
  hideLoading?.();
  G.log.log(`${method} ${url}`, body, error ?? reply);
  if (error) throw transportFailure(error);
  return settle(url, body, reply, options.headers.token);
}

/**
 * Resolves with the reply's data, in the type that the caller states; rejects with a `Refusal` or a `TransportFailure`.
 */
export const post = <Data = unknown>(url: string, body: object = {}, loading = false): Promise<Data> =>
  send(url, body, { method: 'POST', loading }) as Promise<Data>;
export const get = <Data = unknown>(url: string, params: object = {}, loading = false): Promise<Data> =>
  send(url + asQuery(params), undefined, { method: 'GET', loading }) as Promise<Data>;

/** Plain JSON without the app's headers and error handling; rejects with the server's answer after an HTTP error. */
const plainJson = <Reply>(url: string, method: string, body?: unknown, headers?: object) =>
  new Promise<Reply>((resolve, reject) => {
    ke.NET.requestHttp(url, { method, headers: { Accept: 'application/json', ...headers } }, body, (error, text) => {
      const reply = ke.fromJson<Reply>(text);
      if (error || reply === undefined) reject(reply ?? error ?? { code: ke.BAD_ANSWER });
      else resolve(reply);
    });
  });
export const sendPostRequest = <Reply = unknown>(url: string, body?: object, headers?: object): Promise<Reply> =>
  plainJson(url, 'POST', body, headers);
export const sendGetRequest = <Reply = unknown>(url: string, _body?: undefined, headers?: object): Promise<Reply> =>
  plainJson(url, 'GET', undefined, headers);
