import type { Id } from '../../model/ids';
import { priceOf, rowOf } from '../../model/tables';
import { GIFT_TYPE } from './places';

/** Somebody who can be given something. */
export interface Receiver {
  accountId?: Id;
  nickname?: string;
  remarkName?: string;
  headImage?: string;
  sex?: number;
  /** Nobody is to know who it is. */
  isStranger?: boolean;
}
/** A gift that was given, as it travels between phones; any field may be missing. */
export interface GiftSummary {
  /** The message that brought it. */
  _id?: string;
  /** Of the record that it was chosen from. */
  id?: Id;
  itemId?: Id;
  icon?: Id;
  name?: string;
  itemType?: number;
  tipPay?: { id?: number; type?: number; money?: number };
  iconDisplayMode?: number;
  iconType?: number;
  /** Width and height of its animation, "750/750". */
  iconScaleS?: string;
  imageSequences?: number;
  giftCount?: number;
  btype?: number;
  endTime?: number;
  /** What opens the letter that came with it. */
  letterGiftId?: Id;
  sendGiftType?: string;
  sendUser?: Receiver;
  recipientUsersArr?: readonly Receiver[];
}

/** Something to wear around the own face. */
export const isFrame = (gift?: { itemType?: number }): boolean => gift?.itemType === GIFT_TYPE.AVATAR;
export const countOf = ({ giftCount }: GiftSummary): number => Number.parseInt(String(giftCount), 10) || 1;
export const nameOf = ({ itemId }: GiftSummary): string => rowOf('c_item', itemId)?.name ?? '';

/** What the tables know of a gift, for places that are only told which it is. */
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
/** What others need to know of a record of the panel. */
export const summaryOf = (record: object, given: GiftSummary): GiftSummary => ({
  ...Object.fromEntries(KEPT.map((field) => [field, Reflect.get(record, field)])),
  ...given,
});
