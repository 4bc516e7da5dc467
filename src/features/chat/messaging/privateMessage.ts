import type { MessageKind } from '../../../data/config/messageKinds';
import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { HIDDEN_FROM, IMChatType, MediaAuditRes, Sensitive } from '../../../model/social/chatKinds';
import { listConversation } from '../conversations/ChatListMgr';

export interface Receiver {
  uid: Id;
  accountId: Id;
  sex?: number;
  chatType?: number;
}
export interface PrivateMessageParams {
  rec: Receiver;
  msgType?: MessageKind;
  msgValue: unknown;
  /** Sent as `otherStatus`: the state of a question. */
  param?: unknown;
  prohibit?: number;
  /** The result of the moderation. */
  smRes?: number | string;
  sendStatus?: number;
  sensitive?: string;
  chatSource?: number;
  /** The id of a failed message: it is sent again under this id, so that nobody gets it twice. */
  earlierId?: string;
}

/** Who must not receive the message, according to its moderation. */
function prohibitOf(result: number | string = MediaAuditRes.Passed): number {
  const isLimited = result === MediaAuditRes.ChatLimited || result === '0' || result === '2';
  return isLimited ? HIDDEN_FROM.receiver : HIDDEN_FROM.nobody;
}

/** Builds the content that all private messages have in common. */
export function buildMessage(given: PrivateMessageParams): ke.IM.MessagePayload {
  const { rec, msgType: type = 'TEXT', msgValue: value, param, smRes, sendStatus, chatSource = 0 } = given;
  const { id: senAccountId, uid: sid, sex } = G.accCtrl.data;
  return {
    contents: [{ type, value }],
    ext: {
      sid,
      senAccountId,
      rid: rec.uid,
      sex,
      recAccountId: rec.accountId,
      chatType: rec.chatType || IMChatType.Private,
      chatSource,
    },
    sensitive: given.sensitive || Sensitive.Passed,
    param: type === 'GIFT' ? { giftStatus: 0 } : { otherStatus: param || null },
    footer: {
      SendStatus: sendStatus ?? smRes ?? MediaAuditRes.Passed,
      SendAccountId: senAccountId,
      prohibit: given.prohibit ?? prohibitOf(smRes),
    },
  };
}

/** Whether the server doesn't want a message; after any other failure it can be sent again. */
export function isRefusal(error: unknown): boolean {
  const { timeout, disconnected } = ke.IM.IM_ERROR;
  return typeof error !== 'object' && error !== timeout && error !== disconnected;
}

export function sendPrivateMessage(
  room: ke.IM.RoomCtrl,
  message: PrivateMessageParams,
  done?: (error?: unknown) => void,
): void {
  const { rec, chatSource } = message;
  // The user has logged out meanwhile: the next one's list must not get this conversation.
  if (room.destroyed) return done?.(ke.IM.IM_ERROR.disconnected);
  listConversation({ ...rec, chatSource: chatSource ?? 0 });
  room.send(buildMessage(message), done, undefined, message.earlierId);
}

const REPORTED_AFTER_MS = 200;
/** Raises an event for the statistics after a message was sent. */
export const reportSentMessage = (): void => void ke.setTimeout(() => ke.send('CHAT_MSG_SEND'), REPORTED_AFTER_MS);
