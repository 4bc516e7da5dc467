/** Names by which code outside this repository reads this folder from `G`. */

export { RecommendFriendItem } from './GameFriend';
export { MaybeLikeBlock } from './MaybeLike';
