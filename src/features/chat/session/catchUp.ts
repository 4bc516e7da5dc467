import { G, ke } from '../../../framework';
import { conversationWith } from '../conversations/lookup';
import { sendUnsentSoon } from '../messaging/unsent';
import { withOpenRoom } from '../messaging/withOpenRoom';
import { Conversation } from './Conversation';
import { conversationIn } from './current';

/** Sends the waiting messages of a conversation, which may be closed. */
export async function catchUp(roomId: string): Promise<void> {
  const room = conversationWith(roomId);
  if (!room) return;
  const chatType = Number(room.roomType);
  const isHide = Number(chatType === ke.IM.TALK.anonymous);
  const open = conversationIn(room);
  try {
    const user = open?.user.accountId ? open.user : (await G.APIClient.getUsersInfo([room.rid], false, { isHide }))[0];
    if (user?.accountId === undefined || user.isBlockedUser === 1) return;
    // Nothing goes out unseen to somebody who has blocked the user meanwhile.
    const { shieldStatus = 0 } = await G.APIClient.getShieldInfo(user.accountId, isHide);
    const chat = open ?? new Conversation({ ...user, uid: room.rid, roomCtrl: room, chatType });
    chat.setData({ shieldStatus });
    await withOpenRoom(room, () => chat.outbox.resendWaiting());
  } catch (error) {
    ke.quietly(error);
    sendUnsentSoon();
  }
}
