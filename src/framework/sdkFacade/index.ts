/*
 * Chooses the facade class by settings.sdkId and builds it; register adds or replaces classes. The
 * id is read at each create(), so it must be set before. A facade gets its sdkId after
 * construction and is then announced through ON_CREATE_SDK.
 */
import { STR, send } from '../core';
import * as deduzaz from '../publishingSdk';
import { DevFacade } from './DevFacade';
import { Sdk } from './Sdk';
import { declareSettings } from './settings';

export { devViewMgr, querySimulator, runSimulator } from './DevSdk';
export type { RechargeRequest } from './recharge';
export { type PhaseNews, type Role, Sdk } from './Sdk';

const PRODUCTION_ID = 10_000;
const DEVELOPMENT_ID = 99_999;
const classes = new Map<number, typeof Sdk>([
  [PRODUCTION_ID, Sdk],
  [DEVELOPMENT_ID, DevFacade],
]);
/** Which facade the root manager uses. */
export const settings = { sdkId: PRODUCTION_ID };

export function register(id: number, Facade: typeof Sdk): void {
  classes.set(id, Facade);
}

export function create(): Sdk {
  const Facade = classes.get(settings.sdkId);
  if (!Facade) throw new Error(STR.placeholder('请先注册sdkId为【${id}】的Sdk类！', { id: settings.sdkId }));
  declareSettings();
  const facade = new Facade();
  facade.sdkId = settings.sdkId;
  send('ON_CREATE_SDK', facade);
  return facade;
}

/**
 * An id other than the default counts as development, even one added through register.
 */
export const isDev = (): boolean => settings.sdkId !== PRODUCTION_ID;
export const initConfig = (hosts: deduzaz.Hosts): void => deduzaz.initConfig(hosts);
