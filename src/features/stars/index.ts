import { G } from '../../framework';

export function install(): void {
  G.moduleMgr.register('CStar', { load: () => import('./SkyPage'), useShell: true, sample: () => ({}) });
}
