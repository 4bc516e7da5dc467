import { G, ke } from '../../framework';
import { overlayFaults } from '../../framework/rx';
import { ModuleMgr } from './ModuleMgr';

export { Nav, navPush, navReplace, navReset } from './driver';
export { ScreenBoundary } from './ScreenBoundary';
export { useAction, useGoBack } from './screenActions';
export { toPage } from './toPage';
export { ModuleMgr };

/** The registry of screens; features register theirs when they are installed. */
export const moduleMgr = new ModuleMgr();

export function install(): void {
  overlayFaults.tell = () => void ke.MSG.show(G.LANG.net_weak_retry);
}
