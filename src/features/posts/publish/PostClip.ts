import { G } from '../../../framework';
import { SoundNote } from '../../../ui';

/** The voice of a post in the making; it waits in the app's shared state until the post goes out. */
export class PostClip extends SoundNote {
  static override __className = 'G.PostClip';
  protected file!: string;

  get mostSeconds(): number {
    return 300;
  }
  /** Each recording has a file of its own: the last one may still be on its way to the server. */
  override record(): Promise<void> {
    if (!this.isRecording) this.file = `documents/post_audio_${Date.now()}.aac`;
    return super.record();
  }
  /** Goes on with what was recorded before. */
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
}
