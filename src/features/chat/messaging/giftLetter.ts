import type { Events } from '../../../app/events';
import { G, ke } from '../../../framework';
import { SendStatus } from '../../../model/social/chatKinds';
import { conversationWith } from '../conversations/lookup';
import { writeToRoom } from './withOpenRoom';

const GIFT_NOTICE = 2;

/** Tells somebody of a gift in their private chat. The gift is valid even if that fails. */
export async function writeAboutGift({ msgValue, author, room }: Events['GIFT_TOLD']): Promise<void> {
  const { accountId = '', uid } = author;
  const talk = room ?? conversationWith(uid, ke.IM.TALK.private);
  if (!talk) return;
  try {
    await writeToRoom(talk, { rec: { accountId, uid }, msgType: 'GIFT', msgValue, sendStatus: SendStatus.Passed });
    await G.APIClient.pushMsg({ receiverAccountId: accountId, message: '', messageType: GIFT_NOTICE, isHide: 0 });
  } catch (error) {
    G.log.info('The author was not notified of a gift', error);
  }
}
