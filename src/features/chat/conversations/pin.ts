import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model';
import { warnOfOutage } from '../../../model/rest/outage';
import { IMChatType } from '../../../model/social/chatKinds';
import { inTurn } from '../messaging/inTurn';

const { TOP_FAIL_LATER_RETRY } = CFG_ID.c_msgCode;

const send = inTurn();

/** Pins a conversation to the top of the list, or unpins it. */
export async function pinChat(user: AccountInfoCtrl, isPinned: boolean, place: string): Promise<boolean> {
  const { accountId: recAccountId } = user.data;
  const status = Number(isPinned);
  const chat = { accountId: G.accCtrl.data.id, recAccountId, chatType: IMChatType.Private };
  try {
    const request = send(() => G.APIClient.setChatTop({ ...chat, status }));
    await (G.chatListMgr?.edit(request) ?? request);
  } catch (error) {
    ke.quietly(error);
    ke.MSG.show(TOP_FAIL_LATER_RETRY);
    return false;
  }
  warnOfOutage();
  user.setData({ isTop: status });
  // A conversation that was opened before it was listed has its own record of the other user.
  G.chatListMgr?.updateUserInfo({ accountId: recAccountId, isTop: status });
  ke.send('RESORT_MSG_LIST');
  G.biCommunity.event('top', { top_initiate_position: place });
  return true;
}
