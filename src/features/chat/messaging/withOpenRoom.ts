import { ke } from '../../../framework';
import { isShown } from '../session/current';
import { sendQueueOf } from '../session/SendQueue';
import { buildMessage, isRefusal, type PrivateMessageParams, sendPrivateMessage } from './privateMessage';
import { sendUnsentSoon, unsent } from './unsent';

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

/**
 * For messages that features write by themselves, such as a greeting: the user has been told that it is sent, so it is kept
 * like what they write. If this attempt fails, the conversation's outbox sends it, also after a restart.
 */
export async function writeToRoom(room: ke.IM.RoomCtrl, message: PrivateMessageParams): Promise<void> {
  const { rec: _receiver, msgType: _kind, msgValue: _value, ...how } = message;
  const id = ke.IM.genMsgId(room.roomType, room.userId ?? '', room.rid);
  const queue = sendQueueOf(room);
  queue.put(id, { state: 'onItsWay', how });
  void unsent.add(id, { id, type: ke.IM.PACK.message, cms: ke.DATE.now(), data: buildMessage(message), how });
  try {
    await tryToWrite(room, { ...message, earlierId: id });
    queue.forget(id);
    void unsent.delete(id);
  } catch (error) {
    queue.put(id, { state: isRefusal(error) ? 'refused' : 'failed' });
    if (isRefusal(error)) {
      void unsent.delete(id);
      room.settleMsg(id);
    } else sendUnsentSoon();
    throw error;
  }
}
