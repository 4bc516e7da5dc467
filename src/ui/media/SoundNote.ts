import { SECOND_MS } from '../../data/durations';
import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import { mayRecord } from '../device/permissions';
import { askForMicrophone } from './askForMicrophone';
import { audioFocus, type Sound } from './audioFocus';
import { recordSound } from './recording';

const LEAST_S = 2;
/** The recorder reports several times a second. On iPhones a phone call ends it without a word. */
const SILENCE_S = 2;
const { GAME_CHAT_PROHIBIT, UNABLE_RECORD_DURATION_PARTY, UNABLE_PLAY_DURATION_PARTY } = CFG_ID.c_msgCode;

export type SoundPhase = 'idle' | 'recording' | 'held' | 'playing';

interface NoteData {
  phase: SoundPhase;
  /** Counts up while recording, down while playing. */
  seconds: number;
  /** The length of the recording. */
  length: number;
  /** The address of the recording. */
  source?: string;
}

/** A voice recording: records, plays, discards or keeps it. Each subclass has its own file. */
export abstract class SoundNote extends ke.Emitter<NoteData> {
  protected abstract readonly file: string;
  abstract readonly mostSeconds: number;
  /** Called when the user has recorded or discarded something. */
  protected changed?(): void;
  private endRecording?: () => Promise<void>;
  /** The user has stopped before the recorder was ready. */
  private isOver?: boolean;
  /** Counts down while playing; while recording it ends that if no news comes. */
  private clock?: ke.Timer;
  private stopHearing?: () => void;
  private sound!: Sound;

  override ctor_b(): void {
    super.ctor_b();
    this.setData({ phase: 'idle', seconds: 0, length: 0 });
    this.sound = { pause: () => (this.isRecording ? void this.finish() : this.stopPlaying()) };
    // Behind another page or app nobody would see that the microphone is on.
    const stop = () => this.isRecording && void this.finish();
    this.onEmitter(G.moduleMgr, 'FRONT_CHANGED', stop);
    this.stopHearing = ke.hear({
      APP_STATE_CHANGED: ({ status }) => status === 'background' && stop(),
      show_mini_container: ({ show }) => show && stop(),
    });
  }

  get isRecording(): boolean {
    return this.data.phase === 'recording';
  }

  /** Loads an existing file. */
  protected async open(path: string, length: number): Promise<void> {
    const source = await ke.host().files.url(path);
    if (!this.destroyed && this.data.phase === 'idle') this.keep(length, source);
  }
  /** Sets an earlier recording. */
  protected keep(length: number, source: string): void {
    this.setData({ phase: 'held', seconds: length, length, source });
  }

  /** Handles a press on the main button, depending on the phase. */
  readonly press = (): void => {
    const { phase } = this.data;
    if (phase === 'recording') return void this.finish();
    if (phase === 'playing') return this.stopPlaying();
    // The players of a game that was put away would hear it.
    if (G.isMiniAppOpen) return void ke.MSG.show(GAME_CHAT_PROHIBIT);
    // The whole party would hear it.
    if (G.roomDetailMgr.getCurRoomCtrl()) {
      return void ke.MSG.show(phase === 'held' ? UNABLE_PLAY_DURATION_PARTY : UNABLE_RECORD_DURATION_PARTY);
    }
    if (phase === 'held') return this.play();
    void mayRecord().then((isAllowed) => (isAllowed ? this.record() : askForMicrophone()));
  };

  async record(): Promise<void> {
    // A second permission answer must not start a second recording.
    if (this.data.phase !== 'idle') return;
    ke.send('VOICE_PAUSE');
    audioFocus.take(this.sound);
    this.isOver = false;
    this.setData({ phase: 'recording', seconds: 0 });
    let silence = 0;
    try {
      const end = await recordSound(this.file, (seconds) => {
        if (!this.isRecording) return;
        silence = 0;
        this.setData({ seconds: Math.min(seconds, this.mostSeconds) });
        if (seconds >= this.mostSeconds) void this.finish();
      });
      // The page was closed before the microphone was ready.
      if (this.destroyed) return void end();
      this.endRecording = end;
      if (this.isOver) return void this.finish();
      this.clock = ke.setInterval(() => ++silence > SILENCE_S && void this.finish(), SECOND_MS);
    } catch (error) {
      G.log.warn('The recording did not start', error);
      if (!this.destroyed) this.fail();
    }
  }
  private fail(): void {
    audioFocus.leave(this.sound);
    this.setData({ phase: 'idle', seconds: 0 });
    ke.MSG.show(G.LANG.abnormal_recording);
  }

  private async finish(): Promise<void> {
    const { endRecording: end } = this;
    this.endRecording = undefined;
    ke.clearInterval(this.clock);
    if (!end) {
      this.isOver = true;
      return;
    }
    const length = this.data.seconds ?? 0;
    try {
      await end();
    } catch (error) {
      G.log.warn('The recording was not kept', error);
      // Android reports an error for a recording that has hardly begun.
      if (length >= LEAST_S) return this.fail();
    }
    // Its page has closed: the recording must not get into the next post.
    if (this.destroyed) return;
    audioFocus.leave(this.sound);
    if (length < LEAST_S) {
      this.setData({ phase: 'idle', seconds: 0 });
      return void ke.MSG.show(G.LANG.record_too_short_tips);
    }
    this.keep(length, await ke.host().files.url(this.file));
    this.changed?.();
  }

  /** A timer ends the playback, not the player, so that it also ends if the recording fails to load. */
  play(): void {
    audioFocus.take(this.sound);
    this.setData({ phase: 'playing' });
    this.clock = ke.setInterval(() => {
      const { seconds = 0 } = this.data;
      if (seconds > 0) this.setData({ seconds: seconds - 1 });
      else this.stopPlaying();
    }, SECOND_MS);
  }
  readonly stopPlaying = (): void => {
    ke.clearInterval(this.clock);
    audioFocus.leave(this.sound);
    this.setData({ phase: 'held', seconds: this.data.length });
  };

  readonly remove = (): void => {
    if (this.data.phase === 'playing') this.stopPlaying();
    this.setData({ phase: 'idle', seconds: 0, length: 0, source: undefined });
    this.changed?.();
  };

  override dtor_b(): void {
    super.dtor_b();
    ke.clearInterval(this.clock);
    this.stopHearing?.();
    void this.endRecording?.().catch(() => {});
    audioFocus.leave(this.sound);
  }
}
