import { ChatListMgr } from '../conversations/ChatListMgr';
import { isConversation } from '../conversations/lookup';
import { withOpenRoom } from './withOpenRoom';

/**
 * Conversations without messages aren't listed, and servers may leave out a last message that they have sent to this phone
 * before. The phone may have had no space for it, so it looks once whether there is one.
 */
export function findLostNews(list: ChatListMgr): void {
  const asked = new Set<string>();
  list.on(ChatListMgr.ON_UPDATE, async () => {
    if (!list.isComplete) return;
    const rows = list.roomIdList.filter((id) => isConversation(id) && !asked.has(id));
    const rooms = rows.flatMap((id) => list.getCtrl(id)?.data.roomCtrl ?? []);
    const lacking = rooms.filter((room) => !room.getLastMsgCtrl());
    for (const { roomId } of lacking) asked.add(roomId);
    for (const room of lacking) await withOpenRoom(room, async () => {});
    if (lacking.length) list.notifyUpdate();
  });
}
