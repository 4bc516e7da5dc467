import { G, ke } from '../../../framework';
import { reportSentMessage } from '../messaging/privateMessage';
import { KINDS } from '../vocabulary/kinds';
import type { Conversation } from './Conversation';
import type { Words } from './Outbox';

const FEW_MESSAGES = 5;

/** The server counts the first few messages for both users. */
export function announceSent({ user, data }: Conversation): void {
  if ((data.messages?.length ?? 0) < FEW_MESSAGES) {
    const pair = { accountId: G.accCtrl.data.id, chatUserId: user.accountId };
    G.APIClient.postAddChatRecord(pair).catch(ke.quietly);
  }
  reportSentMessage();
}

/** Sends a push notification about a message, in case the other user's app is closed. */
export function notifyReceiver(chat: Conversation, words: Words): void {
  const { user, room, isAnonymous } = chat;
  const { star_mystery_man: somebody, star_received_new: title, video, image } = G.LANG;
  const { push: said } = KINDS[words.kind];
  // The server describes the other kinds.
  const message = typeof said === 'function' ? said(words.value, words.mark) : null;
  const picture = `[${words.kind === 'VIDEO' ? video : image}]`;
  const hidden = { isHide: 1, title, message: `${somebody}: ${message ?? picture}` };
  // In anonymous chats the text describes the message, so only gifts have their own type.
  const messageType = !isAnonymous || words.kind === 'GIFT' ? (typeof said === 'number' ? said : null) : null;
  const push = { receiverAccountId: user.accountId, messageType, rid: room.rid, isHide: 0 };
  G.APIClient.pushMsg({ ...push, message, ...(isAnonymous && hidden) }).catch(ke.quietly);
  announceSent(chat);
}
