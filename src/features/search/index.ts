import { G } from '../../framework';

export function install(): void {
  G.moduleMgr.register('Search', { load: () => import('./SearchPage'), sample: () => ({}) });
}
