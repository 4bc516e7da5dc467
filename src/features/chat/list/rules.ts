import { ANONYMOUSE_ENTRANCE, IMChatType, SystemMsgSubType } from '../../../model/social/chatKinds';
import { isConversation } from '../conversations/lookup';
import type { Item } from '../conversations/records';

const MOST = 99;

export const badgeOf = (count: number): string => (count > MOST ? `${MOST}+` : String(count));

/** The messages tab, only the anonymous conversations, or the drawer over a running game. */
export type ListUse = 'tab' | 'anonymous' | 'drawer';
type RowKind = 'conversation' | 'notices' | 'entrance';

export function kindOf(id: string): RowKind {
  if (Number(id) === ANONYMOUSE_ENTRANCE) return 'entrance';
  return isConversation(id) ? 'conversation' : 'notices';
}

/** Whether a list shows a row. Conversations without messages are hidden. */
export function isShown(id: string, item: Item | undefined, use: ListUse): boolean {
  if (!item) return false;
  const kind = kindOf(id);
  if (kind === 'notices') return use === 'tab';
  if (kind === 'entrance') return use === 'tab' && !!item.msgTime;
  const isAnonymous = id.startsWith(`${IMChatType.Hide}:`);
  return !!item.msgTime && isAnonymous === (use === 'anonymous');
}

/** Messages of newer app versions may be unreadable for this one. */
export function needsUpdate(news: string): boolean {
  if (!news) return true;
  if (!news.includes('subType')) return false;
  try {
    return !Object.hasOwn(SystemMsgSubType, JSON.parse(news).subType);
  } catch {
    return false;
  }
}
