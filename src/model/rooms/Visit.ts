import { G, ke } from '../../framework';
import type { RoomDetailCtrl } from './RoomDetailCtrl';
import type { RoomSeatCtrl } from './RoomSeatCtrl';

/** Whether the user is heard from this phone. Without a seat it is closed. */
export type MicrophoneState = 'closed' | 'muted' | 'open';

/** `refused`: this phone doesn't allow the microphone; `nothing`: the app has muted the user, who may not know it. */
type Said = 'speak' | 'mute' | 'refused' | 'nothing';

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
  /** What the user has last said about being heard, with this phone and while it had the voices. */
  said?: Said;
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
  /** Otherwise the next update asks for everything, as servers leave out what they have said before. */
  isUpToDate?: boolean;
  /** The voices could not be brought here from another device of the user, which may be gone by now. */
  missesVoices?: boolean;
  /** Why the visit has ended, one of `EXIT`. */
  end?: number;
  /** An old page may close after the next one has opened. */
  private latestPage?: object;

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
  get said(): Said | undefined {
    return this.data.said;
  }
  /** A game may turn the microphone on while another phone has the voices. */
  set said(said: Said | undefined) {
    if (this.absence !== 'elsewhere') this.setData({ said });
  }
  /** A game that steers the microphones speaks for those who have said nothing here. */
  private get speaks(): boolean {
    const { said, room } = this;
    return said ? said === 'speak' : room.isSteered;
  }
  get microphone(): MicrophoneState {
    const { seat, absence } = this;
    if (!seat) return 'closed';
    const isOn = absence !== 'elsewhere' && this.speaks;
    return isOn && !seat.micDisabled && !seat.micDisabledByOwner ? 'open' : 'muted';
  }
  /** The server takes the user for speaking, who hasn't said so here. */
  get isMisheard(): boolean {
    const { seat, absence } = this;
    return !!seat && !seat.micDisabled && !this.speaks && !absence;
  }

  /** A press has led the user here, or to a seat: if that is open they speak, unless they have said something else. */
  come(): void {
    if (this.isMisheard) this.said ??= 'speak';
  }
  /** Without a press they only listen here: the server learns it at once, and they are told. */
  onlyListen(): void {
    if (this.isMisheard) this.mute('nothing');
  }
  /** The user is heard at once. If that fails they are muted, though the server may have opened the microphone. */
  speak(): void {
    const { seat } = this;
    this.say('speak', 0, () => {
      if (this.seat === seat) this.said = 'mute';
    });
  }
  /** Nobody hears the user from now on. If the server doesn't learn it, the next update shows that (`isMisheard`). */
  mute(said: Said = 'mute'): void {
    this.say(said, 1, (error) => {
      ke.quietly(error);
      this.isUpToDate = false;
    });
  }
  private say(said: Said, status: number, onError: ke.OnError): void {
    const { seat } = this;
    if (!seat) return;
    this.said = said;
    seat.setData({ micDisabled: status });
    this.room.updateMicDisable({ accountId: seat.accountId, status }, undefined, onError);
  }
}
