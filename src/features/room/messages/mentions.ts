import { G } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';

const MENTION = /@(\d+) /;

/**
 * Replaces the id in a mention by the user's name. Only the first mention counts, and only of a user known in the room.
 */
export function readMention(text: string, room: RoomDetailCtrl): { text: string; user?: AccountInfoCtrl } {
  const [found = '', id] = MENTION.exec(text) ?? [];
  const user = id ? room.getAccountInfoCtrl(id) : undefined;
  const named = user ? text.replace(found, () => `@${user.nickname} `) : text;
  return { text: G.StringUtil.FilterCharacter(named) ?? '', user };
}
export const processPartyMentionMessage = (text: string, room: RoomDetailCtrl): string => readMention(text, room).text;
