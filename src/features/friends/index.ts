import { G } from '../../framework';
import { widget } from '../../ui';

export { RecommendFriendItem } from './GameFriend';
export { MaybeLikeBlock } from './MaybeLike';
export const PeopleToFollow = widget(() => import('./PeopleToFollow'), 'PeopleToFollow');

export function install(): void {
  G.moduleMgr.register('AddFriend', { load: () => import('./AddFriend') });
  G.moduleMgr.register('FriendList', { load: () => import('./FriendList') });
  G.moduleMgr.register('SearchFriend', { load: () => import('./SearchFriend') });
}
