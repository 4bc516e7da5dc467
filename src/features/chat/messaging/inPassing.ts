import type { ke } from '../../../framework';
import { leaveUnlessShown } from '../session/current';
import { type PrivateMessageParams, sendPrivateMessage } from './privateMessage';

const VISIT = '1';

/** Writes into a conversation that need not be open, and leaves it as it was: whoever stays inside has nothing unread. */
export async function inPassing(room: ke.IM.RoomCtrl, write: () => Promise<void>): Promise<void> {
  const isOpen = room.isInRoom;
  if (!isOpen) {
    Object.assign(room, { gift: VISIT, waitWhenEnter: true });
    // A message that can't leave stands in the conversation, to be sent again.
    await new Promise((tried) => room.enter(tried));
    Object.assign(room, { gift: null, waitWhenEnter: false });
  }
  // The user may be opening it right now.
  await room.opened;
  try {
    await write();
  } finally {
    if (!isOpen) leaveUnlessShown(room);
  }
}
export const writeInPassing = (room: ke.IM.RoomCtrl, message: PrivateMessageParams): Promise<void> =>
  inPassing(
    room,
    () => new Promise((sent, fail) => sendPrivateMessage(room, message, (error) => (error ? fail(error) : sent()))),
  );
