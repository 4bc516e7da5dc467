import { ke } from '../../../framework';
import { isShown } from '../session/current';
import { isRefusal, type PrivateMessageParams, sendPrivateMessage } from './privateMessage';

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
/** For callers that tell the user of a failure. */
export const tryToWrite = (room: ke.IM.RoomCtrl, message: PrivateMessageParams): Promise<void> =>
  withOpenRoom(
    room,
    () => new Promise((sent, fail) => sendPrivateMessage(room, message, (error) => (error ? fail(error) : sent()))),
  );

/** After so many messages without any answer, the server ignores this one. */
const MOST_TIMEOUTS = 3;

/**
 * For messages that features write by themselves, such as a greeting: the user has been told that it is sent, so a lost
 * connection only delays it.
 */
export async function writeToRoom(room: ke.IM.RoomCtrl, message: PrivateMessageParams): Promise<void> {
  const { mgr: client, roomType, rid } = room;
  const earlierId = client?.$genMsgId(roomType, rid);
  let timeouts = 0;
  for (;;) {
    try {
      return await tryToWrite(room, { earlierId, ...message });
    } catch (error) {
      if (error === ke.IM.IM_ERROR.timeout) timeouts++;
      if (!client || isRefusal(error) || timeouts === MOST_TIMEOUTS) throw error;
      await new Promise<void>((done) => client.once(ke.IM.IMMgr.ON_LOGIN_READY, () => done()));
    }
  }
}
