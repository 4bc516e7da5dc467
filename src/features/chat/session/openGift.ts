import { ITEM_TYPE } from '../../../data/config/items';
import type { ChatGift } from '../../../data/requests/letters';
import { G, ke } from '../../../framework';
import { isWorn } from '../../../model/account/own';
import { HIDDEN_FROM, Sensitive } from '../../../model/social/chatKinds';
import { offerUpdate } from '../../../ui/community/offerUpdate';
import { modal } from '../../../ui/panels/modal';
import type { Conversation } from './Conversation';
import { conversationInFront } from './current';
import type { Shown } from './shown';

type Person = NonNullable<ChatGift['sendUser']>;

/** The purpose of a gift's preview. */
export const GIFT_ACTION_TYPE = {
  SHOWPRE: 'SHOWPRE',
  SHOWREWARDPRE: 'SHOWREWARDPRE',
  WEAR_AVATAR: 'WEAR_AVATAR',
} as const;
export const SENDGIFT_TYPE = {
  VOICE_ROOM: 'voice_room',
  TIP_POST: 'tip_post',
  ROLE_GUARDIAN: 'role_guardian',
  CHAT: 'chat',
} as const;

/** Several gifts opened within this time cause a single notice to the sender. */
const ONE_NOTICE_MS = 1500;
const PICKED_UP = 'PICK_UP_GIFT';
let openedAt = Number.NEGATIVE_INFINITY;

export const isFrame = ({ itemType }: ChatGift): boolean => itemType === ITEM_TYPE.avatarFrame;

/** The user's current data; the old data if it can't be loaded. */
function today(person: Person | undefined): Promise<Person | undefined> {
  const { accountId } = person ?? {};
  if (accountId === undefined) return Promise.resolve(person);
  return new Promise((resolve) => {
    const take = ({ accountInfoCtrl }: { accountInfoCtrl: { data: Person } }) => resolve(accountInfoCtrl.data);
    G.accCtrl.getUserInfo(
      accountId,
      'normal',
      take,
      ke.regardless(() => resolve(person)),
    );
  });
}

/** Shows a gift in full screen, with its animation. */
export async function pagPre(
  actionType: keyof typeof GIFT_ACTION_TYPE,
  gift: ChatGift & { _id?: string },
): Promise<void> {
  const people = [gift.sendUser, gift.recipientUsersArr?.[0]];
  const [sendUser, receiver] = await ke.whileWanted(Promise.all(people.map(today)));
  const giftItem = G.giftOf(gift.itemId, {
    ...gift,
    sendUser,
    recipientUsersArr: receiver ? [receiver] : [],
  } as object);
  modal.show('pagPre', { actionType, giftItem });
}

/** The gift's data for this reader, without the identity of anonymous users. */
export function giftIn(
  { isAnonymous, user }: Conversation,
  { id: _id, isOwn, record }: Shown,
): ChatGift & { _id: string } {
  const stranger = { nickname: G.LANG.star_mystery_man, sex: user.sex, isStranger: true };
  const { accountId, uid, nickname, headImage } = G.accCtrl.data;
  const own = { accountId, uid, nickname, headImage } as Person;
  // The message itself contains neither user.
  const [sendUser, receiver] = isOwn ? [own, stranger] : [stranger, own];
  const hidden = isAnonymous && { sendUser, recipientUsersArr: [receiver] };
  return { ...(record as ChatGift), ...hidden, _id };
}

/** Opens a received gift and tells the sender. */
export async function openGift(chat: Conversation, message: Shown): Promise<void> {
  if (!G.VerCompatibilityUtil.checkPayEnable()) return offerUpdate('playPag');
  const gift = message.record as ChatGift;
  const { itemId: item_id, giftCount: count, sendUser, letterGiftId } = gift;
  G.biCommunity.event('open_gifts', { item_id, count, account_id: sendUser?.accountId });
  const hideLoading = ke.showOptionalLoading();
  try {
    if (letterGiftId) await G.APIClient.openGiftBag({ letterGiftId }).catch(ke.quietly);
    if (!(await chat.mark(message, { giftStatus: 1 }))) return chat.show();
  } catch {
    return;
  } finally {
    hideLoading();
  }
  // A single bubble of the kit is a conversation of its own in the same room.
  if (conversationInFront()?.room === chat.room)
    void pagPre(isFrame(gift) && !isWorn(gift.itemId) ? 'WEAR_AVATAR' : 'SHOWPRE', giftIn(chat, message));
  const isOneOfMany = performance.now() - openedAt < ONE_NOTICE_MS;
  openedAt = performance.now();
  if (isOneOfMany) return;
  chat.outbox.say(
    'GIFT_SYSTEM',
    { text: PICKED_UP, giftName: item_id, system: true },
    { sensitive: Sensitive.NoNotify, prohibit: HIDDEN_FROM.sender },
  );
}

/** Takes off an avatar frame that was received as a gift. */
export function takeOffAvatar(gift: ChatGift): void {
  G.wearFrame(gift, false, (error) => ke.MSG.show(error ?? G.LANG.has_been_taken_off));
}
