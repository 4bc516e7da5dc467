import { ke } from '../../../framework';
import type { RoomInfo } from '../conversations/lookup';
import type { ChatUser } from '../messaging/chatParams';
import type { Conversation } from './Conversation';
import { TalkCounts } from './stats';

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

/** Pages and drawers with a conversation, the one in front last. */
let open: readonly Conversation[] = [];
const without = (chat: Conversation) => open.filter((other) => other !== chat);

export const conversationInFront = (): Conversation | undefined => open.at(-1);
export const isInFront = (chat: Conversation): boolean => conversationInFront() === chat;

export function bringToFront(chat: Conversation): void {
  open = [...without(chat), chat];
  currentSessionCtrl.setData(chat.description);
}
/** What lay below is in front again. */
export function takeAway(chat: Conversation): void {
  open = without(chat);
  currentSessionCtrl.setData(open.at(-1)?.description ?? { roomCtrl: null });
}
/** The server counts as read what comes while the user is inside. */
export function leaveUnlessShown(room: ke.IM.RoomCtrl): void {
  if (!open.some((chat) => chat.room === room)) room.exitNoDeleteData();
}

const NOTHING_SAID = new TalkCounts();
/** How much has been written in the conversation in front. */
export const currentStats = {
  get totalStats(): TalkCounts {
    return open.at(-1)?.stats.totalStats ?? NOTHING_SAID;
  },
};
