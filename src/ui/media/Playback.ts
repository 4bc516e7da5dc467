import type { RefObject } from 'react';
import { Platform } from 'react-native';
import type { ReactVideoEvents, VideoRef } from 'react-native-video';
import { ke } from '../../framework';
import { audioFocus } from './audioFocus';

/** Until then a player that has stopped may have failed, or the focus may come back after a phone call. */
const DOUBT_MS = 500;

type State =
  /** Heard whenever its page wants it. */
  | 'ready'
  /** The system has stopped it: for its page, or for a phone call, an alarm or another app. */
  | 'silenced'
  /** Only the user starts it again, as after an iPhone's phone call or without headphones. */
  | 'halted'
  /** It has come to its end, or failed. */
  | 'over';

interface PlaybackData {
  state: State;
  /** Each one needs a new player of the system. */
  attempt: number;
}

/** Why a phone's player is silent, or that it isn't. */
export class Playback extends ke.Emitter<PlaybackData> {
  static override __className = 'G.Playback';
  /** Whether its page plays it. */
  isWanted?: boolean;
  /** Another page or app is in front. */
  isBehind?: boolean;
  /** It stays silent until the user starts it again. */
  onHalt?: () => void;
  /** The system's player doesn't recover from a failure, as without a connection. */
  private isBroken?: boolean;
  private doubt?: ke.Timer;

  constructor(private readonly player: RefObject<VideoRef | null>) {
    super();
    this.setData({ state: 'ready', attempt: 0 });
  }

  private is(...states: readonly State[]): boolean {
    return states.some((state) => state === this.data.state);
  }
  private get isAllowed(): boolean {
    return !!this.isWanted && !this.isBehind;
  }
  private enter(state: State): void {
    this.setData({ state });
  }
  private run(isOn: boolean): void {
    if (isOn) this.player.current?.resume();
    else this.player.current?.pause();
  }

  /** Its page plays it and is in front. */
  start(): void {
    const { attempt = 0 } = this.data;
    if (this.isBroken) this.setData({ attempt: attempt + 1 });
    this.isBroken = false;
    if (this.is('halted', 'over')) this.enter('ready');
  }
  seek(time: number): void {
    if (this.is('over')) this.enter('ready');
    this.player.current?.seek(time);
  }
  end(): void {
    if (!this.is('halted')) this.enter('over');
  }
  fail(): void {
    this.isBroken = true;
    this.end();
  }

  /** An iPhone pauses its players whenever something covers the app, and only the app can start them again. */
  readonly cover = (isBehind: boolean): void => {
    this.isBehind = isBehind;
    if (this.isWanted && !this.is('halted')) this.run(!isBehind);
  };
  /** Also while another app is in front, or it would go on aloud afterwards. */
  readonly halt = (): void => {
    audioFocus.forget();
    if (!this.isWanted || this.is('halted')) return;
    this.run(false);
    this.enter('halted');
    this.onHalt?.();
  };

  /** An iPhone only stops the player for a phone call or an alarm, and never says why. */
  readonly follow: ReactVideoEvents['onPlaybackStateChanged'] = ({ isPlaying, isSeeking }) => {
    if (isPlaying && this.is('silenced')) this.enter('ready');
    // Android's players also stop while they load, and all of them until they have found another place.
    if (isPlaying || isSeeking || Platform.OS === 'android' || !this.is('ready')) return;
    this.enter('silenced');
    this.judgeSoon();
  };
  judgeSoon(): void {
    ke.clearTimeout(this.doubt);
    this.doubt = ke.setTimeout(() => {
      if (this.isAllowed && this.is('silenced')) this.halt();
    }, DOUBT_MS);
  }
  /** Android says when a phone call is over. It draws nothing new in the background: only commands reach a player there. */
  readonly followFocus: ReactVideoEvents['onAudioFocusChanged'] = ({ hasAudioFocus }) => {
    if (!this.isAllowed || !this.is(hasAudioFocus ? 'silenced' : 'ready')) return;
    this.enter(hasAudioFocus ? 'ready' : 'silenced');
    this.run(hasAudioFocus);
  };

  override dtor_b(): void {
    super.dtor_b();
    ke.clearTimeout(this.doubt);
  }
}
