import type { ApiOptions, Done } from '../core';
import { type Hosts, takeHosts } from './DeduZaz';
import { Driver_official } from './official';
import { SdkMgr } from './SdkMgr';
import { $clientInfo, type AccountInfo, log, type Options } from './state';
import { UIMgr } from './UIMgr';

export type { Hosts, LoginProof } from './DeduZaz';
export { $clientInfo, $doSdkEvent, $innerEmitter, $userInfo, emitter } from './state';
export { TOOL } from './TOOL';
export { ABILITY, ERR_CODE, QUERY, RUN } from './tables';

export const sdkMgr = new SdkMgr();
export const uiMgr = new UIMgr();

/** Gives the SDK its driver; the app does it once, when it has a host. */
export function installDriver(): void {
  if (!sdkMgr.getDriver()) sdkMgr.setDriver(new Driver_official());
}

/** Must come before "init", which waits for it. */
export function initConfig(hosts: Hosts): void {
  takeHosts(hosts);
  sdkMgr.setHostsKnown();
}

export const has = (name: string): boolean => sdkMgr.has(name);
export const isOpened = (name: string): boolean => sdkMgr.isOpened(name);
export const isEnabled = (name: string): boolean => sdkMgr.isEnabled(name);
export const run = (name: string, options?: ApiOptions, done?: Done, context?: unknown): void =>
  sdkMgr.run(name, options, done, context);
export const query = (name: string, options?: ApiOptions, done?: Done, context?: unknown): void =>
  sdkMgr.query(name, options, done, context);

/** The driver, for questions that only make sense once the SDK has started. */
function started(): Driver_official | undefined {
  if ($clientInfo.initialized) return sdkMgr.getDriver() as Driver_official | undefined;
  log.error('init is uninitialized');
  return undefined;
}

export const getInitData = (): Options | undefined => started()?.getInitData();
export const getAccountInfo = (): AccountInfo | undefined => started()?.getAccountInfo();
export const getLoginData = (): Options | undefined => started()?.getLoginData();
export const getTodayMin = (): number | undefined => started()?.getTodayMin();
export const onBeforeLogout = (hook: Parameters<Driver_official['onBeforeLogout']>[0]): string | undefined =>
  started()?.onBeforeLogout(hook);
export const offBeforeLogout = (id: string): boolean => started()?.offBeforeLogout(id) ?? false;
export const getAppInfo = (): Options => sdkMgr.getDriver()?.getAppInfo() ?? {};
