import { ke } from '../../../../framework';
import { MsgStatus } from '../../../../model/social/chatKinds';
import type { Conversation } from '../Conversation';
import type { Words } from '../Outbox';

/** A question with an answer; the field names are those in the messages. */
export interface Swap {
  Quesstion: string;
  Answer: string;
  SendAccountid?: number | string;
  isHide?: boolean;
  sex?: number;
}

/** The answer has been sent, so that both users may now read the answers. */
export function finishAnswerSwap(chat: Conversation, { value, mark }: Words): void {
  if (mark !== MsgStatus.AnswerSwapped) return;
  const { Quesstion } = value as Swap;
  const asked = chat.data.messages?.findLast(
    ({ kind, isOwn, record, mark: far }) =>
      kind === 'ANSWER_SWAP' &&
      !isOwn &&
      far === MsgStatus.AnswerLocked &&
      (record as Swap | undefined)?.Quesstion === Quesstion,
  );
  // If this fails, the answer below the question reveals it as well.
  if (!asked) return;
  chat.mark(asked, { otherStatus: MsgStatus.AnswerSwapped }).catch(ke.quietly);
  chat.emit('ANSWER_OPENED', asked.id);
}
