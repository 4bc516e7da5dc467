import { registerRecords } from '../data/records';
import { ke } from '../framework';
import { AccCtrl } from './account/AccCtrl';
import { GMgr } from './GMgr';
import { AdInfoMgr } from './shared/AdInfoMgr';
import { BizInfoCtrl, CommonCtrl, DataInfoCtrl, SettingInfoCtrl } from './shared/DataInfoCtrl';

export { AccCtrl, type Follow } from './account/AccCtrl';
export { AccountInfoCtrl, PersonalInfoCtrl } from './account/AccountInfoCtrl';
export { Clipboard } from './clipboard';
export { GMgr, testSyncData } from './GMgr';
export { appHeaders, HttpNet, HttpReqHandler } from './gateway';
export { type AppConfigData, type AppInfo, acInfo, appInfo, emitter, log, type SdkCfg, sdkCfg } from './globals';
export * from './rest';
export { LocalStorage, storageHelper } from './storage';
export { syncCtrlMap } from './syncCtrlMap';

export const members = {
  accCtrl: AccCtrl,
  dataInfoCtrl: DataInfoCtrl,
  commonCtrl: CommonCtrl,
  bizInfoCtrl: BizInfoCtrl,
  settingInfoCtrl: SettingInfoCtrl,
  adInfoMgr: AdInfoMgr,
};

export function install(): void {
  registerRecords();
  ke.registerCoreMembers();
  ke.setSdkFactory(ke.SDK.create);
  ke.setGMgrClass(GMgr);
}
