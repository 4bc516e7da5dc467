import { ACCOUNT, PEOPLE } from '../data/requests/accounts';
import { ROOM, ROOM_LISTS, ROOMS } from '../data/requests/parties';
import { FEEDS, POSTS } from '../data/requests/posts';

const paths = (rows: readonly { path: string }[]): ReadonlySet<string> => new Set(rows.map(({ path }) => path));

/** Their answers bring whole posts, also that to a like: the user may bookmark the same post before it comes. */
const BRING_POSTS = paths([...Object.values(FEEDS), POSTS.postLike]);
/** These only ask what the user may change meanwhile: by taking a seat, or in their profile. */
const ASK = paths([
  ROOM.syncRoomStatus,
  ROOM.refreshRoomInfo,
  ROOMS.refreshRoomListInfo,
  ...Object.values(ROOM_LISTS),
  PEOPLE.details,
  PEOPLE.summary,
  ACCOUNT.syscUserInfo,
]);

/**
 * Whether an answer counts as old as its question. Those with posts do so even where the server numbers them, as bookmarks
 * and follows are answered without a number.
 */
export const isAsOldAsAsked = (path: string, isNumbered: boolean): boolean =>
  BRING_POSTS.has(path) || (!isNumbered && ASK.has(path));
