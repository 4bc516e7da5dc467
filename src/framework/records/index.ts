import { GMgr, initCtrlInstGetter } from './GMgr';
import { NotifyCtrl } from './NotifyCtrl';

export { BaseCtrl } from './BaseCtrl';
export { _BaseMgr, BaseMgr, BaseMgr_DS, type Tot } from './BaseMgr';
export {
  GMgr,
  getGMgr,
  initCtrlInstGetter,
  initGMgr,
  onGMgrBound,
  releaseGMgr,
  type SdkFacade,
  setGMgrClass,
  setSdkFactory,
} from './GMgr';
export { NotifyCtrl } from './NotifyCtrl';
export * from './phases';

/** Gives every root manager a notification controller; called once, when the data model is set up. */
export function registerCoreMembers(): void {
  GMgr.register(NotifyCtrl, 'notifyCtrl');
  initCtrlInstGetter(['gMgr:', 'sdk', 'gwStorage', 'gsStorage']);
}
