import { ke } from '../../framework';
import type { Id } from '../../model/ids';
import { reportNewChat } from '../../ui/community/reportNewChat';
import { type GiftSummary, summaryOf } from './summary';

/** The post or character that receives the gift. */
export interface TippedPost {
  id?: Id;
  nickname?: string;
  headImage?: string;
  createAccountId?: Id;
  accountId?: Id;
  userUid?: string;
  roleId?: Id;
  roleName?: string;
  circleName?: string;
}
export interface TipInput {
  currentGiftItem: GiftSummary;
  /** The id of the post or character. */
  receiptID?: Id;
  roleId?: Id;
  postData?: TippedPost;
  giftCount: number;
  sendGiftType: string;
  userInfo: { accountId?: Id; nickname?: string; uid?: string; headImage?: string };
  biType?: string;
}
interface Author {
  accountId?: Id;
  uid: string;
}

/** Fields of the post that the message contains. */
const TOLD = [
  'id',
  'circleId',
  'createAccountId',
  'content',
  'title',
  'photo',
  'video',
  'voice',
  'nickname',
  'headImage',
  'userUid',
  'trendContentArr',
];
/** Pictures are sent as a single text. */
const toldOf = (value: unknown): unknown =>
  Array.isArray(value) && value.every((part) => typeof part === 'string') ? value.join() : value;

/** Sends the author of a post a message about the gift. The gift is valid even if that fails. */
export function handleIMMessage({ currentGiftItem, giftCount, postData = {}, sendGiftType, userInfo }: TipInput): void {
  const { createAccountId, nickname, headImage, userUid: uid } = postData;
  const accountId = createAccountId ?? postData.accountId;
  if (!uid || uid === userInfo.uid) return;
  reportNewChat('tip', createAccountId, uid);
  const content = {
    ...summaryOf(currentGiftItem, { giftCount, sendGiftType }),
    postData: Object.fromEntries(TOLD.map((field) => [field, toldOf(Reflect.get(postData, field))])),
    sendUser: { accountId: userInfo.accountId, nickname: userInfo.nickname, uid: userInfo.uid },
    recipientUsersArr: [{ accountId, nickname, headImage }],
    isOpenGift: 1,
    isPlayPag: 1,
  };
  tellAuthor(content, { accountId, uid });
}

/** Writes about a gift into the private chat with the author. */
export const tellAuthor = (content: object, author: Author): void => writeToAuthor(JSON.stringify(content), author);
export const writeToAuthor = (msgValue: string, author: Author): void => ke.send('GIFT_TOLD', { msgValue, author });
export const writeToChat = (room: ke.IM.RoomCtrl, msgValue: string, author: Author): void =>
  ke.send('GIFT_TOLD', { room, msgValue, author });
