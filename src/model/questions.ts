import { ACCOUNT, PEOPLE } from '../data/requests/accounts';
import { ROOM, ROOM_LISTS, ROOMS } from '../data/requests/parties';
import { FEEDS } from '../data/requests/posts';

/** These only ask what the user may change meanwhile: by taking a seat, with a heart, or in their profile. */
const QUESTIONS: ReadonlySet<string> = new Set(
  [
    ROOM.syncRoomStatus,
    ROOM.refreshRoomInfo,
    ROOMS.refreshRoomListInfo,
    ...Object.values(ROOM_LISTS),
    ...Object.values(FEEDS),
    PEOPLE.details,
    PEOPLE.summary,
    ACCOUNT.syscUserInfo,
  ].map(({ path }) => path),
);

export const isQuestion = (path: string): boolean => QUESTIONS.has(path);

const FEED_PATHS: ReadonlySet<string> = new Set(Object.values(FEEDS).map(({ path }) => path));
/** They count as old as their question also where the server numbers them: a like may still have been on its way. */
export const isFeed = (path: string): boolean => FEED_PATHS.has(path);
