import { G } from '../../framework';

export function install(): void {
  G.moduleMgr.register('Recharge', { load: () => import('./Recharge'), sample: () => ({}) });
  G.moduleMgr.register('Backpacker', { load: () => import('./Backpacker'), sample: () => ({}) });
}
