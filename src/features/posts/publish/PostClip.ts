import { LIMITS } from '../../../data/config/limits';
import { G, ke } from '../../../framework';
import { SoundNote } from '../../../ui';
import { RECORDINGS } from './leftFiles';
import type { VoiceClip } from './request';

/** The voice recording of a new post. */
export class PostClip extends SoundNote {
  static override __className = 'G.PostClip';
  protected file!: string;
  /** What the post gets: a finished recording. */
  voice?: VoiceClip;

  override ctor_b(): void {
    super.ctor_b();
    // Not by the editor, which may be behind another page when the recording ends.
    this.on('phase', (phase) => G.bizInfoCtrl.setData({ isRecording: Number(phase === 'recording') }));
  }

  get mostSeconds(): number {
    return LIMITS.recording.post;
  }
  /**
   * Each recording has its own file, as the previous one may still be uploading. Clearing the cache leaves those in
   * folders.
   */
  override record(): Promise<void> {
    if (!this.isRecording) this.file = `${RECORDINGS}/${ke.DATE.now()}.m4a`;
    return super.record();
  }
  /** Restores an earlier recording. */
  resume(voice: VoiceClip): void {
    this.voice = voice;
    void this.open(voice.path, voice.duration);
  }
  protected override changed(): void {
    const { phase, length: duration = 0 } = this.data;
    if (phase === 'held') this.voice = { path: this.file, duration };
    else this.discard();
  }
  discard(): void {
    const { voice } = this;
    this.voice = undefined;
    if (voice) ke.host().files.remove(voice.path).catch(ke.quietly);
  }

  override dtor_b(): void {
    super.dtor_b();
    G.bizInfoCtrl.setData({ isRecording: 0 });
  }
}
