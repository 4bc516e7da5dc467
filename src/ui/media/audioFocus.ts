import { ke } from '../../framework';

/** Something that the user listens to or records. */
export interface Sound {
  /** Another one begins. Does nothing if this one is paused anyway. */
  pause(): void;
  /** The other one is over. Without it, only the user starts this one again. */
  goOn?(): void;
}

const HAND_BACK_MS = 500;

/** Decides what is heard: only the sound that was started last. */
class AudioFocus {
  private current?: Sound;
  /** Continues after the current one. */
  private waiting?: Sound;
  private pending?: ke.Timer;

  has(sound: Sound): boolean {
    return this.current === sound;
  }

  /** Called by whoever begins to play or record. */
  take(sound: Sound): void {
    ke.clearTimeout(this.pending);
    if (this.waiting === sound) this.waiting = undefined;
    const { current: before } = this;
    if (before === sound) return;
    this.current = sound;
    before?.pause();
    if (before?.goOn) this.waiting = before;
  }

  /** Called by whoever has ended or was paused. Another one may follow at once, as on the next page. */
  leave(sound: Sound): void {
    if (this.waiting === sound) this.waiting = undefined;
    if (this.current !== sound) return;
    this.current = undefined;
    this.pending = ke.setTimeout(this.handBack, HAND_BACK_MS);
  }
  readonly handBack = (): void => {
    ke.clearTimeout(this.pending);
    if (this.current) return;
    this.current = this.waiting;
    this.waiting = undefined;
    this.current?.goOn?.();
  };

  /** Without headphones, nothing may begin by itself. */
  readonly forget = (): void => {
    this.waiting = undefined;
  };
}

export const audioFocus = new AudioFocus();
