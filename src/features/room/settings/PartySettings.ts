import { DEFAULT_BACKGROUND } from '../../../data/config/backgrounds';
import { CURRENCY } from '../../../data/config/currency';
import { TALKING } from '../../../data/config/rooms';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { isSame } from '../../../model/ids';
import type { RoomBgInfoCtrl } from '../../../model/rooms/backgrounds';
import { partiesAreClosed } from '../../../model/rooms/partiesClosed';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { runningGame } from '../../../model/rooms/RunningGame';
import { tellIfTooLarge } from '../../../ui/media/pictureSize';
import { showUploadFailure } from '../../../ui/media/uploadFailure';
import { partyMgr, type Settings } from '../entry/PartyMgr';
import { currencyOf, isUsable, offerOf } from './backgroundOffer';

const { PARTY_BG_PURCHASE_CONFIRM } = CFG_ID.c_msgCode;
/** The number of this page in the statistics about missing money. */
const BACKGROUNDS = 9;

/** The settings of a new or an open party. */
export class PartySettings extends ke.Emitter<Settings> {
  static override __className = 'G.PartySettings';
  room?: RoomDetailCtrl;
  /** The settings before the user has changed them. */
  private initial?: Partial<Settings>;

  /** A new party starts with the settings of the last one. */
  async open(room?: RoomDetailCtrl): Promise<void> {
    this.room = room;
    if (room) {
      const { name = '', bg, gameType } = room;
      this.setData({ partyName: name, partyType: gameType, partyBackGround: { id: bg } });
      this.initial = { ...this.data };
      return;
    }
    this.setData({ partyType: TALKING, partyBackGround: { id: DEFAULT_BACKGROUND } });
    // Users who already have a room have accepted the agreement before.
    G.userRoomInfoCtrl.init({}, () => G.userRoomInfoCtrl.code && this.setData({ partyProtocolIsSelect: true }));
    const last = await partyMgr.lastSettings();
    const hasPicture = !!last.partyBackGround?.id;
    const { partyBackGround } = hasPicture ? last : this.data;
    if (this.destroyed) return;
    this.setData({ ...last, partyBackGround, partyCover: G.roomImageAudCtrl.url ?? '' });
    this.initial = { ...this.data };
  }
  /** Whether leaving would lose something. */
  get isEdited(): boolean {
    if (!this.initial) return false;
    return this.hasOtherName || this.data.partyCover !== this.initial.partyCover || this.hasOtherGround;
  }
  private get hasOtherName(): boolean {
    return (this.data.partyName ?? '') !== (this.initial?.partyName ?? '');
  }
  private get hasOtherGround(): boolean {
    return String(this.data.partyBackGround?.id) !== String(this.initial?.partyBackGround?.id);
  }

  private get type() {
    return runningGame.typeOf(this.data.partyType || TALKING);
  }
  /** Games show their own background instead of the party's. */
  get hasGameBackground(): boolean {
    return !!this.type?.webGameUiLocation;
  }
  get cover(): string | undefined {
    return G.roomImageAudCtrl.newUrl || this.chosenCover || this.type?.cover || G.accCtrl.data.headImage;
  }
  /** The room's cover may change while its settings are open, when a new one has passed the review. */
  private get chosenCover(): string | undefined {
    return this.data.partyCover || this.room?.cover;
  }
  changeCover(side: number): void {
    if (G.roomImageAudCtrl.newUrl) return void ke.MSG.show(CFG_ID.c_msgCode.AUDIT_MEDIA);
    G.ImagePickerUtil.openCropPickerWithoutGif(side, (_error, [picture] = []) => {
      if (!picture || tellIfTooLarge(picture)) return;
      G.ImagePickerUtil.uploadImage(picture, G.UPLOAD.ENUM_SCENE.Party_Image, { loading: true }).then(
        (partyCover) => this.destroyed || this.setData({ partyCover }),
        showUploadFailure,
      );
    });
  }

  isChosen({ id }: RoomBgInfoCtrl): boolean {
    return isSame(this.data.partyBackGround?.id, id);
  }
  /** Selects or deselects a background; one that isn't free has to be bought first. */
  choose(background: RoomBgInfoCtrl): void {
    if (!isUsable(background)) return this.buy(background);
    this.setData({ partyBackGround: { id: this.isChosen(background) ? null : background.id } });
  }
  /** Buys a background, or extends it. */
  buy(background: RoomBgInfoCtrl): void {
    const { id, price = 0, specification } = background;
    ke.MSG.show(PARTY_BG_PURCHASE_CONFIRM, offerOf(background), () => {
      if (!G.canPay({ type: currencyOf(background, CURRENCY.diamond), money: price }, BACKGROUNDS)) return;
      const good = { roomId: null, specification, num: 1, id };
      // Otherwise users who see nothing happen on a slow line would buy it again.
      ke.waitFor(
        (...answered) => G.roomBgInfoMgr.buyBg(good, ...answered),
        () => ke.MSG.show(G.LANG.party_newcomer_popup_pay_done),
      );
    });
  }
  /** When the selected background has expired, the room's own or the default one is selected. */
  replaceEnded({ id }: RoomBgInfoCtrl): void {
    const own = this.room?.bg;
    const bg = own && !isSame(own, id) ? own : DEFAULT_BACKGROUND;
    this.setData({ partyBackGround: { id: bg } });
    void partyMgr.keepSettings({ bg });
  }

  /** Changes the open room. Meanwhile the button can't be pressed again, which would also close the party's page. */
  private change(settings: Parameters<RoomDetailCtrl['updateRoomSet']>[0], changed: () => void): void {
    ke.waitFor<void>((...answered) => this.room?.updateRoomSet(settings, ...answered), changed);
  }
  /** Changes only the background of the open room. */
  saveBackground(done: () => void): void {
    const bg = this.data.partyBackGround?.id || DEFAULT_BACKGROUND;
    this.change({ bg }, () => {
      void partyMgr.keepSettings({ bg });
      done();
    });
  }
  save(): void {
    const { room } = this;
    if (!room) return void (partiesAreClosed() || partyMgr.createRoom(this));
    // What the user leaves as it is may have been changed on their other phone.
    const name = (this.hasOtherName ? this.data.partyName : room.name) ?? '';
    const cover = this.chosenCover;
    if (!name.trim()) return void ke.MSG.show(G.LANG.party_name_fill_in);
    const bg = (this.hasOtherGround ? this.data.partyBackGround?.id : room.bg) || DEFAULT_BACKGROUND;
    this.change({ roomName: name, cover, bg }, () => {
      void partyMgr.keepSettings({ name, cover, bg });
      G.roomImageAudCtrl.refresh();
      // If the user has already left the page, going back would leave the party.
      if (!this.destroyed) G.moduleMgr.goBack();
    });
  }
}
