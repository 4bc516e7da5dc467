/*
 * Keeps the choices made in a gift panel and turns them into a request. `open` has to run first,
 * because the getters read the place it stores. Tab, item, count and chosen people then change
 * through `setData`, and `targets` and `isReady` are worked out from them at each reading. `send`
 * either wears a frame, shows why the gift can't be paid for, or makes one of two requests:
 * `tipSave3` for places with people, `tipSave2` for the others.
 */
import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import type { PostTipCtrl } from '../../model/gifts/catalogue';
import { isSame } from '../../model/ids';
import type { PackageCtrl } from '../../model/wallet/backpack';
import { wearFrame } from './wear';

type Id = number | string;
export type Item = PostTipCtrl | PackageCtrl;
export type Tab = 'gift' | 'dressup' | 'backpack';

/** Somebody who can be given something. */
export interface Receiver {
  accountId?: Id;
  nickname?: string;
  remarkName?: string;
  headImage?: string;
}
export interface GiftPanelProps {
  /** The place where it is given: "voice_room", "chat", "tip_post", "role_guardian" or "mini_game". */
  ownerSys: string;
  /** In a room one for each seat, nothing for a free one. */
  visitors?: readonly (Receiver | null)[];
  /** One person was meant from the start. */
  isAppointAcc?: boolean;
  initTab?: Tab;
  selectedAccountIdList?: readonly Id[];
  /** The room, the post or the guarded role. */
  receiptID?: Id;
  roleId?: Id;
  biType?: string;
  chatType?: number;
  /** Goes out with the gift. */
  extra?: object;
  sendGiftSuccessAction?: (gift: object) => void;
  onSelectGiftUsers?: (accountIds: readonly Id[]) => void;
}

interface State {
  tab: Tab;
  item?: Item;
  count: number;
  chosen: readonly Id[];
  isSending: boolean;
}

const AVATAR = 4;
const ROLL = 6;
const ROOM_MODULE = 3;
const MODULES: Readonly<Record<string, number>> = {
  tip_post: 1,
  chat: 2,
  voice_room: 3,
  mini_game: 3,
  role_guardian: 5,
};
const TO_PEOPLE = ['voice_room', 'chat', 'mini_game'];
const MOST = 500;
const { BACKAGE_ITEM_NOT_ENOUGH: BAG_TOO_EMPTY } = CFG_ID.c_msgCode;
/**
 * Keyed by the type of the currency; a type that isn't listed gets the text about diamonds.
 */
const SHORT_OF = { 1: 'lack_of_balance', 3: 'not_enough_vosta_beans', 4: 'Insufficient_diamonds' } as const;

/** One opening of the gift panel: what is given, how often and to whom. */
export class Giving extends ke.Emitter<State> {
  static override __className = 'G.Giving';
  place!: GiftPanelProps;

  open(place: GiftPanelProps): this {
    this.place = place;
    const { initTab: tab = 'gift', isAppointAcc, selectedAccountIdList = [] } = place;
    const [first] = this.receivers;
    // A lone receiver is chosen at once, even if the caller passed a list of selected people. With
    // several receivers that list counts, unless one person was meant from the start.
    const chosen = isAppointAcc || this.receivers.length === 1 ? [first?.accountId ?? ''] : selectedAccountIdList;
    this.setData({ tab, count: 1, chosen, isSending: false });
    return this;
  }

  get receivers(): Receiver[] {
    return (this.place.visitors ?? []).flatMap((user) => user ?? []);
  }
  get isToPeople(): boolean {
    return TO_PEOPLE.includes(this.place.ownerSys);
  }
  get items(): readonly Item[] {
    const { ownerSys } = this.place;
    const { tab } = this.data;
    if (tab === 'dressup') return G.GIFT_TOTAL_LIST.dressup ?? [];
    if (tab === 'gift') return G.GIFT_TOTAL_LIST[ownerSys === 'mini_game' ? 'voice_room' : ownerSys] ?? [];
    return G.packageMgr.getSortMbs({ module: MODULES[ownerSys] ?? ROOM_MODULE, currentPage: 1, pageSize: MOST });
  }

  choose(tab: Tab): void {
    // The item has to go with its tab: `refusal` and `isToWear` read it according to the tab, as
    // something owned or something to buy. The chosen people stay.
    this.setData({ tab, item: undefined, count: 1 });
  }
  toggle(accountId: Id): void {
    const { chosen = [] } = this.data;
    // If the filter removed nobody, the person wasn't chosen yet and is added: from [2, 3],
    // toggling 3 gives [2] and toggling 5 gives [2, 3, 5].
    const others = chosen.filter((id) => !isSame(id, accountId));
    this.setData({ chosen: others.length < chosen.length ? others : [...chosen, accountId] });
  }
  chooseAll(): void {
    const everybody = this.receivers.flatMap(({ accountId }) =>
      isSame(accountId, G.accCtrl.id) ? [] : (accountId ?? []),
    );
    // Works as a switch: with oneself, 2 and 3 in the room, the first call chooses [2, 3], and the
    // next finds the lengths equal and clears the choice.
    this.setData({ chosen: (this.data.chosen ?? []).length === everybody.length ? [] : everybody });
  }

  /** Who gets it; nobody gives gifts to themselves, but may dress up. */
  get targets(): readonly Id[] {
    const { chosen = [], tab } = this.data;
    return tab === 'dressup' ? chosen : chosen.filter((id) => !isSame(id, G.accCtrl.id));
  }
  /** A frame from the own bag is put on, not given. */
  get isToWear(): boolean {
    return this.data.tab === 'backpack' && this.data.item?.itemType === AVATAR;
  }
  get isWorn(): boolean {
    return isSame(Number(G.accCtrl.headFrame), Number(this.data.item?.itemId));
  }
  get isReady(): boolean {
    const { item, isSending } = this.data;
    // Only a gift to people needs a target. A frame to wear and a gift to a post or role are ready
    // as soon as there is an item and no request is running.
    return !!item && !isSending && (this.isToWear || !this.isToPeople || this.targets.length > 0);
  }

  /** What it costs in all, or why it can't be given. */
  private refusal(): string | number | undefined {
    const { item, count = 1, tab } = this.data;
    // Everybody gets the full count, so 2 pieces for 3 people need 6 from the bag or 6 times the
    // price. Without targets it is reckoned for one.
    const times = count * Math.max(1, this.isToPeople ? this.targets.length : 1);
    if (tab === 'backpack') return Number((item as PackageCtrl).count ?? 0) < times ? BAG_TOO_EMPTY : undefined;
    const { type = 0, money = 0 } = (item?.tipPay ?? {}) as { type?: number; money?: number };
    const balance = G.walletMgr.getMb(type)?.money;
    // A currency for which the wallet has no entry isn't refused here; a balance that equals the
    // price is enough.
    const isShort = balance !== undefined && balance < money * times;
    return isShort ? G.LANG[SHORT_OF[type as keyof typeof SHORT_OF] ?? 'Insufficient_diamonds'] : undefined;
  }

  /** Tells `done` once it is given; a refusal has been told by then. */
  send(done: () => void): void {
    const { item, count = 1 } = this.data;
    if (!item || !this.isReady) return;
    if (this.isToWear) return this.wear(item as PackageCtrl);
    const refusal = this.refusal();
    if (refusal) return void ke.MSG.show(refusal);
    // Set before the request, so that another press during it fails `isReady`. Both callbacks have
    // to reset it, or the panel would stay locked.
    this.setData({ isSending: true });
    const { ownerSys, receiptID, roleId, chatType, extra, biType } = this.place;
    const { id: pageGoodsId, itemId, itemType, tipPay } = item;
    // For the rose of the tests this gives itemId 1, the currency, and tipGiftId 10002, the gift
    // itself.
    const gift = { itemId: itemType === ROLL ? itemId : tipPay?.id, tipGiftId: itemId, tipNumber: count };
    const given = () => {
      // Unlocked before the callbacks below, so that code called from them can send again.
      this.setData({ isSending: false });
      const { targets } = this;
      const recipientUsersArr = this.receivers.filter(({ accountId }) => targets.some((id) => isSame(id, accountId)));
      const summary = { ...item.data, giftCount: count, sendGiftType: ownerSys, recipientUsersArr };
      this.place.sendGiftSuccessAction?.(summary);
      G.biCommunity.event('send_gift', { item_id: itemId, gift_number: count, gift_place: biType });
      if (ownerSys !== 'voice_room') G.sendGiftShowPagPre(summary as never);
      done();
    };
    // Item, count and people are kept for another try; `done` isn't called.
    const failed = () => this.setData({ isSending: false });
    if (!this.isToPeople) return G.postTipCtrl.tipSave2({ ...gift, postId: receiptID, roleId }, given, failed);
    const where = { target: this.targets, realId: receiptID, type: ownerSys, pageGoodsId, chatType };
    // `extra` is spread last and so wins over fields of the same name.
    G.postTipCtrl.tipSave3({ ...gift, ...where, roomType: Number(ownerSys === 'voice_room'), ...extra }, given, failed);
  }

  private wear(item: PackageCtrl): void {
    // Wearing is a switch: a worn frame is taken off. The item is stored again after success and
    // failure alike, since what is worn is kept in `G.accCtrl` and not in this state.
    wearFrame(item, !this.isWorn, (error) => {
      if (error) ke.MSG.show(error);
      this.setData({ item });
    });
  }
}
