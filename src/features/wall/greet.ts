import { Keyboard } from 'react-native';
import { G, ke } from '../../framework';
import type { AccountInfoCtrl } from '../../model';
import { isChatBanned } from '../../model/account/chatBan';
import { ChatSource, SendStatus } from '../../model/social/chatKinds';
import { isShielded } from '../../model/social/shields';
import { BindPhone } from '../../ui/binding/BindPhone';

const DRAWER_MS = 500;

/** In China, contacting strangers requires a verified phone number. */
export function lacksPhone(): boolean {
  if (!G.appInfo.isCN || (G.accCtrl.data.phone ?? '').length > 1) return false;
  Keyboard.dismiss();
  ke.setTimeout(() => BindPhone.show({ content: G.LANG.please_complete_the_swap }), DRAWER_MS);
  return true;
}

/** Sends a greeting to the owner of a card; resolves with whether it was sent. */
export async function sayHi({ accountId, uid, sex }: AccountInfoCtrl['data']): Promise<boolean> {
  if (!accountId || !uid || lacksPhone() || isChatBanned()) return false;
  const shield = await G.APIClient.getShieldInfo(accountId, 0).catch(() => undefined);
  if (!shield) return false;
  if (isShielded(shield.shieldStatus)) {
    ke.MSG.show(G.LANG.shield_cant_send_msg_tips);
    return false;
  }
  const room = G.conversationWith(uid, ke.IM.TALK.private);
  if (!room) return false;
  const message = { rec: { accountId, uid, sex, chatType: ke.IM.TALK.private }, msgValue: G.LANG.expand_greet_message };
  G.writeToRoom(room, { ...message, chatSource: ChatSource.ExpandeSender, sendStatus: SendStatus.Expanded }).catch(
    (error) => G.log.info('A greeting was not sent', error),
  );
  G.expandWallMgr0.replyExpandCard({ accountId });
  ke.MSG.show(G.LANG.expand_greet_toast);
  return true;
}
