import { widget } from '../../ui';
import type { ScreenTable } from '../../ui/screen';

export * from './published';
export const PeopleToFollow = widget(() => import('./PeopleToFollow'), 'PeopleToFollow');

export const screens = {
  AddFriend: { load: () => import('./AddFriend') },
  FriendList: { load: () => import('./FriendList') },
  SearchFriend: { load: () => import('./SearchFriend') },
} satisfies ScreenTable;
