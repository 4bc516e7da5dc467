import { AB, CHAIN, type Done, isError, SYS, setTimeout } from '../core';
import { BaseAdapter } from './BaseAdapter';
import { DeduZaz } from './DeduZaz';
import { HOST_QUERIES, HOST_RUNS } from './hostOperations';
import { login, loginByKesuAccount, MILESTONES, tryLogin } from './loginOperations';
import { getOption } from './options';
import { $clientInfo, $doSdkEvent, app, type Options } from './state';
import { type Reply, TOOL } from './TOOL';
import { ERR_CODE } from './tables';

const { COMMON, INIT } = ERR_CODE;
const ATTRIBUTION_DELAY_MS = 5000;

interface HostEvent extends Options {
  event?: string;
  uk?: string;
}

/** Carries the SDK's operations out on the phone. */
export class Adapter_official extends BaseAdapter {
  static override __className = 'deduzaz.Adapter_official';
  /** Set by every init: the launch brought its own parameters, so the login pages are pulled up by the SDK. */
  pullUpLoginMode!: boolean;

  override ctor_b(): void {
    super.ctor_b();
    this._internalUseList = ['nativeLoadVideo', 'playNewVideo', 'playOldVideo', 'ping'];
    this.pullUpLoginMode = false;
    SYS.native.setNoTimeout('pullUpLogin');
    SYS.native.on('kesuOnEvent', (event: HostEvent) => this.onHostEvent(event));

    const { api_run, api_query } = this;
    api_run.register('init', {
      before: (_name, _options, next) => this.boot(next),
      native: (_name, _options, done) => this.init(done),
    });
    const logIn = login({
      isPulledUp: () => this.pullUpLoginMode,
      attribution: () => (this.sdk as Driver_official).attribution.reyun,
    });
    for (const [name, native] of Object.entries({ login: logIn, tryLogin, loginByKesuAccount })) {
      api_run.register(name, { native });
      api_run.registerFilter(name, {
        failure: (_name, _options, error, result, next) => {
          next(error, result);
          TOOL.nativeRequest('loginFail', { msg: '渠道登录失败!' });
        },
      });
    }
    for (const [name, native] of Object.entries({ ...MILESTONES, ...HOST_RUNS })) api_run.register(name, { native });
    for (const [name, native] of Object.entries(HOST_QUERIES)) api_query.register(name, { native });
    api_run.register('bindAccount', {
      native: (_name, _options, done) =>
        TOOL.nativeRequest('kesuBind', {}, (error) =>
          isError(error) ? done(error) : this.query('accountBound', {}, (failure) => done(failure)),
        ),
    });
    api_run.register('getAttributionDataList', {
      native: (_name, _options, done) => (this.sdk as Driver_official).queryAttribution(done),
    });
  }

  /** Hosts that have a start of their own are taken through it first. */
  private boot(next: Done): void {
    if (!this._hasFunctionParameters('boot')) return next();
    const step = (request: string, data: Options, code: number, then: () => void): void =>
      TOOL.nativeRequest(request, data, (error, { status }) => {
        if (!isError(error) && Number(status) === 1) then();
        else next(isError(error) ? error : { code });
      });
    const start = () => step('kesuBoot', {}, INIT.boot, next);
    if ($clientInfo.env) step('kesuSetMode', { mode: $clientInfo.env }, INIT.set_Mode, start);
    else start();
  }

  private init(done: Done): void {
    $clientInfo.gameType = 'mobilegame';
    AB.mgr.getPlugin('storage').run('default', 'getItem', { key: 'initParams' }, ((error, result) => {
      const stored = isError(error) ? undefined : storedParams(result);
      this.pullUpLoginMode = !!stored?.url;
      if (stored?.url) return done(undefined, stored);
      TOOL.nativeRequest('init', {}, (failure, { url, deepLinkData }) => {
        if (deepLinkData) $clientInfo.deepLinkData = deepLinkData as Options;
        if (!isError(failure) && url) done(undefined, { url });
        else done(isError(failure) ? failure : { code: COMMON.driverCall, msg: '原生请求失败' });
      });
    }) as Done);
  }

  private onHostEvent({ event = '', uk, isConnected, networkType }: HostEvent): void {
    switch (event) {
      case 'netChanged':
        return $doSdkEvent(event, { isConnected, networkType });
      case 'readyLogout': {
        const hooks = [...this.sdk.logoutList.values()];
        CHAIN.begin(hooks, (hook, next) => hook(next)).end((error) =>
          TOOL.nativeRequest('kesuCanLogout', { uk, ...(isError(error) && { err: error }) }),
        );
        return;
      }
      case 'logout':
      case 'disposeAccount':
        Object.assign($clientInfo, { initialized: false, loggedIn: false });
        return $doSdkEvent(event);
      case 'btnBack':
        return $doSdkEvent(event);
    }
  }
}

function storedParams(result: unknown): { url?: string; userParams?: Options } | undefined {
  const { value, data } = (result ?? {}) as { value?: string; data?: { value?: string } | string | null };
  const text = value ?? (typeof data === 'object' ? data?.value : data);
  const parsed = text ? (TOOL.jsonParse(text) as { url?: string; userParams?: Options }) : undefined;
  return parsed?.url ? parsed : undefined;
}

/** The driver for phones, with what it does after an init and after each login. */
export class Driver_official extends DeduZaz {
  static override __className = 'deduzaz.Driver_official';
  attribution!: { reyun?: unknown; list?: unknown };
  private eventCodes!: Options;
  private hearsHost!: boolean;

  override ctor_b(): void {
    this.attribution = {};
    this.eventCodes = {};
    this.hearsHost = false;
    super.ctor_b();
  }
  override _createAdapter(): BaseAdapter {
    return new Adapter_official();
  }

  override after(name: string, _options: Options, result: unknown): void {
    const { canceled } = (result ?? {}) as { canceled?: boolean };
    if (name === 'init') this.afterInit();
    else if (name === 'login' || name === 'loginByKesuAccount') {
      if (!canceled) this.afterLogin();
    } else if (name === 'tryLogin' && Object.keys(result ?? {}).length) this.afterLogin();
  }

  private afterInit(): void {
    if (!Object.keys(this.eventCodes).length) {
      TOOL.newSend('queryInitEventCode', {}, (error, { data }) => {
        if (!isError(error) && data) this.eventCodes = data;
      });
    }
    if (this.hearsHost) return;
    TOOL.nativeRequest('sdkOnEventInit', {}, () => {
      this.hearsHost = true;
    });
    SYS.native.on('sdkOnEvent', (event: Reply) => this.onSdkEvent(event));
  }

  private onSdkEvent({ status, event, data }: Reply): void {
    if (Number(status) !== 1 || !data) return;
    const known = (app.info?.equipmentInfo as Options | undefined)?.pushDeviceId;
    const pushDeviceId =
      event === 'updateAppInfo' ? (data.equipmentInfo as Options | undefined)?.pushDeviceId : data.pushDeviceId;
    if (!pushDeviceId) return;
    if (event === 'updateAppInfo') {
      if (pushDeviceId === known) return;
      app.info = data;
    } else if (event === 'updatePushDeviceId') {
      app.info = { ...app.info, equipmentInfo: { ...app.info?.equipmentInfo, pushDeviceId: String(pushDeviceId) } };
    } else return;
    this.reportStatus();
  }

  private afterLogin(): void {
    TOOL.nativeRequest('loginSuccess', {});
    this.reportStatus();
    if (!getOption('pushMsg')) return;
    TOOL.newSend('getPushMsgRedPoint', { packageId: getOption('packageId') }, (error, { redPoint }) => {
      if (!isError(error) && redPoint) sendStationLetterRedDot(redPoint);
    });
  }

  private reportStatus(): void {
    if (!Number(getOption('userRunStatusUpload')) || !$clientInfo.loggedIn) return;
    const info = app.info ?? {};
    const codes = ['simCountryCode', 'networkCountryCode'].filter((key) => info[key]);
    const lang = (info.sysLang ?? info.sysLanguage) as string | undefined;
    TOOL.newSend('userStatusSave', {
      env: getOption('env'),
      version: getOption('appVersion'),
      packageId: getOption('packageId'),
      platform: getOption('platform'),
      deviceId: getOption('deviceId'),
      gameLang: getOption('lang'),
      pushId: (info.equipmentInfo as Options | undefined)?.pushDeviceId ?? '',
      ...(lang && { sysLang: lang.toLowerCase() }),
      ...Object.fromEntries(codes.map((key) => [key, String(info[key]).toLowerCase()])),
    });
  }

  /** Which advertisement brought this phone here, as far as the attribution service knows; it never fails. */
  queryAttribution(done: Done): void {
    const answer = () =>
      done(undefined, { status: 1, ...(this.attribution.list !== undefined && { list: this.attribution.list }) });
    AB.mgr.getPlugin('report').run('reyun', 'get', { url: '/tkio/attributionquery' }, ((_error, result) => {
      const { state = 0, data: told } = (result ?? {}) as { state?: number; data?: Options | string };
      const data = ((typeof told === 'string' ? TOOL.jsonParse(told) : told) || {}) as Options;
      if (data.info) {
        this.attribution.reyun = data.info;
        return answer();
      }
      if (Number(state) !== 1 || !data.deviceid) return answer();
      const { osVersion = 10 } = (app.info?.equipmentInfo ?? {}) as Options;
      const question = { ...data, openId: getOption('open_id'), os: getOption('platform'), osVersion };
      setTimeout(
        () =>
          TOOL.newSend('getAttributionData', question, (_failure, reply) => {
            if (reply.status && reply.attributionDataList) this.attribution = { list: reply.attributionDataList };
            answer();
          }),
        ATTRIBUTION_DELAY_MS,
      );
    }) as Done);
  }
}

/** The host fetches and marks the station letters itself, with these addresses. */
function sendStationLetterRedDot(redPoint: unknown): void {
  const token = getOption('token');
  TOOL.nativeRequest('kesuPushRedDot', {
    redPoint,
    pushMsgUrl: TOOL.getApiUrl('queryPushMsg'),
    updateTaskUrl: TOOL.getApiUrl('updateTaskRecord'),
    pushMsgData: { token },
    updateTaskData: { token, packageId: getOption('packageId') },
  });
}
