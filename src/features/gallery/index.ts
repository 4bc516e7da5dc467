import { G } from '../../framework';

/** The kit for whoever builds with it: every widget in its states, every picture and icon by name. */
export function install(): void {
  G.moduleMgr.register('Gallery', { load: () => import('./Gallery') });
  G.moduleMgr.register('CDescTips', { load: () => import('./Help') });
}
