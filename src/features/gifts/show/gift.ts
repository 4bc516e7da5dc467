import { screen } from '../../../framework/rx';
import { priceOf, rowOf } from '../../../model/tables';
import { transformSize as du } from '../../../ui';
import type { Receiver } from '../Giving';

type Id = number | string;

/** A gift that was given, as it travels between phones; any field may be missing. */
export interface GiftSummary {
  /** The message that brought it. */
  _id?: string;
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
  sendUser?: Receiver;
  recipientUsersArr?: readonly Receiver[];
}

const AVATAR_FRAME = 4;
const ROLL = 6;
const ANIMATED = 2;
const OWN_SIZE = 0;
const USUAL_SHAPE = 375 / 667;

export const isFrame = ({ itemType }: GiftSummary): boolean => itemType === AVATAR_FRAME;
export const isAnimated = ({ iconType }: GiftSummary): boolean => iconType === ANIMATED;
export const countOf = ({ giftCount }: GiftSummary): number => Number.parseInt(String(giftCount), 10) || 1;
export const fiveDigits = (id: Id | undefined): string => String(id ?? '').padStart(5, '0');

/** The path of its picture or animation. */
export function artworkOf(gift: GiftSummary, kind: 'png' | 'pag'): string {
  const id = gift.itemType === ROLL ? gift.icon : gift.itemId;
  return `dy/animation/${isFrame(gift) ? 'avatar' : 'gift'}/${fiveDigits(id)}.${kind}`;
}

/** How large its animation is: across the screen, or as large as it says. */
export function sizeOf({ iconScaleS = '', iconDisplayMode }: GiftSummary): { width: number; height: number } {
  const [width = 0, height = 0] = iconScaleS.split('/').map(Number);
  if (!width || !height) return { width: screen.width, height: screen.width / USUAL_SHAPE };
  if (iconDisplayMode === OWN_SIZE) return { width: du(width), height: du(height) };
  return { width: screen.width, height: (screen.width * height) / width };
}

export const nameOf = ({ itemId }: GiftSummary): string => rowOf('c_item', itemId)?.name ?? '';

/** What the tables know of a gift, for places that are only told which it is. */
export function giftOf(itemId: Id, given: GiftSummary): GiftSummary {
  const { consume, ...item } = rowOf('c_item', itemId) ?? {};
  return { ...item, tipPay: priceOf(consume) as GiftSummary['tipPay'], itemId, ...given };
}
