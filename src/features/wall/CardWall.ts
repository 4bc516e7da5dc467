import type { RecordOf } from '../../data/records';
import { G, ke } from '../../framework';
import type { AccountInfoCtrl } from '../../model';
import { debounce } from '../../model/debounce';
import type { ExpandWallCtrl } from '../../model/social/cards';
import { leaveToPage } from '../../ui/lists/leaveToPage';
import type { CardPress, ExpandEvent } from './events';

export enum CardStatus {
  inReview = 0,
  live = 1,
  refused = 2,
  hidden = 3,
  unpolished = 4,
  exposed = 5,
  deleted = 6,
}
type Card = Pick<RecordOf<'IExpandWallComment'>, 'id' | 'content' | 'imageUrl' | 'accountId' | 'lang'>;
type Light = RecordOf<'IExpandCardLight'>;
export interface Entry {
  owner: AccountInfoCtrl;
  card: Card;
}

export interface LitEntry extends Entry {
  card: Card & Light;
}

/** The user has bought a highlight, or more of it. */
export const BOUGHT = 'ON_BOUGHT';
/** Other cards are about to be shown, or the same from the start. */
export const CHOSEN = 'ON_CHOSEN';

/** Which cards to show: 1 men, 2 women, 3 everybody. */
export type Preference = 1 | 2 | 3;
const EVERYBODY = 3;
/** The names in the statistics. */
const PREFERENCES_IN_STATISTICS = { 1: '男', 2: '女', 3: '全部' } as const;

interface Wall {
  cards: readonly Entry[];
  /** Cards with a paid highlight; undefined until it is known whether there are any. */
  lit: readonly LitEntry[];
  /** Undefined until it is known whether there is one; null if there is none. */
  own: ExpandWallCtrl | null;
  preference: Preference;
  isLoading: boolean;
  hasFailed: boolean;
  /** Why it has. */
  code: number | string;
}

const MORE_MS = 500;
const LIT_MS = 60_000;
const REVIEW_MS = 10_000;
const RETRY_MS = 3000;

/** Adds new cards without duplicates. */
export const merged = (shown: readonly Entry[], more: readonly Entry[]): Entry[] => {
  const known = new Set(shown.map(({ card }) => String(card.id)));
  return [...shown, ...more.filter(({ card }) => !known.has(String(card.id)))];
};

/** The wall on which users look for company, with the user's own card. */
export class CardWall extends ke.Emitter<Wall> {
  static override __className = 'G.CardWall';
  /** What the user has written for a new card but not sent. */
  draft?: Pick<Card, 'content' | 'imageUrl'>;
  private pages!: number;
  /** Counts the requests, so that only the latest answer is shown. */
  private turn!: number;
  private isOpen!: boolean;
  private review?: ke.Timer;
  private loadMore!: { (): void; cancel(): void };
  /** Called when it is known whether the user has a card. */
  private onOwn?: (own: ExpandWallCtrl | null) => void;

  override ctor_b(): void {
    super.ctor_b();
    this.pages = 0;
    this.turn = 0;
    this.isOpen = false;
    const { expandWallLikeType } = G.accCtrl.data;
    const preference = expandWallLikeType === 1 || expandWallLikeType === 2 ? expandWallLikeType : EVERYBODY;
    this.setData({ cards: [], preference, isLoading: true, hasFailed: false });
    this.loadMore = debounce(() => this.load(true), MORE_MS, false);
  }

  get preference(): Preference {
    return this.data.preference ?? EVERYBODY;
  }

  /** Keeps the wall up to date until the returned function is called. */
  open(): () => void {
    this.isOpen = true;
    const count = (press: CardPress): void => {
      const gender_preference = PREFERENCES_IN_STATISTICS[this.preference];
      G.biCommunity.event('expansion_wall_card', { ...press, gender_preference });
    };
    let isPaying = false;
    const pause = (isShown: boolean) => {
      isPaying = isShown;
    };
    const timer = ke.setInterval(() => isPaying || this.loadLit(), LIT_MS);
    const stopHearing = ke.hear({
      Emit_Show_Modal_SuperExposure: pause,
      // A card may be refused after its owner has paid.
      Emit_Refresh_Expand_Status: () => {
        this.loadOwn();
        this.loadLit();
      },
      NETWORK_CHANGE: (isConnected) => isConnected && this.data.hasFailed && this.refresh(),
      EXPAND_EVENT: (kind) => this.react(kind),
      EXPAND_BI_REPORT: count,
    });
    this.refresh();
    return () => {
      this.isOpen = false;
      ke.clearInterval(timer);
      ke.clearTimeout(this.review);
      this.loadMore.cancel();
      this.onOwn = undefined;
      stopHearing();
    };
  }
  private react(kind: ExpandEvent): void {
    const reactions: Readonly<Record<ExpandEvent, () => void>> = {
      SUPERCARDLIST_UPDATE: () => this.loadLit(),
      CARDLIST_UPDATE: () => this.load(),
      CARDWALL_UPDATE: () => this.refresh(),
      LOAD_MORE_CARD: () => this.more(),
      MYCARD_UPDATE: () => {},
    };
    reactions[kind]?.();
  }
  refresh(): void {
    this.load();
    this.loadLit();
    this.loadOwn();
  }

  /** An empty answer is checked by a second request. */
  private load(isMore = false, isRepeat = false): void {
    const { preference: expandWallLikeType, cards = [] } = this.data;
    this.setData({ isLoading: true, hasFailed: false });
    const wall = G.expandWallMgr0;
    const turn = ++this.turn;
    const take = (): void => {
      // The answer to an older request must not be mixed with the next one.
      if (turn !== this.turn) return wall.rmMbMap();
      const found = entries(wall.getMbs(), wall);
      if (!found.length && !isMore && !isRepeat) return this.load(false, true);
      this.setData({ cards: isMore ? merged(cards, found) : found, isLoading: false });
    };
    const fail = (error: ke.NetError) => {
      const code = cards.length ? undefined : leaveToPage(error);
      if (turn === this.turn) this.setData({ isLoading: false, hasFailed: !cards.length, code });
    };
    wall.getExpandWallList({ expandWallLikeType, sex: Number(G.accCtrl.data.sex) }, take, fail);
  }
  more(): void {
    if (!this.data.cards?.length) return;
    this.pages++;
    G.biCommunity.event('expansion_wall_loadmore', { page_num: this.pages });
    this.loadMore();
  }
  loadLit(): void {
    const lit = G.expandCardLightMgr;
    const take = () =>
      this.setData({
        lit: lit.expandCardLightList().flatMap(({ data }) => {
          const owner = lit.getAccountInfoCtrl(data.accountId);
          return owner ? [{ owner, card: { ...data, id: data.cardId } }] : [];
        }),
      });
    lit.receiveList({}, take, (error) => {
      ke.quietly(error);
      if (!this.data.lit) this.setData({ lit: [] });
    });
  }
  /** Loads the user's card, and repeats that while it is being reviewed. */
  loadOwn(): void {
    ke.clearTimeout(this.review);
    const take = (): void => {
      const own = G.expandWallMgr1.getMyExpandCard();
      this.setData({ own: own && own.data.status !== CardStatus.deleted ? own : null });
      if (own?.data.status === CardStatus.inReview) this.loadOwnAfter(REVIEW_MS);
      this.callWithOwn();
    };
    G.expandWallMgr1.findMyExpandCard({}, take, (error) => {
      ke.quietly(error);
      if (this.data.own !== undefined) this.callWithOwn();
      // Without an answer the wall has no buttons.
      else this.loadOwnAfter(RETRY_MS);
    });
  }
  private loadOwnAfter(ms: number): void {
    if (this.isOpen) this.review = ke.setTimeout(() => this.loadOwn(), ms);
  }
  private callWithOwn(): void {
    this.onOwn?.(this.data.own ?? null);
    this.onOwn = undefined;
  }
  /** Calls back with the user's card, as soon as it is known. */
  withOwn(run: (own: ExpandWallCtrl | null) => void): void {
    const { own } = this.data;
    if (own) run(own);
    else {
      ke.waitToSee<ExpandWallCtrl | null>((known) => {
        this.onOwn = known;
      }, run);
    }
    // Its highlight may have ended since, or another phone may have written, changed or deleted it.
    if (own !== undefined) this.loadOwn();
  }

  choose(preference: Preference): void {
    const stored = this.preference;
    const show = (chosen: Preference): void => {
      this.setData({ preference: chosen, cards: [] });
      this.emit(CHOSEN);
      this.load();
    };
    const restore = (): void => {
      if (this.data.preference === preference) show(stored);
    };
    G.userMatchPlayCtrl.saveMatchLikeType({ expandWallLikeType: preference }, undefined, restore);
    show(preference);
  }
  /** Hides, shows, refreshes or deletes the user's card. */
  change(status: CardStatus): void {
    const { own } = this.data;
    const request = { cardId: own?.data.id, status };
    // The server refuses a second press.
    ke.waitFor(
      (...answered) => G.expandWallMgr1.updateExpandStatus(request, ...answered),
      () => this.refresh(),
      // Only the answer may have been lost.
      () => this.loadOwn(),
    );
  }
  publish(card: { content: string; imageUrl: string; isSame?: 1 }, end: (isSent: boolean) => void): void {
    const sent = () => {
      ke.MSG.show(G.LANG.publish_success);
      ke.send('PUBLISH_SUCCESS_EXPANDED');
      G.biCommunity.event('release_card_success');
      this.refresh();
      end(true);
    };
    const failed = () => end(false);
    ke.waitFor((...answered) => G.expandWallMgr1.sendMyExpandList(card, ...answered), sent, failed);
  }
}

interface Owners {
  getAccountInfoCtrl(id: number | string | undefined): AccountInfoCtrl | undefined;
}
/** Cards without a known owner can't be answered and are left out. */
const entries = (cards: readonly ExpandWallCtrl[], owners: Owners): Entry[] =>
  cards.flatMap(({ data: card }) => {
    const owner = owners.getAccountInfoCtrl(card.accountId);
    return owner ? [{ owner, card }] : [];
  });
