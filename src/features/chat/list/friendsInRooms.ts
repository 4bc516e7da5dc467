import { G, ke } from '../../../framework';
import { isSame } from '../../../model/ids';
import { oneAtATime } from '../../../model/oneAtATime';
import { IMChatType } from '../vocabulary/enums';

/** Updates in which rooms the users of the list are; there is no event for that. */
export const findFriendsInRooms = (): Promise<void> => once('all', look);
const once = oneAtATime();
async function look(): Promise<void> {
  const list = G.chatListMgr;
  const users = (list?.roomIdList ?? [])
    .filter((id) => id.startsWith(`${IMChatType.Private}:`))
    .flatMap((id) => list?.getCtrl(id)?.data.accountInfoCtrl ?? []);
  const before = users.map(({ data }) => data.voiceRoomBehave);
  const accountIds = users.flatMap(({ data }) => data.accountId ?? []);
  if (!accountIds.length) return;
  try {
    const rooms = await G.APIClient.getUserRoomInfo({ accountIds });
    for (const [at, user] of users.entries()) {
      const { accountId, voiceRoomBehave } = user.data;
      // A notice of the server has brought newer data meanwhile.
      if (voiceRoomBehave !== before[at]) continue;
      const room = rooms.find((found) => isSame(found.accountId, accountId));
      if (String(room?.roomId) === String(voiceRoomBehave?.roomId)) continue;
      const { roomId, name: roomName, gameType } = room ?? {};
      user.setData({ voiceRoomBehave: room ? { roomId, roomName, gameType } : {} });
    }
  } catch (error) {
    ke.quietly(error);
  }
}
