/*
 * Turns events of accounts, roles, videos and shares into records and posts them to the report
 * server. SHAPES says which fields a kind of report has, recordOf fills them from the user state
 * and the options, and send posts the result once init has tried to get a token. The token belongs
 * to the single client, so all reports share it. Without a reportAppId setting nothing is sent.
 */
import { CHAIN, DATE, type Done, host, isError } from '../core';
import { getOption } from './options';
import { $clientInfo, $URL_HOST, $userInfo, log, type Options } from './state';
import { TOOL } from './TOOL';
import { ERR_CODE } from './tables';

/**
 * Used when the intervalFrequency setting is missing, 0 or not a number.
 */
const DEFAULT_ATTEMPTS = 3;
/**
 * Added to a time before toISOString, which prints UTC, so that reports show UTC+8 whatever the
 * device's time zone: 12:30 UTC becomes 20:30.
 */
const REPORT_ZONE_MS = 8 * 3_600_000;

interface Shape {
  method: string;
  /** The name of the timestamp field. */
  time: string;
  /** The field with the user's game server, for reports about a role. */
  server?: 'server_index' | 'server_id';
  role?: boolean;
  /** Options that are copied to the report if present. */
  extras?: readonly string[];
}

/**
 * The keys become the functions of report, and their endings matter: happenedAt looks for Create
 * and Login. Use satisfies, not a type annotation, or ReportKind would widen to string.
 */
const SHAPES = {
  accountCreate: { method: 'account_register', time: 'register_time', extras: ['share_id', 'tag_id'] },
  accountLogin: {
    method: 'account_login',
    time: 'login_time',
    extras: ['share_id', 'tag_id', 'version', 'register_tag'],
  },
  roleCreate: {
    method: 'role_register',
    time: 'register_time',
    server: 'server_index',
    role: true,
    extras: ['tag_id'],
  },
  roleLogin: { method: 'role_login', time: 'login_time', server: 'server_index', role: true, extras: ['tag_id'] },
  videoPlay: { method: 'videoPlay', time: 'click_time', server: 'server_id', role: true, extras: ['tag'] },
  videoPullUp: { method: 'videoPullUp', time: 'click_time', server: 'server_index', role: true, extras: ['tag'] },
  share: { method: 'share', time: 'share_time', server: 'server_id', role: true, extras: ['share_id'] },
  favorite: { method: 'collect', time: 'collect_time', server: 'server_id', role: true },
} satisfies Record<string, Shape>;
type ReportKind = keyof typeof SHAPES;

/** The report server's time format: "2024-05-01 20:30:00". */
const clock = (ms: number): string =>
  new Date(ms + REPORT_ZONE_MS).toISOString().slice(0, 'yyyy-MM-ddTHH:mm:ss'.length).replace('T', ' ');

/**
 * Gives milliseconds. createTime is whatever Date accepts, while loginTime counts seconds:
 * 1714566600 becomes 1714566600000, which clock prints as "2024-05-01 20:30:00". A missing or
 * unreadable time falls back to now.
 */
function happenedAt(kind: ReportKind, { createTime, loginTime }: Options): number {
  if (kind.endsWith('Create') && createTime)
    return new Date(createTime as string | number | Date).getTime() || DATE.now();
  if (kind.endsWith('Login') && Number(loginTime)) return Number(loginTime) * 1000;
  return DATE.now();
}

function recordOf(kind: ReportKind, appId: string, options: Options): Options {
  const { time, server, role, extras = [] }: Shape = SHAPES[kind];
  const { accountId, roleId, serverIndex, serverId } = $userInfo;
  // Only null and undefined count as absent; 0, false and an empty string are reported as text.
  const given = (name: string): boolean => options[name] !== undefined && options[name] !== null;
  return {
    app_id: appId,
    special_id: TOOL.getGameID(),
    channel_id: String(options.channel_id || TOOL.getChannelId()),
    account_id: String(accountId),
    ...(server && { [server]: String(serverIndex || serverId) }),
    ...(role && { role_id: String(roleId) }),
    equipment_type: String(options.equipment_type || TOOL.getEquipmentType()),
    game_type: $clientInfo.gameType,
    timezone: TOOL.getTimeZone(),
    timestamp: String(Math.ceil(DATE.now() / 1000)),
    [time]: clock(happenedAt(kind, options)),
    language: String((kind === 'accountLogin' && options.language) || TOOL.getSysLang()),
    ...(kind === 'accountCreate' && { sdk_version: $clientInfo.SDK_VERSION }),
    ...(kind === 'accountLogin' && { sdk_version: String(options.sdk_version || $clientInfo.SDK_VERSION) }),
    ...Object.fromEntries(extras.filter(given).map((name) => [name, String(options[name])])),
  };
}

/** Sends reports about accounts, roles, videos and shares to the platform's report server; nobody waits for them. */
class KesuReport {
  private token = '';

  private post(kind: 'init' | 'report', method: string, data: Options, attempts: number, done?: Done): void {
    TOOL.newSend(
      `${$URL_HOST.REPORT_HOST}/minigame/client/${kind}`,
      { method, data },
      (error, reply) => done?.(error, reply.data),
      { headers: { 'Content-Type': 'application/json;charset=UTF-8', token: this.token }, attempts },
    );
  }

  /** Requests a report token if there is none; without an application id nothing is reported, and `done` never runs. */
  init(done?: Done): void {
    const appId = getOption('reportAppId');
    if (appId) CHAIN.once(this, 'token', (next) => this.fetchToken(appId, next), done);
    else log.log('未配置上报appId');
  }

  /**
   * The stored token is not used directly but sent along with the request, and the server's reply
   * replaces it in storage and memory. The key holds game and channel, so each pair has its own
   * token. An empty reply ends in the error httpRsp_Param.
   */
  private fetchToken(appId: unknown, done: Done): void {
    const key = `reportSdkToken_${TOOL.getGameID() || 'gameId'}_${TOOL.getChannelId() || 'clId'}`;
    const { storage } = host();
    const ask = (known?: string | null): void =>
      this.post('init', 'init', { appId, ...(known && { token: known }) }, 1, (error, token) => {
        if (isError(error)) return done(error);
        storage.setItem(key, String(token ?? '')).catch(() => {});
        this.token = String(token ?? '');
        done(this.token ? undefined : { code: ERR_CODE.COMMON.httpRsp_Param });
      });
    // The second handler drops the storage error; passing ask itself would send that error as the
    // known token.
    storage.getItem(key).then(ask, () => ask());
  }

  send(kind: ReportKind, options: Options = {}): void {
    const appId = String(getOption('reportAppId'));
    if (!appId) return;
    const method = kind === 'videoPlay' && options.status === true ? 'videoPlaySuccess' : SHAPES[kind].method;
    // Built before the token is requested, so a logout or role change during the wait doesn't
    // alter the report.
    const data = recordOf(kind, appId, options);
    const attempts = Number(getOption('intervalFrequency')) || DEFAULT_ATTEMPTS;
    // A report without a token is better than none.
    this.init(() => this.post('report', method, data, attempts));

    // A new registration is also a login, and a new role enters the game at once.
    const tag_id = getOption('tag');
    const register_tag = getOption('registerTag');
    // The recursion ends after one step, because accountLogin and roleLogin match neither
    // condition. Tags from the settings replace those in the options.
    if (kind === 'accountCreate')
      this.send('accountLogin', { ...options, ...(tag_id && { tag_id }), ...(register_tag && { register_tag }) });
    if (kind === 'roleCreate') this.send('roleLogin', { ...options, ...(tag_id && { tag_id }) });
  }
}

const client = new KesuReport();
/**
 * Object.assign below returns the client itself, so a kind named like one of its members, such as
 * init or send, would hide that member.
 */
const kinds = Object.keys(SHAPES) as ReportKind[];
/** One function for each kind of report. */
export const report = Object.assign(
  client,
  Object.fromEntries(kinds.map((kind) => [kind, (options?: Options) => client.send(kind, options)])) as {
    readonly [Kind in ReportKind]: (options?: Options) => void;
  },
);
