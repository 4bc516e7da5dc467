import type { ke } from '../../../framework';
import type { Entry } from '../conversations/records';

/** A person as the chat asks for them. */
export interface ChatUser extends Entry {
  isBlockedUser?: number;
  /** The two were brought together by the app. */
  isMatch?: number;
  card?: object;
}
/** With what the screen of a conversation opens. */
export interface ChatParams extends ChatUser {
  _biChatFrom?: string;
  roomCtrl?: ke.IM.RoomCtrl;
  routeType?: string;
  payload?: string | null;
}
/** Tells one conversation from another; none when nobody has said with whom. */
export function roomIn({ roomCtrl, roomId, uid }: ChatParams): string | undefined {
  const id = roomCtrl?.roomId ?? roomId ?? uid;
  return id === undefined ? undefined : String(id);
}
