import type { Id } from '../../model/ids';
import { priceOf, rowOf } from '../../model/tables';
import { GIFT_TYPE } from './places';

/** A possible receiver. */
export interface Receiver {
  accountId?: Id;
  nickname?: string;
  remarkName?: string;
  headImage?: string;
  sex?: number;
  /** Hides the user's identity. */
  isStranger?: boolean;
}
/** A gift in the format of messages between phones; any field may be missing. */
export interface GiftSummary {
  /** The id of the message that contained it. */
  _id?: string;
  /** The id of the record in the gift panel. */
  id?: Id;
  itemId?: Id;
  icon?: Id;
  name?: string;
  itemType?: number;
  tipPay?: { id?: number; type?: number; money?: number };
  iconDisplayMode?: number;
  iconType?: number;
  /** The size of its animation, "750/750". */
  iconScaleS?: string;
  imageSequences?: number;
  giftCount?: number;
  btype?: number;
  endTime?: number;
  /** The gift that is opened together with its letter. */
  letterGiftId?: Id;
  sendGiftType?: string;
  sendUser?: Receiver;
  recipientUsersArr?: readonly Receiver[];
}

/** Whether it is an avatar frame. */
export const isFrame = (gift?: { itemType?: number }): boolean => gift?.itemType === GIFT_TYPE.AVATAR;
export const countOf = ({ giftCount }: GiftSummary): number => Number.parseInt(String(giftCount), 10) || 1;
/** The id of what the receiver gets: a voucher stands for the gift that it shows. */
export const givenId = ({ itemType, icon, itemId }: GiftSummary): Id | undefined =>
  itemType === GIFT_TYPE.GIFTROLL ? Number(icon) : itemId;
export const nameOf = (gift: GiftSummary): string => rowOf('c_item', givenId(gift))?.name ?? '';

/** Completes a gift's data from the tables, for callers that only have its id. */
export function giftOf(itemId: Id, given: GiftSummary): GiftSummary {
  const { consume, ...item } = rowOf('c_item', itemId) ?? {};
  return { ...item, tipPay: priceOf(consume) as GiftSummary['tipPay'], itemId, ...given };
}

const KEPT: readonly (keyof GiftSummary)[] = [
  'id',
  'itemId',
  'icon',
  'name',
  'itemType',
  'tipPay',
  'iconDisplayMode',
  'iconType',
  'iconScaleS',
];
/** Converts a record of the gift panel to the format of messages. */
export const summaryOf = (record: object, given: GiftSummary): GiftSummary => ({
  ...Object.fromEntries(KEPT.map((field) => [field, Reflect.get(record, field)])),
  ...given,
});
