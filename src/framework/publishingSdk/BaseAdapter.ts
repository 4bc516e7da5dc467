import { sdk as accountSdk } from '../accountSdk';
import { AB, type Done, isError, type Stage } from '../core';
import type { DeduZaz } from './DeduZaz';
import { getOption, isOn } from './options';
import { BaseApiClass } from './Registries';
import { $clientInfo, $userInfo, log, type Options } from './state';
import { ALWAYS_ON, NATIVE, SWITCH_NAMES } from './switches';
import { TOOL } from './TOOL';
import { ERR_CODE } from './tables';

const { COMMON } = ERR_CODE;
/** What the host calls an operation in its list of functions. */
const HOST_NAMES: Readonly<Record<string, string>> = { screenshot: 'screenShot', setLanguage: 'setLang' };

/** An operation of the driver that answers with a record whose `status` says how it went. */
type DriverOperation = (options: Options, done: (result: Options) => void) => void;

/** Decides what this game and this phone offer, and carries out the operations that need no particular platform. */
export class BaseAdapter extends BaseApiClass {
  static override __className = 'deduzaz.BaseAdapter';
  sdk!: DeduZaz;
  /** Operations of the adapter's own that no switch of the server governs. */
  _internalUseList!: readonly string[];

  override ctor_b(): void {
    super.ctor_b();
    this._internalUseList = [];
    this.api_isOpened.registerHas('*', (name) => ALWAYS_ON.has(name) || isOn(SWITCH_NAMES[name] ?? name));
    this.api_has.registerHas('*', { native: (name) => this.isThere(name) });
    this.api_isEnabled.registerHas('*', (name) => this.mayUse(name));
    this.api_run.register('*', { default: this.driverOperation('', COMMON.runApi_Unrealized, 'api') });
    this.api_query.register('*', { default: this.driverOperation('query_', COMMON.queryApi_Unrealized, 'query') });
    for (const [name, stage] of Object.entries(QUERIES)) this.api_query.register(name, { default: stage });
    for (const [name, stage] of Object.entries(RUNS)) this.api_run.register(name, { default: stage });
  }

  private isThere(name: string): boolean {
    if (ALWAYS_ON.has(name)) return true;
    const native = NATIVE[name] ?? { name };
    const { plugin } = native;
    if (plugin && getOption('nativeAbSwitch') && AB.mgr.getPlugin(plugin).isEnabled(native.name)) return true;
    if (accountSdk.isEnabled(native.name)) return true;
    return this._hasFunctionParameters(HOST_NAMES[name] ?? name);
  }
  private mayUse(name: string): boolean {
    const own: unknown = Reflect.get(this.sdk, `has_${name}`);
    if (typeof own === 'function') return !!Reflect.apply(own, this.sdk, []);
    return this._internalUseList.includes(name) || (this.isOpened(name) && this.has(name));
  }
  /** What the host lists as its functions. */
  _hasFunctionParameters(name: string): boolean {
    const { functionParameters } = this.sdk.getAppInfo();
    return Array.isArray(functionParameters) && functionParameters.includes(name);
  }

  private driverOperation(prefix: string, code: number, kind: string): Stage {
    return (name, options, done) => {
      const operation: unknown = Reflect.get(this.sdk, prefix + name);
      if (typeof operation !== 'function') return done({ code, msg: `please register handler ${kind} [${name}]` });
      this.defaultCall(prefix + name, operation as DriverOperation, options, done);
    };
  }
  defaultCall(name: string, operation: DriverOperation, options: Options, done: Done): void {
    operation.call(this.sdk, options, ({ status, ...result }) => {
      if (Number(status) === 0) done({ code: COMMON.fail, msg: `${name}_请求返回fail` });
      else done(undefined, Number(status) === 1 ? result : { status, ...result });
    });
  }
}

const QUERIES: Readonly<Record<string, Stage>> = {
  payMethods: (_name, _options, done) => {
    if ($clientInfo.payMethods.length) return done(undefined, { list: $clientInfo.payMethods });
    TOOL.newSend('queryPayMethods', {}, (error, reply) => {
      if (isError(error) || reply.status === 0) return done(isError(error) ? error : reply);
      if (Array.isArray(reply.data)) $clientInfo.payMethods = reply.data;
      done(undefined, reply.data ? { list: reply.data } : {});
    });
  },
  networkType: (_name, _options, done) =>
    TOOL.nativeRequest('kesuGetNetworkType', {}, (error, { type }) => {
      if (isError(error) || !type) done(isError(error) ? error : { code: COMMON.driverCall });
      else done(undefined, { status: 1, type });
    }),
  orderInfo: (_name, options, done) =>
    TOOL.newSend('queryOrderInfo', options, (error, { data }) =>
      isError(error) ? done(error) : done(undefined, data),
    ),
  bindPhone: (_name, _options, done) =>
    TOOL.newSend('queryBindPhone', {}, (error, reply) => {
      const { phoneNumber, updateTime } = reply;
      if (isError(error) || !phoneNumber) return done(isError(error) ? error : reply);
      done(undefined, {
        status: 1,
        phoneNumber: Number.parseInt(String(phoneNumber), 10),
        ...(updateTime !== undefined && { updateTime }),
      });
    }),
  forumLink: (_name, { visitType = 0 }, done) => {
    const { accountId, roleId, serverId, serverIndex } = $userInfo;
    const who = { openId: getOption('open_id'), accountId, roleId, serverId, serverIndex, visitType };
    TOOL.newSend('query_forumLink', who, (error, { status, ...reply }) => {
      if (isError(error) || status === 0)
        done(isError(error) ? error : { code: COMMON.fail, msg: '查询forumLink失败' });
      else done(undefined, reply);
    });
  },
};

const RUNS: Readonly<Record<string, Stage>> = {
  setOrderConfig: (_name, options, done) =>
    TOOL.newSend('setOrderConfig', options, (error, reply) => {
      if (isError(error) || reply.status === 0) done(isError(error) ? error : reply);
      else done(undefined, reply);
    }),

  bindPhone: (_name, _options, done) =>
    TOOL.requestRN('bindPhone', {}, (error, { status, data }) => {
      if (isError(error) || !data || status === 0) {
        return done(isError(error) ? error : { code: COMMON.driverCall, msg: '调用RN返回错误' });
      }
      TOOL.newSend('bindPhone', { phoneNumber: data.phoneNum, phoneState: data.areaCode }, (failure, reply) => {
        if (isError(failure) || reply.status === 0)
          done(isError(failure) ? failure : { code: COMMON.fail, msg: '绑定手机失败' });
        else done(undefined, reply);
      });
    }),

  changePassword: (_name, _options, done) =>
    TOOL.requestRN('changePassword', {}, (error, { status }) => {
      if (isError(error)) done(error);
      else if (Number(status) === 1) done();
      else if (Number(status) === -1) done({ code: COMMON.cancel, msg: '取消修改密码' });
      else done({ code: COMMON.fail, msg: '密码修改失败' });
    }),

  sendBI: (_name, options, done) => {
    if (!getOption('biReportAppId')) {
      log.log('sendBI: no application id, nothing is sent');
      return done({ code: COMMON.fail });
    }
    const { accountId, roleId, roleName, serverId, serverIndex, roleLevel } = $userInfo;
    const who: Options = {
      _openid: getOption('open_id'),
      _account_id: accountId,
      _role_id: roleId,
      _role_name: roleName,
      _server_id: serverId,
      _server_index: serverIndex,
    };
    for (const key of Object.keys(who)) who[key] ||= 'unknown';
    const report = { ...options, _session1: TOOL.getSession1(), ...who, ...(roleLevel && { _role_lvl: roleLevel }) };
    TOOL.newSend('clientSendBI', report, (error) => done(error));
  },
};
