import { G, ke } from '../../framework';
import { modal } from '../../ui/panels/modal';

/** Code outside this repository reads these types of items, and the currencies below, from `G`, also a name by its number. */
export enum GIFT_TYPE {
  GIFT = 3,
  AVATAR = 4,
  GIFTROLL = 6,
}
/** The `giftType` of surprise boxes. */
export const BLIND_BOX = 1;
export enum TIPPAY_TYPE {
  GOLD = 1,
  VOSTABEANS = 3,
  DIAMOND = 4,
}
/** Places where gifts are given. */
export const GIFT_OWNER_SYS = {
  tip_post: 'tip_post',
  chat: 'chat',
  voice_room: 'voice_room',
  mini_game: 'mini_game',
  role_guardian: 'role_guardian',
} as const;

/** Gifts from these prices on are shown to their giver in full screen. */
const GREAT_FROM: Readonly<Record<number, number>> = {
  [TIPPAY_TYPE.GOLD]: 3000,
  [TIPPAY_TYPE.VOSTABEANS]: 3000,
  [TIPPAY_TYPE.DIAMOND]: 30,
};
const ALWAYS_SHOWN = 1016;

interface SentGift {
  itemId?: number | string;
  tipPay?: { type?: number; money?: number };
}

/** Tells the giver that the gift was delivered: as a toast or, for expensive gifts, in full screen. */
export function showSentGift(gift: SentGift, onClose?: () => void): void {
  const { type = 0, money = 0 } = gift.tipPay ?? {};
  const from = GREAT_FROM[type];
  if (from === undefined) return;
  const isGreat = money >= from || (type !== TIPPAY_TYPE.DIAMOND && Number(gift.itemId) === ALWAYS_SHOWN);
  if (isGreat && !ke.isPageLeft()) modal.show('pagPre', { actionType: 'SHOWPRE', giftItem: gift, onClose });
  else ke.MSG.show(G.LANG.give_success);
}
