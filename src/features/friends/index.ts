import { G } from '../../framework';

export function install(): void {
  G.moduleMgr.register('AddFriend', { load: () => import('./AddFriend') });
  G.moduleMgr.register('SearchFriend', { load: () => import('./SearchFriend') });
}
