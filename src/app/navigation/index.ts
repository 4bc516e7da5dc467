import { overlayFaults } from '../../framework/rx';
import { ModuleMgr } from './ModuleMgr';
import { explainMissingScreen } from './missing';

export { Nav, navPush, navReplace, navReset } from './driver';
export { ScreenBoundary } from './ScreenBoundary';
export { useAction, useGoBack } from './screenActions';
export { toPage } from './toPage';
export { ModuleMgr };

/** The registry of screens; features register theirs when they are installed. */
export const moduleMgr = new ModuleMgr();

export function install(): void {
  // A failed import of an overlay fails again with the same error.
  overlayFaults.tell = (error) => {
    if (error instanceof Error) explainMissingScreen(error);
  };
}
