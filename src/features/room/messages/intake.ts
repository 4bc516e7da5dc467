import { G, ke } from '../../../framework';
import type { Content } from './content';
import { parseContent } from './content';

type Id = number | string;

/** A message of a room's conversation. */
export interface RoomPack {
  id?: string;
  contents?: readonly { type?: string; value?: unknown }[];
  timestamp?: number;
  sid?: string | null;
}

/** What has been taken in already; the same message comes live, from history and once for each listener. */
const taken = new Set<string>();

export function handlePartyMessage(
  { id = '', contents = [], timestamp, sid = null }: RoomPack,
  chatId: string,
  chatRoomId: Id,
): void {
  if (taken.has(id)) return;
  taken.add(id);
  const [{ type: kind = '', value } = {}] = contents;
  const text = (value as { messageContent?: unknown } | undefined)?.messageContent ?? value;
  const content: Content | undefined = parseContent(text);
  if (!content) return;
  const messageSender = content.userInfo?.uid ?? '';
  const time = timestamp ?? ke.DATE.now();
  const record = {
    ...{ messageType: kind, messageContent: text, messageSender, messageRecipient: chatRoomId },
    ...{ chatId: content.chatId ?? chatId, messageId: id || `${messageSender}_${time}`, timestamp: time },
  };
  G.imInfoCtrl.handleImGroupChatMessage(record, kind, sid, G.accCtrl.data.uid);
}
