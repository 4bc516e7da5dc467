import { ke } from '../../../../framework';
import { MsgStatus } from '../../vocabulary/enums';
import type { Conversation } from '../Conversation';
import type { Words } from '../Outbox';

/** A question with somebody's answer to it; the names are those of the messages that carry it. */
export interface Swap {
  Quesstion: string;
  Answer: string;
  SendAccountid?: number | string;
  isHide?: boolean;
  sex?: number;
}

/** The answer has arrived, so the question's own answer may be read by both. */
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
  // Without the mark the answer below it opens the question all the same.
  if (asked) chat.mark(asked, { otherStatus: MsgStatus.AnswerSwapped }).catch(ke.quietly);
}
