import { registerRecords } from '../data/records';
import { ke } from '../framework';
import { GMgr } from './GMgr';

export type { Follow } from '../data/requests/accounts';
export { AccCtrl } from './account/AccCtrl';
export { AccountInfoCtrl, PersonalInfoCtrl } from './account/AccountInfoCtrl';
export { Clipboard } from './clipboard';
export { B64, ENCODE, signOf } from './codecs';
export { GMgr, testSyncData } from './GMgr';
export { HttpNet, HttpReqHandler } from './gateway';
export { type AppInfo, acInfo, appInfo, log, type SdkCfg, sdkCfg } from './globals';
export { type Id, isSame } from './ids';
export { members } from './members';
export type { PostInfoItemCtrl, PostListCtrl } from './posts/PostListCtrl';
export { PostListMgr } from './posts/PostListMgr';
export { type RankingCtrl, type RankingItemCtrl, RankingMgr } from './rankings/RankingMgr';
export { RedCtrl, RedMgr } from './redDots';
export * from './rest';
export { RoomDetailCtrl } from './rooms/RoomDetailCtrl';
export { RoomDetailMgr, type RoomReceivedGiftCtrl } from './rooms/RoomDetailMgr';
export { RoomSeatCtrl } from './rooms/RoomSeatCtrl';
export * from './screenRecords';
export { LocalStorage, storageHelper } from './storage';
export { syncCtrlMap } from './syncCtrlMap';

export function install(): void {
  registerRecords();
  ke.registerCoreMembers();
  ke.setSdkFactory(ke.SDK.create);
  ke.setGMgrClass(GMgr);
}
