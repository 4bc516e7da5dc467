import { G, ke } from '../../../framework';
import { reportSentMessage } from '../messaging/privateMessage';
import { type MessageKind, MsgStatus } from '../vocabulary/enums';
import type { Conversation } from './Conversation';
import type { Words } from './Outbox';

const PUSHED_AS: Partial<Record<MessageKind, number>> = { IMAGE: 0, VIDEO: 1, GIFT: 2, SM_GIF: 3 };
const FEW_MESSAGES = 5;

/** The text of the notification; null for messages that are described by their type. */
function textOf({ kind, value, mark }: Words): string | null {
  const { LANG } = G;
  if (kind === 'TEXT') return String(value);
  if (kind === 'QUICK_HELLO') return `[${LANG.emoji_shlo}]`;
  if (kind !== 'ANSWER_SWAP') return null;
  return mark === MsgStatus.AnswerLocked ? LANG.exchange_answers_message_copy_3 : LANG.exchange_answers_message_copy_2;
}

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
  const message = textOf(words);
  const picture = `[${words.kind === 'VIDEO' ? video : image}]`;
  const hidden = { isHide: 1, title, message: `${somebody}: ${message ?? picture}` };
  // In anonymous chats the text describes the message, so only gifts have their own type.
  const messageType = !isAnonymous || words.kind === 'GIFT' ? (PUSHED_AS[words.kind] ?? null) : null;
  const push = { receiverAccountId: user.accountId, messageType, rid: room.rid, isHide: 0 };
  G.APIClient.pushMsg({ ...push, message, ...(isAnonymous && hidden) }).catch(ke.quietly);
  announceSent(chat);
}
