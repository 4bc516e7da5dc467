import { IMChatType } from '../../../model/social/chatKinds';
import type { Item } from './records';

interface Placed {
  id: string;
  time: number;
  isTop: boolean;
}

/** Pinned ones first, then the latest; equal ones keep their order. */
export function sortIds(ids: readonly string[], itemOf: (id: string) => Item | undefined): string[] {
  const placed = ids.map((id): Placed => {
    const item = itemOf(id);
    return { id, time: Number(item?.msgTime ?? 0), isTop: !!item && 'isTop' in item && item.isTop === 1 };
  });
  placed.sort((a, b) => Number(b.isTop) - Number(a.isTop) || b.time - a.time);
  return placed.map(({ id }) => id);
}

export interface Unread {
  all: number;
  hide: number;
  system: number;
  private: number;
  chat: number;
}
export const NOTHING_UNREAD: Unread = { all: 0, hide: 0, system: 0, private: 0, chat: 0 };

/** Skips the row for all anonymous conversations in the total, since it repeats their counts. */
export function countUnread(items: readonly Item[]): Unread {
  const total = { ...NOTHING_UNREAD };
  for (const item of items) {
    const type = 'chatType' in item ? Number(item.chatType) : IMChatType.System;
    const { redCount } = item;
    if (type !== IMChatType.Entrance) total.all += redCount;
    if (type === IMChatType.System) total.system += redCount;
    else total.chat += redCount;
    if (type === IMChatType.Hide) total.hide += redCount;
    if (type === IMChatType.Private) total.private += redCount;
  }
  return total;
}
