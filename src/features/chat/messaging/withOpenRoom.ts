import type { ke } from '../../../framework';
import { isShown } from '../session/current';
import { type PrivateMessageParams, sendPrivateMessage } from './privateMessage';

const VISIT = '1';

/**
 * Sends messages to a conversation that may be closed, and closes it again: an open one would mark new messages as
 * read.
 */
export async function withOpenRoom(room: ke.IM.RoomCtrl, write: () => Promise<void>): Promise<void> {
  const isOpen = room.isInRoom;
  if (!isOpen) {
    room.gift = VISIT;
    // Unsent messages stay in the conversation, so entering may fail.
    await new Promise((tried) => room.enter(tried, { waits: true }));
    room.gift = null;
  }
  // The user may be opening it at the same time.
  await room.opened;
  try {
    await write();
  } finally {
    if (!isOpen) {
      room.exitNoDeleteData();
      // Opened by the user in the meantime: only a visit leaves messages unread.
      if (isShown(room)) room.enter();
    }
  }
}
export const writeToRoom = (room: ke.IM.RoomCtrl, message: PrivateMessageParams): Promise<void> =>
  withOpenRoom(
    room,
    () => new Promise((sent, fail) => sendPrivateMessage(room, message, (error) => (error ? fail(error) : sent()))),
  );
