import { LIMITS } from '../../../data/config/limits';
import { G, ke } from '../../../framework';
import { ImagePickerUtil } from '../ImagePickerUtil';
import { UploadingPictures } from '../uploads/UploadingPictures';
import type { ReportTarget } from './subject';

export const { longest: LONGEST_TEXT, pictures: MOST_PICTURES } = LIMITS.report;

interface Answers {
  [field: string]: unknown;
  reason?: number;
  text: string;
}

/** The state of a report. It can only be sent completely: a failed picture has to be retried or removed first. */
export class ReportForm {
  readonly state = new ke.Emitter<Answers>();
  readonly pictures = new UploadingPictures((file) =>
    ImagePickerUtil.uploadImage(file, G.UPLOAD.ENUM_SCENE.Dynamic_Image),
  );
  private phase: 'open' | 'sending' | 'closed' = 'open';
  private hideLoading = (): void => {};

  constructor(private readonly target: ReportTarget) {
    this.state.setData({ text: '' });
  }
  close(): void {
    this.phase = 'closed';
    this.state.destroy();
    this.pictures.state.destroy();
  }

  /** Reports about guests of a room need a picture as evidence. */
  get needsPicture(): boolean {
    return this.target.reportSource === 'voice_room_user';
  }
  get isComplete(): boolean {
    const { reason, text } = this.state.data;
    return reason !== undefined && !!text && (!this.needsPicture || this.pictures.stored.length > 0);
  }

  get hasInput(): boolean {
    return !!this.state.data.text || this.pictures.list.length > 0;
  }

  readonly write = (text: string): void => void this.state.setData({ text: text.trim() });

  readonly addPictures = (): void => {
    if (G.bizInfoCtrl.data.isRecording === 1) return void ke.MSG.show(G.LANG.recording);
    const imageCount = MOST_PICTURES - this.pictures.list.length;
    ImagePickerUtil.openPicker({ imageCount, isCrop: false, isCamera: true }, (error, files) => {
      if (!error && files?.length && this.phase !== 'closed') this.pictures.add(files.slice(0, imageCount));
    });
  };

  /** Resolves with true when the report was sent. After an error the input stays. */
  async send(): Promise<boolean> {
    if (this.phase === 'closed') return false;
    this.hideLoading();
    this.hideLoading = ke.showOptionalLoading();
    // Whoever has gone back from the wait, and presses again, sees that it goes on.
    if (this.phase === 'sending') return false;
    this.phase = 'sending';
    try {
      await this.pictures.settled();
      if (this.pictures.hasFailed) ke.MSG.show(G.LANG.upload_fail);
      if (this.pictures.hasFailed || !this.isComplete) return false;
      const { reason: reportType, text: desc } = this.state.data;
      await G.APIClient.report({ ...this.target, reportType, pics: this.pictures.stored, desc });
      return this.isOpen;
    } catch {
      // The user has already been told the reason.
      return false;
    } finally {
      this.hideLoading();
      if (this.isOpen) this.phase = 'open';
    }
  }
  private get isOpen(): boolean {
    return this.phase !== 'closed';
  }
}
