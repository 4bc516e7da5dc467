import { readTimes } from '../../../data/records';
import type { PartyMessage } from '../../../data/requests/partyMessages';
import { ke } from '../../../framework';
import { isOnOwnHost } from '../../../model/rest/ownHosts';

export type Content = PartyMessage;

/** The kinds of messages about gifts. */
export const GIFT_KINDS: readonly string[] = ['VOICECHATROOM_GIFT', 'VOICE_ROOM_BLIND_BOX_GIFT'];

/** Other phones write these messages, so their content can't be trusted. */
function checked(message: NonNullable<Content['message']>): Content['message'] {
  const text = typeof message.text === 'object' ? undefined : message.text;
  const foreign = [message.image, message.attach?.uri].find((each) => each && !isOnOwnHost(String(each)));
  // As in other chats, a picture from elsewhere is only named.
  const picture = foreign && { text: text || String(foreign), image: undefined, attach: undefined };
  return { ...message, text, ...picture };
}

export function parseContent(text: unknown): Content | undefined {
  const value = readTimes(ke.nullsToUndefined(typeof text === 'string' ? ke.fromJson(text) : text));
  if (typeof value !== 'object' || value === null) return undefined;
  const { message } = value as Content;
  return typeof message === 'object' ? { ...value, message: checked(message) } : value;
}
