import { LIMITS } from '../../../data/config/limits';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { isOwnId, isWorn } from '../../../model/account/own';
import { reasonOf } from '../../../model/failures';
import type { PostTipCtrl } from '../../../model/gifts/catalogue';
import { type Id, isSame } from '../../../model/ids';
import { AD_PLACE } from '../../../model/shared/AdInfoMgr';
import { rowOf } from '../../../model/tables';
import type { PackageCtrl } from '../../../model/wallet/backpack';
import { steadyOrder } from '../../../ui/lists/steadyOrder';
import { fiveDigits } from '../../../ui/pictures/items';
import { GiftUtil } from '../GiftUtil';
import { balanceOf, handleLowBalance, showLowBalance } from '../money';
import { BLIND_BOX, GIFT_OWNER_SYS, showSentGift } from '../places';
import { reportCloseness, reportGiftRewardOrSendBI } from '../reports';
import { type GiftSummary, isFrame, type Receiver, summaryOf } from '../summary';
import type { TippedPost } from '../tipMessage';
import { hasExpired } from './expiry';
import { rateAfterGiving } from './rateAfterGiving';

export type Item = PostTipCtrl | PackageCtrl;
export type Tab = 'gift' | 'dressup' | 'backpack';

export interface GiftPanelProps {
  /** Where the gift is given: "voice_room", "chat", "tip_post", "role_guardian" or "mini_game". */
  ownerSys: string;
  /** In a room one entry for each seat, null for a free one. */
  visitors?: readonly (Receiver | null)[];
  roomOwnerId?: Id;
  /** The caller has already chosen the receiver. */
  isAppointAcc?: boolean;
  initTab?: Tab;
  selectedAccountIdList?: readonly Id[];
  /** The id of the room, post or guarded character. */
  receiptID?: Id;
  /** The record of the post or character. */
  postData?: TippedPost;
  /** The name of the place in the statistics. */
  biType?: string;
  chatType?: number;
  /** Sent with the gift. */
  extra?: object;
  /** Called after giving to people, with the gift in the format of messages. */
  onGiven?: (gift: GiftSummary) => void;
  /** Called after giving to a post or character, with what the gift adds to its total. */
  onTipped?: (worth: number) => void;
  wearOrTakeOffAction?: (itemId: string | null, isWorn: boolean) => void;
  onSelectGiftUsers?: (accountIds: readonly Id[]) => void;
}

interface State {
  tab: Tab;
  item?: Item;
  count: number;
  chosen: readonly Id[];
  /** In the order of the seats; null for a free one. */
  seats: readonly (Receiver | null)[];
  /** Whose face has which place while the panel is open. */
  places: readonly Id[];
  /** Whether the backpack has been updated. */
  isBagReady: boolean;
  isSending: boolean;
  /** The open overlay. */
  overlay?: 'counts' | 'typing' | 'details';
  /** The text in the field for a custom quantity. */
  typed: string;
}

const ROOM_MODULE = 3;
const MODULES: Readonly<Record<string, number>> = { tip_post: 1, chat: 2, voice_room: 3, role_guardian: 5 };
/** Rows of the table that defines the tabs of each place; builds outside China have their own rows. */
const PANELS: Readonly<Record<string, number>> = { ...MODULES, mini_game: 4 };
const OVERSEAS = 10_000;
const TO_PEOPLE: readonly string[] = [GIFT_OWNER_SYS.voice_room, GIFT_OWNER_SYS.chat, GIFT_OWNER_SYS.mini_game];
const MOST = 1600;
const DEFAULT_CHANNEL = 'kesu.lirna';
/** The message for this error code is empty, so another text is shown. */
const REFUSED = 90006;
const GUARDIANS = '4';
const SEVERAL = '多用户';
const { BACKAGE_ITEM_NOT_ENOUGH: BAG_TOO_EMPTY } = CFG_ID.c_msgCode;

const MOST_BOXES = 188;

export const isBlindBox = (item: Item | undefined): boolean => Reflect.get(item?.data ?? {}, 'giftType') === BLIND_BOX;

export const mostOf = (item: Item | undefined): number => (isBlindBox(item) ? MOST_BOXES : LIMITS.gifts);

const idsOf = (users: State['seats']): Id[] => users.flatMap((user) => user?.accountId ?? []);

const PATIENCE_MS = 1000;
/** Shows the loading indicator only if the answer is slow. */
function showLoadingLater(): () => void {
  let hideLoading = (): void => {};
  const timer = ke.setTimeout(() => {
    hideLoading = ke.showOptionalLoading();
  }, PATIENCE_MS);
  return () => {
    ke.clearTimeout(timer);
    hideLoading();
  };
}

/** The state of an open gift panel: what is given, how many, and to whom. */
export class Giving extends ke.Emitter<State> {
  static override __className = 'G.Giving';
  place!: GiftPanelProps;

  open(place: GiftPanelProps): this {
    this.place = place;
    const { initTab: tab = 'gift', selectedAccountIdList = [] } = place;
    this.setData({ tab, count: 1, isSending: false, isBagReady: false, seats: this.invited() });
    const present = this.stillHere(selectedAccountIdList);
    const [first] = this.isAppointed ? this.receivers : this.receivers.filter((user) => !this.isOwn(user));
    const isOpen = !this.isAppointed && selectedAccountIdList.length > 0;
    const chosen = isOpen ? present : first?.accountId ? [first.accountId] : [];
    // Who got the last gift comes first: selected out of sight, they would get the next one too.
    this.setData({ chosen, places: steadyOrder(chosen, idsOf(this.data.seats ?? [])) });
    if (tab === 'backpack') this.fillBag();
    // Cached data is shown first.
    ke.whenIdle(() => this.destroyed || this.renew());
    return this;
  }
  private renew(): void {
    // The request may have succeeded although its answer was lost, so the balance is reloaded.
    G.walletMgr.receiveList({}, undefined, ke.quietly);
    if (this.place.ownerSys === GIFT_OWNER_SYS.voice_room) this.askForRoom();
  }

  /** Possible receivers; empty for a post or character, which is the receiver itself. */
  private invited(): readonly (Receiver | null)[] {
    const { ownerSys, visitors = [], postData = {} } = this.place;
    const { nickname, createAccountId, circleName, roleId, headImage } = postData;
    if (ownerSys === GIFT_OWNER_SYS.tip_post) return [{ nickname, accountId: createAccountId, headImage }];
    if (ownerSys === GIFT_OWNER_SYS.role_guardian) return [{ nickname: circleName, accountId: roleId }];
    return visitors;
  }
  /** Rooms also offer surprise boxes, unless these are disabled, and advertise some gifts. */
  private askForRoom(): void {
    const { packChannelName, packName, appVersion: version } = G.appInfo;
    const { wealthLvl, grade } = G.accCtrl.data;
    const packageChannelName = (!ke.SYS.isIOS && packChannelName) || packName || DEFAULT_CHANNEL;
    const about = { packageChannelName, version, wealthLvl, grade };
    G.dataInfoCtrl.blindBoxSwitchCheck(about, () => this.destroyed || this.emit('ON_SWITCH'), ke.quietly);
    G.adInfoMgr.getList({ type: AD_PLACE.gifts });
  }
  private fillBag(): void {
    this.setData({ isBagReady: false });
    G.packageMgr.pullItems(() => this.destroyed || this.setData({ isBagReady: true }));
  }

  private isOwn = ({ accountId }: Receiver): boolean => isOwnId(accountId);
  get receivers(): Receiver[] {
    return (this.data.seats ?? []).flatMap((user) => (user?.accountId ? user : []));
  }
  get isToPeople(): boolean {
    return TO_PEOPLE.includes(this.place.ownerSys);
  }
  get isAppointed(): boolean {
    return this.place.isAppointAcc ?? this.place.ownerSys === GIFT_OWNER_SYS.chat;
  }
  /**
   * Updates the possible receivers when users join or leave the party; a preselected receiver stays. Who has left is no
   * longer selected: back on a seat further to the right, they would get the next gift unnoticed.
   */
  seat(seats: readonly (Receiver | null)[]): void {
    if (this.place.ownerSys !== GIFT_OWNER_SYS.voice_room || this.isAppointed) return;
    this.setData({ seats, places: steadyOrder(this.data.places ?? [], idsOf(seats)) });
    this.setData({ chosen: this.stillHere(this.data.chosen ?? []) });
  }
  private stillHere(ids: readonly Id[]): Id[] {
    return ids.filter((id) => isOwnId(id) || this.receivers.some((user) => isSame(id, user.accountId)));
  }
  get tabs(): Tab[] {
    const row = rowOf('c_giftSys', (PANELS[this.place.ownerSys] ?? 0) + (G.appInfo.isCN ? 0 : OVERSEAS));
    const tabs: Tab[] = [];
    if (row?.itemIds_gift?.length) tabs.push('gift');
    if (row?.itemIds_dressup?.length) tabs.push('dressup');
    return [...tabs, 'backpack'];
  }
  itemsOf(tab: Tab): readonly Item[] {
    const module = MODULES[this.place.ownerSys] ?? ROOM_MODULE;
    const isMysterious = !!G.dataInfoCtrl.data.bindBoxSwitch;
    return this.offered(tab, module).filter(
      (item) => (isMysterious || !isBlindBox(item)) && rowOf('c_item', item.itemId),
    );
  }
  private offered(tab: Tab, module: number): readonly Item[] {
    if (tab === 'backpack') {
      return this.data.isBagReady ? G.packageMgr.getSortMbs({ module, currentPage: 1, pageSize: MOST }) : [];
    }
    // Missing data will be available the next time.
    if (!G.postTipMgr.getMbs().length) G.postTipMgr.receiveList({}, undefined, ke.quietly);
    const [moduleType, moduleChildType] = tab === 'dressup' ? [ROOM_MODULE, 2] : [module, 1];
    return G.postTipMgr.giftList({ moduleType, moduleChildType, env: G.appInfo.isCN ? 0 : 1 });
  }

  choose(tab: Tab): void {
    this.setData({ tab, item: undefined, count: 1 });
    if (tab !== 'backpack') return;
    G.biCommunity.event('backpack_click', { entrance: '礼物面板点击背包' });
    this.fillBag();
  }
  take(item: Item): void {
    const { count = 1 } = this.data;
    this.setData({ item, overlay: undefined, count: Math.min(count, mostOf(item)) });
  }
  toggle(accountId: Id): void {
    const { chosen = [] } = this.data;
    const others = chosen.filter((id) => !isSame(id, accountId));
    this.setData({ chosen: others.length < chosen.length ? others : [...chosen, accountId] });
  }
  /** Users who can receive the items of this tab: users can't give gifts to themselves, except wearable items. */
  get candidates(): Receiver[] {
    const { receivers } = this;
    if (this.data.tab !== 'dressup') return receivers.filter((user) => !this.isOwn(user));
    return receivers.some(this.isOwn) ? receivers : [...receivers, G.accCtrl.data as Receiver];
  }
  /** The places of all faces. Who has left keeps theirs, or a finger would meet somebody else. */
  get order(): Id[] {
    const { candidates } = this;
    const isOffered = (id: Id) => !isOwnId(id) || candidates.some(this.isOwn);
    return steadyOrder(this.data.places ?? [], idsOf(candidates)).filter(isOffered);
  }
  get isEverybody(): boolean {
    return this.candidates.length > 0 && this.candidates.every(({ accountId }) => this.isChosen(accountId));
  }
  isChosen(accountId: Id | undefined): boolean {
    return !!this.data.chosen?.some((id) => isSame(id, accountId));
  }
  chooseAll(): void {
    const everybody = this.candidates.flatMap(({ accountId }) => accountId ?? []);
    this.setData({ chosen: this.isEverybody ? [] : everybody });
  }

  /** The selected receivers. */
  get targets(): Receiver[] {
    const { candidates } = this;
    return (this.data.chosen ?? []).flatMap((id) => candidates.find(({ accountId }) => isSame(id, accountId)) ?? []);
  }
  /** An avatar frame from the user's backpack is put on instead of given. */
  get isToWear(): boolean {
    return this.data.tab === 'backpack' && isFrame(this.data.item);
  }
  get isWorn(): boolean {
    return isWorn(this.data.item?.itemId);
  }
  /** In the backpack no receiver is needed until an item can be given; wearing is only for the user. */
  get needsNobody(): boolean {
    return this.data.tab === 'backpack' && (!this.data.item || this.isToWear);
  }
  /** An item is selected, but no receiver. */
  get lacksReceiver(): boolean {
    return !!this.data.item && !this.isToWear && this.isToPeople && !this.targets.length;
  }
  get isReady(): boolean {
    const { item, isSending } = this.data;
    return !!item && !isSending && !this.lacksReceiver;
  }

  /** `close` closes the panel: at once for people, after success for a post or character. */
  send(close: () => void): void {
    const { item, count = 1, tab } = this.data;
    if (!item || !this.isReady) return;
    if (this.isToWear) return this.wear(item as PackageCtrl);
    const people = this.isToPeople ? this.targets.length : 1;
    if (tab === 'backpack') {
      if (hasExpired(item)) return void ke.MSG.show(G.LANG.has_maturity);
      if (Number((item as PackageCtrl).count ?? 0) < count * people) return void ke.MSG.show(BAG_TOO_EMPTY);
    } else {
      const { type, money = 0 } = item.tipPay ?? {};
      const balance = balanceOf(type);
      if (balance !== undefined && balance < money * count * people) {
        close();
        return showLowBalance({ type, money }, count, people);
      }
    }
    // The server takes the price; its reply brings the new balance.
    this.setData({ isSending: true });
    if (this.isToPeople) this.give(item, count, close);
    else this.tip(item, count, close);
  }

  private give(item: Item, giftCount: number, close: () => void): void {
    const { ownerSys: sendGiftType, receiptID, chatType = 0, extra, biType = '' } = this.place;
    const { targets } = this;
    const { accountId, nickname, uid } = G.accCtrl.data;
    close();
    // Otherwise users would think that nothing has happened, and give again; in a party they go on watching for a moment.
    const hideLoading = sendGiftType === GIFT_OWNER_SYS.chat ? ke.showOptionalLoading() : showLoadingLater();
    const given = (gift: GiftSummary) => {
      hideLoading();
      this.place.onGiven?.(gift);
      ke.send('ON_PartyUserInfo_Close');
      reportGiftRewardOrSendBI(
        item.itemId ?? '',
        targets.length > 1 ? SEVERAL : targets[0]?.accountId,
        giftCount,
        biType,
      );
    };
    GiftUtil.sendGiftItem(
      {
        currentGiftItem: item.data as GiftSummary,
        selectArr: targets,
        giftCount,
        receiptID,
        sendGiftType,
        userInfo: { accountId, nickname, uid },
        biType,
        chatType,
        extra,
        roomType: Number(sendGiftType === GIFT_OWNER_SYS.voice_room),
      },
      given,
      (error) => {
        hideLoading();
        if (handleLowBalance(error, item.tipPay, giftCount, targets.length) || Number(error.code) !== REFUSED) return;
        ke.quietly(error);
        ke.MSG.show(reasonOf(error));
      },
    );
  }

  private tip(item: Item, giftCount: number, close: () => void): void {
    const { ownerSys: sendGiftType, receiptID, postData = {}, biType = '' } = this.place;
    const roleId = sendGiftType === GIFT_OWNER_SYS.role_guardian ? receiptID : '';
    const { accountId, nickname, uid, headImage } = G.accCtrl.data;
    const userInfo = { accountId, nickname, uid, headImage };
    // The panel is still open: closing it would seem to call off the gift.
    const hideLoading = ke.showLoading();
    const given = () => {
      hideLoading();
      // Some servers answer with the worth of this gift, others with the new total.
      this.place.onTipped?.((item.giftCall ?? item.vostaness ?? 0) * giftCount);
      void reportCloseness(postData.createAccountId);
      close();
      const receiver = { nickname: roleId ? postData.roleName : postData.nickname, headImage: postData.headImage };
      const shown = summaryOf(item, { giftCount, sendUser: userInfo, recipientUsersArr: [receiver] });
      showSentGift(shown, () => rateAfterGiving(giftCount * (item.tipPay?.money ?? 0)));
      const whom = biType === GUARDIANS ? roleId : postData.createAccountId;
      reportGiftRewardOrSendBI(item.itemId ?? '', whom, giftCount, biType);
    };
    const failed: ke.OnError = (error) => {
      hideLoading();
      if (handleLowBalance(error, item.tipPay, giftCount)) close();
      else if (!this.destroyed) this.setData({ isSending: false });
    };
    const order = { currentGiftItem: item.data as GiftSummary, receiptID, roleId, postData, giftCount };
    GiftUtil.reward({ ...order, sendGiftType, userInfo, biType }, given, failed);
  }

  private wear(giftItem: PackageCtrl): void {
    const isWear = !this.isWorn;
    const worn = (text: string) => {
      ke.MSG.show(text);
      this.emit('UPDATE_GIFT_BTN_STATE');
      this.place.wearOrTakeOffAction?.(isWear ? fiveDigits(giftItem.itemId) : null, isWear);
    };
    GiftUtil.wearOrRemoveAvatarItem({ giftItem, isWear }, worn, (text) => ke.MSG.show(text));
  }
}
