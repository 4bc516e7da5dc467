import type { ConfigRow } from '../../../data';
import { G, ke } from '../../../framework';
import { canPayDiamonds } from '../../../ui/community/diamonds';
import { CardStatus } from '../CardWall';

type Offer = ConfigRow<'c_expand_pay'>;
/** Users who already have a highlight buy either more time or a better position; the first purchase includes both. */
export type Page = 'first' | 'time' | 'bid';

interface Choice {
  page: Page;
  /** The selected duration; 0 for none. */
  timeType: number;
  /** In diamonds. */
  bid: number;
  /** Whether the user has entered a custom bid. */
  isOwnBid: boolean;
  /** The expected position of the card; undefined if unknown. */
  place: number | undefined;
}

const TIME = 1;
const BID = 2;
const ASK_MS = 300;
const PLACE = '11';
export const REVIEWED = 'ON_REVIEWED';

/** The state of buying a highlight for the user's card. */
export class Exposure extends ke.Emitter<Choice> {
  static override __className = 'G.Exposure';
  private asking?: ke.Timer;
  private ending?: ke.Timer;
  private stopHearing!: () => void;

  override ctor_b(): void {
    super.ctor_b();
    this.setData({ bid: 0, isOwnBid: false });
    this.begin();
    const left = Number(this.light?.endTime ?? 0) - ke.DATE.now();
    if (left > 0) this.ending = ke.setTimeout(() => this.refresh(), left);
    const refresh = () => this.refresh();
    // The answer to a purchase may have been lost with the connection.
    this.stopHearing = ke.hear({ Emit_Refresh_Expand_Status: refresh, WS_RECOONTED: refresh });
  }
  override dtor_b(): void {
    ke.clearTimeout(this.asking);
    ke.clearTimeout(this.ending);
    this.stopHearing();
    super.dtor_b();
  }
  private begin(): void {
    const [page, timeType]: [Page, number] = this.light
      ? ['time', 0]
      : ['first', Number(this.offers(TIME)[0]?.id ?? 0)];
    this.choose({ page, timeType });
  }

  /** The card's review or highlight is over, so its text and highlight may have changed. */
  private refresh(): void {
    const tell = () => {
      if (this.destroyed) return;
      const hadLight = this.data.page !== 'first';
      if (hadLight !== !!this.light) this.begin();
      this.emit(REVIEWED);
    };
    const askForLight = () => G.expandCardLightMgr.myExpandCardLight(tell, ke.quietly);
    G.expandWallMgr1.findMyExpandCard({}, askForLight, ke.quietly);
  }

  /** The card's current highlight. */
  get light() {
    return G.expandCardLightMgr.getMyExpandCardLight()?.data;
  }
  get card() {
    return this.light ?? G.expandWallMgr1.getMyExpandCard()?.data;
  }
  private offers(kind: number): Offer[] {
    return G.expandCardLightCtrl.getRechargeInfo().filter(({ gear_Type }) => gear_Type === kind);
  }
  get times(): Offer[] {
    return this.offers(TIME);
  }
  get bids(): Offer[] {
    return this.offers(BID);
  }
  /** A running highlight can only be extended. */
  isOpen({ id }: Offer): boolean {
    return !this.light || Number(id) > Number(this.light.timeType ?? 0);
  }
  /** The discounted price of a duration for first-time buyers. */
  firstOffer({ first_Offer = 0 }: Offer): number | undefined {
    return !G.dataInfoCtrl.data.hadExpandCardFirstPay && first_Offer > 0 ? first_Offer : undefined;
  }

  private get time(): Offer | undefined {
    return this.times.find(({ id }) => Number(id) === this.data.timeType);
  }
  get hours(): number {
    return Math.round((this.time?.duration ?? 0) / 60);
  }
  /** The price without discount, which also decides the card's design. */
  private get price(): number {
    const { page, bid = 0 } = this.data;
    return (page === 'bid' ? 0 : (this.time?.diamond ?? 0)) + (page === 'time' ? 0 : bid);
  }
  /** The price to pay. */
  get total(): number {
    const { time } = this;
    const isCheaper = this.data.page !== 'bid' && time;
    return this.price - (isCheaper ? time.diamond - (this.firstOffer(time) ?? time.diamond) : 0);
  }
  /** The total value of the card's highlight. */
  get worth(): number {
    return this.price + (this.light?.totalPrice ?? 0);
  }

  turnTo(page: Page): void {
    this.choose({ page });
  }
  chooseTime({ id }: Offer): void {
    const timeType = Number(id);
    this.choose({ timeType: this.light && this.data.timeType === timeType ? 0 : timeType });
  }
  chooseBid({ diamond }: Offer): void {
    const isChosen = !this.data.isOwnBid && this.data.bid === diamond;
    this.choose({ bid: isChosen ? 0 : diamond, isOwnBid: false });
  }
  /** Sets a custom bid, limited to the maximum. */
  chooseOwnBid(bid: number): void {
    this.choose({ bid, isOwnBid: bid > 0 });
  }
  private choose(choice: Partial<Choice>): void {
    this.setData({ ...choice, place: undefined });
    this.ask();
  }

  private get cardId() {
    return this.light?.cardId ?? G.expandWallMgr1.getMyExpandCard()?.data.id;
  }
  private ask(): void {
    ke.clearTimeout(this.asking);
    const asking = ke.setTimeout(() => {
      const take = () => {
        // The user may have chosen something else meanwhile.
        if (asking === this.asking) this.setData({ place: Number(G.dataInfoCtrl.data.predictSort) || undefined });
      };
      const { page, timeType, bid: addPrice } = this.data;
      const { totalPrice } = this.light ?? {};
      const question = {
        cardId: this.cardId,
        ...(totalPrice && { totalPrice }),
        ...(page !== 'bid' && timeType && { timeType }),
        ...(page !== 'time' && { addPrice }),
      };
      G.expandCardLightCtrl.predictCount(question, take, ke.quietly);
    }, ASK_MS);
    this.asking = asking;
  }

  buy(done: () => void): void {
    const { LANG } = G;
    const status = this.card?.status;
    if (status === CardStatus.deleted) return;
    if (this.light && status === CardStatus.inReview) return void ke.MSG.show(LANG.expand_buy_toast4);
    if (status === CardStatus.refused) return void ke.MSG.show(LANG.expand_buy_toast3);
    if (!canPayDiamonds({ diamonds: this.total, place: PLACE, isTold: true })) return;
    if (!G.NetInfoUtil.state.isConnected) return void ke.MSG.show(LANG.net_weak_retry_1);
    const bought = () => {
      ke.MSG.show(LANG.party_newcomer_popup_pay_done);
      done();
    };
    // What was offered may have changed by a purchase on another phone.
    const failed = () => this.refresh();
    const { page, timeType, bid } = this.data;
    const order = { addPrice: page === 'time' ? null : bid, timeType: page === 'bid' ? null : timeType || undefined };
    const purchase = { cardId: this.cardId, ...order, price: this.total };
    ke.waitFor((...answered) => G.expandCardLightMgr.addExpandCardLight(purchase, ...answered), bought, failed);
  }
}

export interface ExposureProps {
  exposure: Exposure;
}
