import { ModuleMgr } from './ModuleMgr';

export { Nav, navPush, navReplace, navReset } from './driver';
export { useAction, useGoBack } from './screenActions';
export { toPage } from './toPage';
export { ModuleMgr };

/** The registry of the run: screens register with it when their folder installs. */
export const moduleMgr = new ModuleMgr();
