import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { appStores } from '../../../model/shared/appStores';
import { audioFocus, type Sound } from '../../../ui/media/audioFocus';
import { isOffline, tellUnplayable } from '../../../ui/media/unplayable';
import type { PostVoice } from '../post';

export interface CurrentVoice extends PostVoice {
  postId?: Id;
  isLike?: number;
  /** "CHAT" if it was started in a conversation: then no other voice follows. */
  entrance?: string;
}
type Phase = 'loading' | 'playing' | 'paused';
interface PlayerData {
  voice: CurrentVoice | null;
  phase: Phase;
  /** In seconds. */
  time: number;
  length: number;
  /** A party is in front. */
  isHidden: boolean;
}

const isSame = (one: CurrentVoice | null | undefined, other: CurrentVoice | null | undefined): boolean =>
  one?.voiceUrl === other?.voiceUrl && String(one?.postId) === String(other?.postId);

/** After this many failures in a row, the player stops. */
const MOST_MISSES = 3;

/** The app's only player for voice posts, which continues with recommended ones. */
export class VoicePlayer extends ke.Emitter<PlayerData> {
  static override __className = 'G.VoicePlayer';
  private queue!: readonly CurrentVoice[];
  /** By another sound, after which it continues by itself. */
  private isInterrupted?: boolean;
  private misses!: number;
  /** Whether the user has chosen this voice, and it hasn't been heard yet. */
  private isAwaited?: boolean;
  private sound!: Sound;
  /** The post whose page was in front last. */
  openPost?: Id;

  override ctor_b(): void {
    super.ctor_b();
    this.queue = [];
    this.misses = 0;
    this.sound = {
      pause: () => this.interrupt(),
      goOn: () => this.isInterrupted && this.resume(),
    };
    this.setData({ voice: null, phase: 'paused', time: 0, length: 0, isHidden: false });
  }

  /** Subscribes to the app's events. */
  connect(): void {
    const { state } = appStores.voice;
    state.on(ke.Emitter.ON_DATA, () => this.take(state.data.playData.curVoice));
    ke.hear({
      VOICE_PLAY: () => this.data.phase === 'paused' && this.resume(),
      VOICE_PAUSE: this.pause,
      SHOW_LISTENER: ({ show }) => this.show(show),
      CLOSE_VOICE_PANE: () => this.close(),
    });
  }

  isOn(voice: CurrentVoice): boolean {
    return !!this.data.voice && isSame(this.data.voice, voice);
  }

  /** Handles a press on a voice post. */
  toggle(voice: CurrentVoice): void {
    if (!this.isOn(voice)) this.start(voice);
    else if (this.data.phase === 'paused') this.resume();
    else this.pause();
  }
  readonly start = (voice: CurrentVoice): void => appStores.voice.actions.setCurVoice({ ...voice });
  close(): void {
    appStores.voice.actions.setCurVoice(null);
  }

  /** The app's current voice has changed. */
  private take(voice: CurrentVoice | null): void {
    if (isSame(voice, this.data.voice)) return;
    G.bizInfoCtrl.setData({ isFloatVoiceTag: !!voice, playProgress: 0 });
    this.setData({ voice, time: 0, length: Number(voice?.timeLength ?? 0), isHidden: false });
    this.isAwaited = !!voice;
    this.enter(voice ? 'loading' : 'paused');
    if (!voice) {
      this.queue = [];
      return;
    }
    const { postId = '', timeLength: duration } = voice;
    G.APIClient.voiceRecord(postId).then(
      () => G.biCommunity.event('post_play_voice', { post_id: postId, duration }),
      ke.quietly,
    );
  }

  private enter(phase: Phase): void {
    this.isInterrupted = false;
    if (phase === 'paused') audioFocus.leave(this.sound);
    else audioFocus.take(this.sound);
    const isHeard = phase === 'playing';
    this.setData({ phase });
    G.bizInfoCtrl.setData({ voicePauseStatus: phase === 'paused' ? 1 : 0 });
    if (isHeard) ke.send('VOICE_SIGN_PLAY', false);
    ke.send(isHeard ? 'VOICE_PLAY_EVENT' : 'VOICE_PAUSE_EVENT');
  }

  resume(): void {
    if (!this.data.voice) return;
    this.setData({ isHidden: false });
    this.enter('playing');
  }
  readonly pause = (): void => {
    this.isInterrupted = false;
    audioFocus.leave(this.sound);
    if (this.data.voice && this.data.phase !== 'paused') this.enter('paused');
  };
  private interrupt(): void {
    // It may be between two voices.
    if (this.data.phase === 'paused') return;
    this.enter('paused');
    this.isInterrupted = true;
  }
  /** Hiding the player pauses it; when it is shown again, the user has to resume. */
  private show(isShown: boolean): void {
    this.pause();
    this.setData({ isHidden: !isShown });
  }

  readonly loaded = (): void => {
    this.misses = 0;
    this.isAwaited = false;
    if (this.data.phase === 'loading') this.enter('playing');
  };
  readonly follow = ({ currentTime: time, duration }: { currentTime: number; duration: number }): void => {
    // iPhones report the end once more after the player was sent back to the start.
    if (this.data.phase === 'paused') return;
    const length = Number.isFinite(duration) && duration > 0 ? duration : (this.data.length ?? 0);
    this.setData({ time, length });
    G.bizInfoCtrl.setData({ playProgress: length ? Math.min(1, time / length) : 0 });
  };
  /** Skips a voice that can't be played, unless the user has chosen it. */
  readonly failed = (): void => {
    // Browsers load it also while it waits for another sound, and will tell again.
    if (this.data.phase === 'paused') return;
    const { isAwaited } = this;
    const isLost = isOffline();
    if (!isLost && !isAwaited && ++this.misses < MOST_MISSES) return this.ended();
    this.misses = 0;
    // With the connection back, another press plays it.
    if (isLost) this.pause();
    else this.close();
    if (isAwaited) tellUnplayable();
    else ke.MSG.show(G.LANG.net_weak_retry);
  };
  readonly ended = (canFollow = true): void => {
    if (this.data.voice?.entrance === 'CHAT') return this.close();
    this.rewind();
    if (canFollow) void this.next();
  };
  readonly rewind = (): void => {
    if (!this.data.voice) return;
    this.setData({ time: 0 });
    this.enter('paused');
  };

  /** Plays the next recommended voice; without a connection the current one stays as it is. */
  async next(): Promise<void> {
    const { voice: before } = this.data;
    const { isFront: wasFront } = audioFocus;
    audioFocus.take(this.sound);
    const others = (voices: readonly CurrentVoice[]) => voices.filter((voice) => !isSame(voice, before));
    // The user may have chosen one of them by themselves.
    this.queue = others(this.queue);
    if (!this.queue.length) {
      const voices = await G.APIClient.voiceList({}).catch(() => undefined);
      if (!voices) {
        if (this.data.phase === 'paused') audioFocus.leave(this.sound);
        return;
      }
      this.queue = others(voices);
    }
    // Meanwhile something else was started, or the player was paused or closed.
    if (before !== this.data.voice || !audioFocus.has(this.sound)) return;
    // The phone has held the answer back until the user returned, who expects no voice then.
    if (!wasFront && audioFocus.isFront) return this.rewind();
    const [voice, ...rest] = this.queue;
    if (voice) {
      this.queue = rest;
      this.start(voice);
      this.isAwaited = false;
      return;
    }
    ke.MSG.show(G.LANG.no_more_recommend);
    this.rewind();
  }
}

export const voicePlayer = new VoicePlayer();
