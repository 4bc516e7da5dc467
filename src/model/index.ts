import { registerRecords } from '../data/records';
import { ke } from '../framework';
import { GMgr } from './GMgr';

export { AccCtrl, type Follow } from './account/AccCtrl';
export { AccountInfoCtrl, PersonalInfoCtrl } from './account/AccountInfoCtrl';
export { Clipboard } from './clipboard';
export { B64, ENCODE } from './codecs';
export { GMgr, testSyncData } from './GMgr';
export { appHeaders, HttpNet, HttpReqHandler } from './gateway';
export { type AppConfigData, type AppInfo, acInfo, appInfo, emitter, log, type SdkCfg, sdkCfg } from './globals';
export { members } from './members';
export * from './rest';
export { RoomDetailMgr } from './rooms/RoomDetailMgr';
export { LocalStorage, storageHelper } from './storage';
export { syncCtrlMap } from './syncCtrlMap';

export function install(): void {
  registerRecords();
  ke.registerCoreMembers();
  ke.setSdkFactory(ke.SDK.create);
  ke.setGMgrClass(GMgr);
}
