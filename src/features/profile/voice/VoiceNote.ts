import { LIMITS } from '../../../data/config/limits';
import { G, ke } from '../../../framework';
import { SoundNote, type SoundPhase } from '../../../ui';

export type Phase = SoundPhase;

const FILE = 'documents/audio.m4a';

/** The recording of a voice introduction, which is uploaded when the user saves it. */
export class VoiceNote extends SoundNote {
  static override __className = 'G.VoiceNote';
  /** Whether there are unsaved changes. */
  isEdited!: boolean;

  override ctor_b(): void {
    super.ctor_b();
    this.isEdited = false;
  }
  protected get file(): string {
    return FILE;
  }
  get mostSeconds(): number {
    return LIMITS.recording.own;
  }
  protected override changed(): void {
    this.isEdited = true;
  }

  /** Sets the recording that is stored on the server. */
  hold({ voiceUrl, timeLength = 0 }: { voiceUrl?: string; timeLength?: number } = {}): void {
    if (voiceUrl && timeLength) this.keep(timeLength, `${ke.PROJ.fileHost}/${voiceUrl}`);
  }

  /** Resolves when the change was saved; at once without a change. */
  async save(): Promise<void> {
    if (!this.isEdited) return;
    const { length: timeLength = 0 } = this.data;
    const voiceSign = timeLength ? { voiceUrl: await this.upload(), timeLength, voiceImg: '' } : { voiceUrl: null };
    await new Promise<void>((done, failed) => {
      G.accCtrl.updateUserInfo({ voiceSign }, () => done(), failed);
    });
    this.isEdited = false;
  }
  private async upload(): Promise<string> {
    const record = { fileName: 'audio.m4a', modelType: 'post_video_model' } as const;
    const { key } = await G.APIClient.uploadFile(record, FILE, G.UPLOAD.ENUM_SCENE.PersonalHomePage_Voice);
    return key;
  }
}
