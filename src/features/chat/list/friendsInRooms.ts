import { G } from '../../../framework';
import { oneAtATime } from '../../../model/oneAtATime';
import { IMChatType } from '../../../model/social/chatKinds';
import { findParties } from '../../../ui/community/findParties';

const once = oneAtATime();
/** Updates in which parties the users of the list are. */
export const findFriendsInRooms = (): Promise<void> =>
  once('all', async () => {
    const list = G.chatListMgr;
    const ids = (list?.roomIdList ?? []).filter((id) => id.startsWith(`${IMChatType.Private}:`));
    await findParties(ids.flatMap((id) => list?.getCtrl(id)?.data.accountInfoCtrl ?? []));
  });
