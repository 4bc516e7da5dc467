import { widget } from '../../ui';
import type { ScreenTable } from '../../ui/screen';

export { RecommendFriendItem } from './GameFriend';
export { MaybeLikeBlock } from './MaybeLike';
export const PeopleToFollow = widget(() => import('./PeopleToFollow'), 'PeopleToFollow');

export const screens = {
  AddFriend: { load: () => import('./AddFriend') },
  FriendList: { load: () => import('./FriendList') },
  SearchFriend: { load: () => import('./SearchFriend') },
} satisfies ScreenTable;
