/** Names by which code outside this repository reads this folder from `G`. */
export { FriendsDrawer as CShareDrawer } from './FriendsDrawer';
