import type { ApiOptions, Done } from '../core';
import { type Hosts, takeHosts } from './driver/hosts';
import { PhoneDriver } from './driver/PhoneDriver';
import { sdkMgr } from './SdkMgr';
import { $clientInfo, $innerEmitter, type AccountInfo, emitter, log, type Options } from './state';

export * from './driver/dialogs';
export type { Hosts } from './driver/hosts';
export type { LoginProof } from './driver/login';
export { report } from './report';
export { sdkMgr } from './SdkMgr';
export { $clientInfo, $doSdkEvent, $innerEmitter, $userInfo, emitter } from './state';
export { clearTagProcess, sendTagProcess, tagProcess } from './stepLog';
export { TOOL } from './TOOL';
export * from './tables';
export { type SdkView, UIMgr, uiMgr } from './UIMgr';

/** Sets the SDK's driver; called once, when the app has a host. */
export function installDriver(): void {
  if (sdkMgr.getDriver()) return;
  sdkMgr.setDriver(new PhoneDriver());
  // The caller that opened a web view waits for the end of that one only.
  emitter.on('onWebViewClosed', ({ webViewId }: Options) => {
    if (webViewId) $innerEmitter.emit(`onWebViewClosed|${webViewId}`);
  });
}

/** Must be called before "init", which waits for it. */
export function initConfig(hosts: Hosts): void {
  takeHosts(hosts);
  sdkMgr.setHostsKnown();
}

/** A page can ask for a simulated platform by its address; this app never does. */
export const isSimulator = false;
export const $simulatorConfig: Options = {};
export function setSimulatorConfig(_config: Options): void {}

export const has = (name: string): boolean => sdkMgr.has(name);
export const isOpened = (name: string): boolean => sdkMgr.isOpened(name);
export const isEnabled = (name: string): boolean => sdkMgr.isEnabled(name);
export const run = (name: string, options?: ApiOptions, done?: Done, context?: unknown): void =>
  sdkMgr.run(name, options, done, context);
export const query = (name: string, options?: ApiOptions, done?: Done, context?: unknown): void =>
  sdkMgr.query(name, options, done, context);

/** The driver, for queries that need a started SDK. */
function started() {
  if ($clientInfo.initialized) return sdkMgr.getDriver();
  log.error('init is uninitialized');
  return undefined;
}

/** Calls a synchronous method of the driver; if the driver lacks it, this is only logged. */
export function $runDriMetNoCb(method: string, argument: unknown = {}): unknown {
  const driver = started();
  const operation: unknown = driver && Reflect.get(driver, method);
  if (typeof operation === 'function') return Reflect.apply(operation, driver, [argument]);
  if (driver) log.error(`${method}is Unrealized`);
  return undefined;
}
export const rmAuthBtn = (options?: Options): unknown => $runDriMetNoCb('rmAuthBtn', options);

export const getInitData = (): Options | undefined => started()?.getInitData();
export const getAccountInfo = (): AccountInfo | undefined => started()?.getAccountInfo();
export const getLoginData = (): Options | undefined => started()?.getLoginData();
export const getTodayMin = (): number | undefined => started()?.getTodayMin();
export const onBeforeLogout = (hook: (next: (error?: unknown) => void) => void): string | undefined =>
  started()?.onBeforeLogout(hook);
export const offBeforeLogout = (id: string): boolean => started()?.offBeforeLogout(id) ?? false;
export const getAppInfo = (): Options => sdkMgr.getDriver()?.getAppInfo() ?? {};
