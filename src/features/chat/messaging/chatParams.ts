import type { Peer } from '../../../data/requests/chats';
import type { ke } from '../../../framework';
import type { Entry } from '../conversations/records';

/** The user to chat with. */
export interface ChatUser extends Entry, Peer {
  /** The app has matched the two users. */
  isMatch?: number;
  card?: object;
}
/** The parameters of the conversation screen. */
export interface ChatParams extends ChatUser {
  _biChatFrom?: string;
  roomCtrl?: ke.IM.RoomCtrl;
  routeType?: string;
  payload?: string | null;
}
/**
 * The conversation's id, or the other user's; undefined if no user was given. In people's records `roomId` is the number of
 * the party in which they are.
 */
export function roomIn({ roomCtrl, roomId, uid }: ChatParams): string | undefined {
  const isParty = uid !== undefined && !String(roomId ?? '').includes(':');
  const id = roomCtrl?.roomId ?? (isParty ? uid : roomId);
  return id === undefined ? undefined : String(id);
}
