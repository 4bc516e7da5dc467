import { ke } from '../../framework';
import type { Id } from '../ids';

/** The visible conversation, for other components on the screen. */
export interface CurrentSession {
  targetUser?: object;
  roomCtrl: ke.IM.RoomCtrl | null;
  room?: { rid: string; type: Id; exist: boolean; roomId: string };
  isAnonymous: boolean;
  withMessage: boolean;
  isGaming: boolean;
  /** The number of unread messages when it was opened. */
  lastRedCord: number;
}
export const currentSessionCtrl = new ke.Emitter<CurrentSession>();
