import type { ke } from '../../../framework';
import { currentSessionCtrl } from '../../../model/social/currentSession';
import type { Conversation } from './Conversation';
import { TalkCounts } from './stats';

/** All open conversations, on pages and in drawers; the last one is in front. */
let open: readonly Conversation[] = [];
const without = (chat: Conversation) => open.filter((other) => other !== chat);

export const conversationInFront = (): Conversation | undefined => open.at(-1);
export const isOpen = (chat: Conversation): boolean => open.includes(chat);
export const isInFront = (chat: Conversation): boolean => conversationInFront() === chat;

export function bringToFront(chat: Conversation): void {
  open = [...without(chat), chat];
  currentSessionCtrl.setData(chat.description);
}
/** Closes a conversation; the one below is in front again. */
export function removeConversation(chat: Conversation): void {
  open = without(chat);
  currentSessionCtrl.setData(open.at(-1)?.description ?? { roomCtrl: null, withMessage: false });
}
/**
 * Leaves the conversation unless it is still open elsewhere: the server marks new messages as read while the user is
 * inside.
 */
export function leaveUnlessShown(room: ke.IM.RoomCtrl): void {
  if (!isShown(room)) room.exitNoDeleteData();
}
export const conversationIn = (room: ke.IM.RoomCtrl): Conversation | undefined =>
  open.findLast((chat) => chat.room === room);
export const isShown = (room: ke.IM.RoomCtrl): boolean => !!conversationIn(room);

const NOTHING_SAID = new TalkCounts();
/** Counts the messages of the visible conversation. */
export const currentStats = {
  get totalStats(): TalkCounts {
    return open.at(-1)?.stats.totalStats ?? NOTHING_SAID;
  },
};
