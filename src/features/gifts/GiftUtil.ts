import { G, type ke } from '../../framework';
import { type Id, isSame } from '../../model/ids';
import { GIFT_OWNER_SYS, GIFT_TYPE } from './places';
import { type GiftSummary, summaryOf } from './summary';
import { handleIMMessage, type TipInput, tellAuthor, writeToAuthor, writeToChat } from './tipMessage';
import { wearFrame } from './wear';

type Item = GiftSummary & { giftType?: number };

/** The giver or a receiver. */
interface Person {
  accountId?: Id;
  uid?: string;
  nickname?: string;
  headImage?: string;
}
interface SendInput {
  currentGiftItem: Item;
  selectArr: readonly Person[];
  giftCount: number;
  /** The room's id. */
  receiptID?: Id;
  sendGiftType: string;
  userInfo: Person;
  biType?: string;
  roomType?: number;
  chatType?: number;
  /** Sent with the gift; overrides other fields. */
  extra?: object;
}

/** Vouchers pay for themselves; everything else is paid in this currency. */
const paidWith = ({ itemType, itemId, tipPay }: Item) => (itemType === GIFT_TYPE.GIFTROLL ? itemId : tipPay?.id);
const orderOf = ({ currentGiftItem: item, giftCount }: Pick<SendInput, 'currentGiftItem' | 'giftCount'>) => ({
  itemId: paidWith(item),
  tipNumber: giftCount,
  tipGiftId: item.itemId,
});
const faceOf = ({ accountId, nickname, headImage }: Person): Person => ({ accountId, nickname, headImage });

/** Gives to people, in rooms and chats. */
function sendGiftItem(input: SendInput, onSuccess: (gift: GiftSummary) => void, onFail?: ke.OnError): void {
  const { currentGiftItem: item, giftCount, sendGiftType, userInfo, selectArr } = input;
  const order = {
    ...orderOf(input),
    target: selectArr.flatMap(({ accountId }) => accountId ?? []),
    realId: input.receiptID,
    type: sendGiftType,
    pageGoodsId: item.id,
    roomType: input.roomType,
    chatType: input.chatType,
    isBlindBox: item.giftType ?? 0,
    ...input.extra,
  };
  const { accountId, nickname, uid } = userInfo;
  const sent = ({ dataInfoTot }: { dataInfoTot?: { letterGiftId?: Id } } = {}) =>
    onSuccess(
      summaryOf(item, {
        giftCount,
        sendGiftType,
        letterGiftId: dataInfoTot?.letterGiftId,
        sendUser: { accountId, nickname, uid } as Person,
        recipientUsersArr: selectArr.map(faceOf),
      }),
    );
  G.postTipCtrl.tipSave3(order, sent, onFail);
}

/** Gives to a post or a guarded character; calls back with the server's number about it. */
function reward(input: TipInput, onSuccess: (callNumber: number) => void, onFail?: ke.OnError): void {
  const { receiptID: postId, roleId, sendGiftType } = input;
  const given = () => {
    if (sendGiftType === GIFT_OWNER_SYS.tip_post) handleIMMessage(input);
    onSuccess(G.dataInfoCtrl.data.callNumber ?? 0);
  };
  G.postTipCtrl.tipSave2({ ...orderOf(input), postId, roleId }, given, onFail);
}

interface WearInput {
  giftItem: Parameters<typeof wearFrame>[0];
  isWear: boolean;
}
function wearOrRemoveAvatarItem(
  { giftItem, isWear }: WearInput,
  onSuccess: (text: string) => void,
  onFail: (text: string) => void,
): void {
  const done = isWear ? G.LANG.have_been_worn : G.LANG.has_been_taken_off;
  wearFrame(giftItem, isWear, (error) => (error ? onFail(error) : onSuccess(done)));
}

interface ShownMessage {
  _id?: Id;
  giftItem?: string;
}
interface GiftChange {
  _id?: Id;
  giftItem?: object;
  systemMsg?: { messageContent?: unknown; timestamp?: number; messageSender?: Id; messageId?: Id };
}
interface Merged {
  tempArr: readonly ShownMessage[];
  tempSystemMsg?: object;
}
/** Updates the message of a changed gift in a list of messages. */
function handleChatData(
  { tempArr, item, targetUser }: { tempArr: ShownMessage[]; item: GiftChange; targetUser?: { imageUrl?: string } },
  done: (merged: Merged) => void,
): void {
  const giftItem = item.giftItem ? JSON.stringify(item.giftItem) : '';
  const message = tempArr.find(({ _id }) => isSame(_id, item._id));
  if (!message) return done({ tempArr, tempSystemMsg: { ...item, giftItem } });
  const changed = tempArr.map((each) => (each === message ? { ...each, giftItem } : each));
  const { messageContent: systemItem, timestamp = 0, messageSender, messageId } = item.systemMsg ?? {};
  const notice = {
    systemItem,
    text: '',
    createdAt: new Date(timestamp),
    _id: messageId,
    user: { avatar: targetUser?.imageUrl, name: '', _id: messageSender },
  };
  done({ tempArr: changed, ...(item.systemMsg && { tempSystemMsg: notice }) });
}

/** Gives gifts: `sendGiftItem` to people in rooms and chats, `reward` to a post or a guarded character. */
export const GiftUtil = {
  sendGiftItem,
  reward,
  wearOrRemoveAvatarItem,
  handleChatData,
  handleIMMessage,
  // These only send the message about a gift; code outside this repository knows them by these names.
  sendIM: tellAuthor,
  sendGift: writeToAuthor,
  isEnterRoomSend: writeToChat,
};
