import { HELLO, SendStatus } from '../../../model/social/chatKinds';

/** Messages of the server and the app. */
const AUTOMATIC: readonly unknown[] = ['GIFT_SYSTEM', 'SYSTEM_Msg', 'STAR_MSG', undefined];

/** Whether a user has written the message, so that it counts for their conversation; rejected ones don't. */
export const isWritten = ({ type, value }: { type?: string; value?: unknown } = {}, status?: number): boolean =>
  status !== SendStatus.Rejceted && !!value && value !== HELLO && !AUTOMATIC.includes(type);
