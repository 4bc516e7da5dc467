import { G, ke } from '../../framework';
import type { RoomDetailCtrl } from './RoomDetailCtrl';
import type { RoomSeatCtrl } from './RoomSeatCtrl';

/**
 * What the user's seat lets the microphone do, on all their devices alike: only the one with the voices is heard. Without a
 * seat it is closed.
 */
export type MicrophoneState = 'closed' | 'muted' | 'open';

/** The last press of the microphone, or what the app has done to it by itself. */
interface Press {
  /** It counts only there. */
  readonly seat: RoomSeatCtrl;
  /** The app has muted the user by itself, and they may not know it. */
  readonly isUnasked?: boolean;
  /** The user is muted, but the server may not know it yet. */
  isUntold?: boolean;
}

/** Where the party's page is. */
export type Page = 'opening' | 'front' | 'covered';

interface State {
  /** Without one the party is put away, and its floating button leads back. */
  page?: Page;
  /**
   * Why this phone is not in the voice chat: another device of the user has taken it over, until the party's page comes to
   * the front here or the user presses the microphone; or it could not be entered, and the next update of the party's state
   * tries again.
   */
  absence?: 'elsewhere' | 'failed';
  /** The user has just taken a seat, and stays muted until it is known whether they will speak there. */
  isHeld?: boolean;
}

/**
 * Everything that is true only from entering a party until leaving it, on any page: where its page is, where the voices
 * are, and whether the microphone is open. These three change independently. `RoomDetailMgr` creates a new one for each
 * party that the user enters, so nothing has to be reset; who comes back to a party that was put away continues its visit.
 */
export class Visit extends ke.Emitter<State> {
  static override __className = 'G.Visit';
  /** Whether this phone has given up the user's last seat itself. */
  hasStoodUp?: boolean;
  /** Why the visit has ended, one of `EXIT`. */
  end?: number;
  /** An old page may close after the next one has opened. */
  private latestPage?: object;
  private lastPress?: Press;

  constructor(readonly room: RoomDetailCtrl) {
    super();
  }

  // The page

  get page(): Page | undefined {
    return this.data.page;
  }
  /** It may already lie below another page. */
  open(): void {
    if (!this.page) this.setData({ page: 'opening' });
  }
  show(page: object): void {
    this.latestPage = page;
    this.setData({ page: 'front' });
  }
  cover(page: object): void {
    if (page === this.latestPage) this.setData({ page: 'covered' });
  }
  putAway(page = this.latestPage): void {
    if (page !== this.latestPage) return;
    this.latestPage = undefined;
    this.setData({ page: undefined });
  }

  // The voices

  get absence(): State['absence'] {
    return this.data.absence;
  }
  get seat(): RoomSeatCtrl | undefined {
    return this.room.getSeatInfoCtr(G.accCtrl.id);
  }
  /** The last one on the user's seat. */
  get press(): Press | undefined {
    return this.lastPress?.seat === this.seat ? this.lastPress : undefined;
  }
  get microphone(): MicrophoneState {
    const { seat } = this;
    if (!seat) return 'closed';
    const isOff = seat.micDisabled || seat.micDisabledByOwner || this.press?.isUntold || this.data.isHeld;
    return isOff ? 'muted' : 'open';
  }

  /** Nobody hears the user from now on. */
  mute(isUnasked = false): void {
    this.muteHere(isUnasked);
    this.tellMute();
  }
  /** The same without telling the server. */
  muteHere(isUnasked = false): void {
    const { seat } = this;
    if (!seat) return;
    this.lastPress = { seat, isUnasked, isUntold: true };
    seat.setData({ micDisabled: 1 });
  }
  /** Tells the server that the user is muted, unless it knows: again whenever it sends the seat as if they spoke. */
  tellMute(): void {
    const { press } = this;
    if (!press?.isUntold) return;
    const { seat, isUnasked } = press;
    const mute = () => seat.setData({ micDisabled: 1 });
    mute();
    const told = () => {
      press.isUntold = false;
      // An older answer may have come in between.
      if (this.press === press) mute();
    };
    // The server may already have let them leave the party.
    const failed = (error: ke.NetError) => isUnasked && ke.quietly(error);
    this.room.updateMicDisable({ accountId: seat.accountId, status: 1 }, told, failed);
  }
  /** The user is heard at once, unless the server refuses. */
  speak(): void {
    const { seat } = this;
    if (!seat) return;
    const { micDisabled } = seat;
    this.lastPress = { seat };
    seat.setData({ micDisabled: 0 });
    this.room.updateMicDisable({ accountId: seat.accountId, status: 0 }, undefined, () =>
      seat.setData({ micDisabled }),
    );
  }
}
