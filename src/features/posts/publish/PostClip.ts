import { G } from '../../../framework';
import { SoundNote } from '../../../ui';

/** The voice recording of a new post, which is kept in the app's shared state until the post is published. */
export class PostClip extends SoundNote {
  static override __className = 'G.PostClip';
  protected file!: string;

  override ctor_b(): void {
    super.ctor_b();
    // Not by the editor, which may be behind another page when the recording ends.
    this.on('phase', (phase) => G.bizInfoCtrl.setData({ isRecording: Number(phase === 'recording') }));
  }

  get mostSeconds(): number {
    return 300;
  }
  /**
   * Each recording has its own file, as the previous one may still be uploading. Clearing the cache leaves those in
   * folders.
   */
  override record(): Promise<void> {
    if (!this.isRecording) this.file = `documents/post_audio/${Date.now()}.aac`;
    return super.record();
  }
  /** Restores an earlier recording. */
  resume(): void {
    const { path, duration } = (G.appStores.edit.state.data.editData.curAudio ?? {}) as {
      path?: string;
      duration?: number;
    };
    if (path && duration) void this.open(path, duration);
  }
  protected override changed(): void {
    const { phase, length: duration } = this.data;
    const { setAudio, deleteAudio } = G.appStores.edit.actions;
    if (phase === 'held') setAudio({ path: this.file, duration });
    else deleteAudio();
  }

  override dtor_b(): void {
    super.dtor_b();
    G.bizInfoCtrl.setData({ isRecording: 0 });
  }
}
