import { Keyboard } from 'react-native';
import { ITEM_TYPE } from '../../../data/config/items';
import { G, ke } from '../../../framework';
import { isChatBanned } from '../../../model/account/chatBan';
import { warnOfOutage } from '../../../model/rest/outage';
import { isShielded } from '../../../model/social/shields';
import { listConversation } from '../conversations/ChatListMgr';
import type { Conversation } from './Conversation';
import { announceSent } from './notifyReceiver';

const OFF = 0;
const SHOW_DELAY_MS = 200;
const FROM_CHAT = { known: '6', anonymous: '9' };

/** Opens the gift panel for the other user; the server sends the gift's message. */
export async function giveGift(chat: Conversation): Promise<void> {
  const { isAnonymous, user, account } = chat;
  if (isAnonymous && G.dataInfoCtrl.data.commonSwitch?.star_send_gift === OFF) {
    return void ke.MSG.show(G.LANG.star_need_public_identity);
  }
  if (warnOfOutage()) return;
  if (!chat.mayWrite) return void ke.MSG.show(G.LANG.star_waiting_reply);
  if (isChatBanned() || user.accountId === undefined) return;
  const asked = G.APIClient.getShieldInfo(user.accountId, Number(isAnonymous));
  const shield = await ke.whileWanted(asked).catch(() => undefined);
  if (!shield) return;
  if (isShielded(shield.shieldStatus)) return void ke.MSG.show(G.LANG.shield_cant_send_msg_tips);
  Keyboard.dismiss();
  const { remarkName, nickname, headImage } = account.data;
  const receiver = isAnonymous
    ? { accountId: user.accountId, nickname: G.LANG.star_mystery_man, sex: user.sex, isStranger: true }
    : { accountId: user.accountId, nickname: remarkName || nickname, headImage };
  G.GiftPanel.show({
    ownerSys: G.GIFT_OWNER_SYS.chat,
    visitors: [receiver],
    isAppointAcc: true,
    biType: isAnonymous ? FROM_CHAT.anonymous : FROM_CHAT.known,
    chatType: Number(isAnonymous),
    extra: { prohibit: 0, chatSource: user.chatSource, giftStatus: 0, SendStatus: 1 },
    onGiven(gift) {
      listConversation(chat.receiver);
      chat.countSent();
      announceSent(chat);
      G.biCommunity.event('award', { award_position: isAnonymous ? '匿名' : '私聊' });
      if (gift.itemType !== ITEM_TYPE.avatarFrame) ke.setTimeout(() => G.showSentGift(gift), SHOW_DELAY_MS);
    },
  });
}
