import { G, ke } from '../../framework';

/** Something that the user listens to or records. */
export interface Sound {
  /** Another one begins. Does nothing if this one is paused anyway. */
  pause(): void;
  /** The other one is over. Without it, only the user starts this one again. */
  goOn?(): void;
  /** It is silent while another app is in front. */
  pausesAway?: boolean;
}

/** Another sound may follow at once, as on the next page. */
const HAND_BACK_MS = 500;
const LOUD = 100;

/**
 * Decides what is heard: only the sound that was started last, then the one that it has interrupted. The party waits below
 * all of them, on any page: it is heard while nothing else is, also in the pocket.
 */
class AudioFocus {
  private current?: Sound;
  /** Continues after the current one. */
  private waiting?: Sound;
  private pending?: ke.Timer;
  /** Whether the app is. */
  isFront = true;
  private isOtherPlaying = false;
  private isPartyHeard = true;

  /** Subscribes to the app's events. */
  connect(): void {
    ke.hear({
      APP_STATE_FRONT: (isFront) => {
        this.isFront = isFront;
        this.updateParty();
      },
    });
  }

  has(sound: Sound): boolean {
    return this.current === sound;
  }

  /** Called by whoever begins to play or record. */
  take(sound: Sound): void {
    this.stopWaiting();
    if (this.waiting === sound) this.waiting = undefined;
    const { current: before } = this;
    if (before === sound) return;
    this.current = sound;
    this.updateParty();
    before?.pause();
    if (before?.goOn) this.waiting = before;
  }

  /** Called by whoever has ended or was paused. */
  leave(sound: Sound): void {
    if (this.waiting === sound) this.waiting = undefined;
    if (this.current !== sound) return;
    this.current = undefined;
    this.pending = ke.setTimeout(this.handBack, HAND_BACK_MS);
    // Timers may stand still behind other apps.
    if (!this.isFront) this.updateParty();
  }
  readonly handBack = (): void => {
    this.stopWaiting();
    const { waiting } = this;
    if (!this.current) {
      this.waiting = undefined;
      waiting?.goOn?.();
    }
    this.updateParty();
  };
  private stopWaiting(): void {
    ke.clearTimeout(this.pending);
    this.pending = undefined;
  }

  /** Without headphones, nothing may begin by itself. */
  readonly forget = (): void => {
    this.waiting = undefined;
  };

  /** Code outside this repository plays something, for which only the party is silent. */
  followOther(isPlaying: boolean): void {
    this.isOtherPlaying = isPlaying;
    this.updateParty();
  }

  private updateParty(): void {
    const { current, isFront } = this;
    const isPlaying = current ? isFront || !current.pausesAway : isFront && !!this.pending;
    const isHeard = !isPlaying && !this.isOtherPlaying;
    if (isHeard === this.isPartyHeard) return;
    this.isPartyHeard = isHeard;
    G.VoiceManager?.setAudioPlayoutVolume?.(isHeard ? LOUD : 0);
    G.appMediaStateInfo.isMusicPlaying = !isHeard;
    ke.send('OTHER_SOUND_CHANGED');
  }
}

export const audioFocus = new AudioFocus();
