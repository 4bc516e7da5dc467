import { readDay } from '../../data/locale/birthdays';
import type { RecordOf } from '../../data/records';
import { G, ke } from '../../framework';
import { post } from './client';
import { Api } from './endpoints';
import { onScriptError } from './scriptErrors';
import { requestSign } from './sign';

/** Newer versions of the native side only report errors that end the app. */
const LAST_THAT_REPORTS_ALL = 1002007;
const START_DELAY_MS = 1000;
/** Game groups whose VIP level is part of every event. */
const VIP_GROUPS = { dpn_vip: 12, tqrlb_vip: 16, chgy_vip: 2 };
/** Texts that a web page with an invitation puts on the clipboard. */
const INVITATIONS = ['H5OpneAPP', 'H5JoinRoom'];

type Fields = Record<string, unknown>;
export type ReportedUser = RecordOf<'IAcc'> & Fields;

const seconds = (ms: number): number => Math.ceil(ms / 1000);
const now = (): number => seconds(ke.DATE.now());

/** Cached, as reading it is slow; it can change only while the app is in the background. */
let zone: string | undefined;
function zoneName(): string {
  zone ??= Intl.DateTimeFormat().resolvedOptions().timeZone;
  return zone;
}

/** Adds the common fields to events and sends them. */
class BiDataService {
  private base: Fields = {};
  private waiting: Fields[] = [];
  constructor() {
    // An app in the background may never return, so everything is sent at once.
    ke.hear({
      APP_STATE_FRONT: () => {
        this.send(this.waiting.length);
        zone = undefined;
      },
    });
  }
  init(base: Fields): void {
    this.base = { ...base };
  }
  forgetUser(): void {
    const { _account_id, _ip, _user_time, ...others } = this.base;
    this.base = others;
  }
  /** Most events report a press, so what the press opens comes first. */
  event(data: Fields): void {
    if (!this.waiting.length) ke.whenIdle(this.sendNext);
    this.waiting.push({ ...this.base, ...data });
  }
  /** Sends one event at a time, so that the phone can react to presses in between. */
  private sendNext = (): void => {
    this.send(1);
    if (this.waiting.length) ke.whenIdle(this.sendNext);
  };
  private send(count: number): void {
    for (const data of this.waiting.splice(0, count)) G.sdk?.run('sendBI', data, () => {});
  }
}
export const biDataService = new BiDataService();

/**
 * Reports the user's actions to the analytics service, with data about user and device. Errors never reach the callers.
 */
export class BiCommunity {
  private user: ReportedUser = {};
  private config: Fields = {};
  private device?: Fields;
  /** Events that wait until the device is described. */
  private waiting?: (() => void)[];
  private signUp = 0;
  private day?: number;
  private hearsDays = false;
  private started = false;

  loginInit(user: ReportedUser, game: Fields, config: Fields): void {
    this.withDevice(() => {});
    this.reportErrors();
    this.user = { ...user, _lasttime_login_date: now() };
    this.config = config;
    this.day = ke.DATE.today().getDate();
    this.signUp = Number(user.registerTime) || now();
    biDataService.init({
      appId: G.sdkCfg.appId_bi,
      _sub_channel_id: 'unknown',
      _game_id: game?.gameId,
      _account_id: user.accountId,
      _channel_id: G.sdkCfg.channelId,
      _ip: user.ip ?? '',
      _env_id: 0,
      _user_time: this.signUp,
    });
    this.reportLogin();
    if (this.hearsDays) return;
    this.hearsDays = true;
    ke.hear({ SEND_BI_LOGIN: () => this.reportNewDay(), initGMgr: () => this.forgetUser() });
  }
  /** Whoever logs in next on this phone is somebody else until then. */
  private forgetUser(): void {
    this.user = {};
    this.signUp = 0;
    biDataService.forgetUser();
  }

  private reportLogin(): void {
    // New users have no name yet, and a role without one is rejected.
    const { accountId: accountid, uid, nickname: nick = '', isFirstLogin } = this.user;
    const server = { gsId: 1, gsIdx: 1, gsName: 'zirvol' };
    const role = { aid: accountid, uid, nick, ...server, createTime: this.signUp * 1000 };
    if (isFirstLogin === 1) {
      G.sdk?.run('accountCreate', { accountid, createTime: ke.DATE.today().toISOString() }, (error) => {
        if (ke.isError(error)) return;
        G.sdk?.report_roleCreate(role);
        this.accountEvent('account_create');
        this.accountEvent('account_login');
      });
      return;
    }
    // The community has no levels or VIPs, but roles without these fields are rejected.
    G.sdk?.report_roleLogin({ ...role, lvl: '', vip: '' });
    G.sdk?.run('accountLogin', { accountid, createTime: now() }, (error) => {
      if (!ke.isError(error)) this.accountEvent('account_login');
    });
  }
  private accountEvent(name: string): void {
    this.event(name, { _account_id: G.accCtrl?.data.vostaId });
  }
  /** For the statistics, an app that stays open over midnight counts as a new login. */
  private reportNewDay(): void {
    const today = ke.DATE.today().getDate();
    const { day } = this;
    if (today === day) return;
    // The answer may come only after the next question: Android stops an app that is left.
    this.day = today;
    G.sdk?.run('resetSession1', {}, (error) => {
      if (ke.isError(error)) this.day = day;
      else this.accountEvent('account_login');
    });
  }

  event(name: string, extra: Fields = {}): void {
    const time = now();
    this.withDevice(() => {
      try {
        biDataService.event({ ...this.common(name, time), ...extra });
      } catch (error) {
        G.log.error(`The event "${name}" was not reported`, error);
      }
    });
  }

  /** Reports how the app was opened; once per run. */
  start(): void {
    if (this.started) return;
    this.started = true;
    ke.setTimeout(() => {
      const clipboard = String(G.bizInfoCtrl?.data.clipboard ?? '');
      const isInvited = INVITATIONS.some((mark) => clipboard.includes(mark));
      this.event('app_start', { start_type: isInvited ? 2 : 1 });
    }, START_DELAY_MS);
  }

  /** Continues once the native side has described the device; retries until it does. */
  private withDevice(next: () => void): void {
    if (this.device) return next();
    if (this.waiting) return void this.waiting.push(next);
    this.waiting = [next];
    ke.SYS.native.request('getAppInfo', '', (error, info) => {
      if (!ke.isError(error) && info)
        this.device = typeof info === 'string' ? ke.recordFromJson(info) : (info as Fields);
      const { waiting = [] } = this;
      this.waiting = undefined;
      for (const goOn of waiting) goOn();
    });
  }

  private common(event: string, time: number): Fields {
    const { user, device = {}, config } = this;
    const account = G.accCtrl?.data ?? {};
    const vipOf = (group: number) => account.roleVipList?.find(({ groupId }) => Number(groupId) === group)?.vipLevel;
    return {
      event,
      _event_time: time,
      _nickname: user.nickname,
      _openid: user.sdkOpenId,
      _device_id: G.appInfo.deviceId,
      _lasttime_login_date: user._lasttime_login_date,
      _signup_time: this.signUp,
      _phone_number: user.phone,
      _email: user.email,
      _identity_card_number: user.identity_card_number,
      _real_name: user.real_name,
      _birthday: user.birthday ?? '',
      _gender: user.sex,
      user_identity: user.user_identity,
      platform_level: user.vostaLvl ?? 1,
      _package_version: user.version,
      _runtime_language: config.rnLang,
      _equipment_language: config.customerLang,
      _ram: device.memoryState,
      _os: device.platform,
      _screen_height: G.resolutionInfo?.height,
      _screen_width: G.resolutionInfo?.width,
      _package_name: device.packageId,
      _network_type: device.networkType,
      _os_version: device.phoneSystemVersion,
      _rn_version: ke.PROJ.rnVersion,
      _time_zone: zoneName(),
      _user_event_diff_time: time - this.signUp,
      _age: yearsSince(user.birthday),
      _equipment_area: device.equipmentArea,
      _equipment_model: device.equipmentModel,
      _equipment_brand: device.equipmentBrand,
      _cpu_type: device.cpuType,
      wealth_lv: account.wealthLvl ?? 0,
      vosta_lv: account.vostaLvl ?? 0,
      ...Object.fromEntries(Object.entries(VIP_GROUPS).map(([name, group]) => [name, vipOf(group) ?? 0])),
      package_channel_name: ke.SYS.isIOS ? 'ios' : G.appInfo.packChannelName,
      resource_flow_assort_id: account.resourceAssortId ?? 'official',
      fission_type_id: account.fissionTypeId ?? '',
    };
  }

  private reportErrors(): void {
    const reportsAll = (G.appInfo.appVersionNum ?? 0) <= LAST_THAT_REPORTS_ALL;
    onScriptError((error, isFatal) => {
      if (!isFatal && !reportsAll) return;
      const errorMsg = `${error.message} : ${error.stack}`;
      if (ke.PROJ.toAlertJsErr) globalThis.alert?.(`JS报错\n${errorMsg}`);
      const { memoryState, platform, packageVersion, networkType, deviceName, phoneSystemVersion, phoneSystemLang } =
        this.device ?? {};
      const device = { memoryState, platform, packageVersion, networkType, deviceName, phoneSystemVersion };
      const about = { RnV: ke.PROJ.rnVersion, Id: this.user.accountId, ...(!reportsAll && { errorType: error.name }) };
      post(Api.errorLog, {
        ...device,
        phoneSystemLang,
        errorMsg,
        appId: this.user.appId,
        sign: requestSign(),
        otherMsg: JSON.stringify(about),
      }).catch(ke.quietly);
    });
  }
}

/** Only by the year: what the statistics have counted since the beginning. */
function yearsSince(birthday: string | undefined): number {
  const born = readDay(birthday);
  return born ? ke.DATE.today().getFullYear() - born.year : 0;
}

export const biCommunity = new BiCommunity();
