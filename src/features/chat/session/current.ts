import { ke } from '../../../framework';
import type { RoomInfo } from '../conversations/lookup';
import type { ChatUser } from '../messaging/chatParams';

/** The conversation on the screen, for whatever stands beside it. */
export interface CurrentSession {
  targetUser?: ChatUser;
  roomCtrl: ke.IM.RoomCtrl | null;
  room?: RoomInfo;
  isAnonymous: boolean;
  withMessage: boolean;
  isGaming: boolean;
  /** How many messages were unread when it opened. */
  lastRedCord: number;
}
export const currentSessionCtrl = new ke.Emitter<CurrentSession>();
