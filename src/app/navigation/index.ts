import { G, ke } from '../../framework';
import { overlayFaults } from '../../framework/rx';
import { ModuleMgr } from './ModuleMgr';

export * from './published';
export { ScreenBoundary } from './ScreenBoundary';
export { toPage } from './toPage';

/** The registry of screens; features register theirs when they are installed. */
export const moduleMgr = new ModuleMgr();

export function install(): void {
  overlayFaults.tell = () => void ke.MSG.show(G.LANG.net_weak_retry);
}
