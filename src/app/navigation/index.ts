import { overlayFaults } from '../../framework/rx';
import { ModuleMgr } from './ModuleMgr';
import { tellMissing } from './missing';

export { Nav, navPush, navReplace, navReset } from './driver';
export { ScreenBoundary } from './ScreenBoundary';
export { useAction, useGoBack } from './screenActions';
export { toPage } from './toPage';
export { ModuleMgr };

/** The registry of the run: screens register with it when their folder installs. */
export const moduleMgr = new ModuleMgr();

export function install(): void {
  // The code of an overlay that did not come fails each time with the same error.
  overlayFaults.tell = (error) => {
    if (error instanceof Error) tellMissing(error);
  };
}
