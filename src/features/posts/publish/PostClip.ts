import { G } from '../../../framework';
import { SoundNote } from '../../../ui';

/** The voice of a post in the making; it waits in the app's shared state until the post is out. */
export class PostClip extends SoundNote {
  static override __className = 'G.PostClip';
  protected get file(): string {
    return 'documents/post_audio.aac';
  }
  get mostSeconds(): number {
    return 300;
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
