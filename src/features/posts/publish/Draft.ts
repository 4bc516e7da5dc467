import { G, ke } from '../../../framework';
import type { PickedFile } from '../../media/ImagePickerUtil';

export const MOST_PICTURES = 9;
const UPLOADS_AT_ONCE = 3;

interface DraftData {
  content: string;
  pictures: readonly PickedFile[];
  /** A post on its way takes no changes. */
  phase: 'writing' | 'sending';
}

/** A short post while it is written: its text survives the screen, and a failed sending changes nothing. */
export class Draft extends ke.Emitter<DraftData> {
  static override __className = 'G.PostDraft';
  private paths!: Map<string, string>;

  override ctor_b(): void {
    super.ctor_b();
    this.paths = new Map();
    this.setData({ content: '', pictures: [], phase: 'writing' });
  }

  private get place(): string {
    return `post_draft_image_${G.accCtrl.data.accountId}`;
  }
  get text(): string {
    return this.data.content ?? '';
  }
  get pictures(): readonly PickedFile[] {
    return this.data.pictures ?? [];
  }
  get isEmpty(): boolean {
    return !this.text.trim() && !this.pictures.length;
  }

  async restore(): Promise<void> {
    const stored = await G.LocalStorage.getItem(this.place);
    if (stored && this.isEmpty) this.setData({ content: stored });
  }
  keep(): void {
    void G.LocalStorage.setItem(this.place, this.text);
  }
  forget(): void {
    void G.LocalStorage.setItem(this.place, '');
  }

  add(files: readonly PickedFile[]): void {
    this.setData({ pictures: [...this.pictures, ...files].slice(0, MOST_PICTURES) });
  }
  remove(file: PickedFile): void {
    this.setData({ pictures: this.pictures.filter((other) => other !== file) });
  }

  /** Whatever has arrived already is not sent again after a failure. */
  private async upload(file: PickedFile): Promise<void> {
    if (this.paths.has(file.uri)) return;
    this.paths.set(file.uri, await G.ImagePickerUtil._uploadImage(file, G.UPLOAD.ENUM_SCENE.Dynamic_Image));
  }

  async publish(circle?: { circleId?: number | string; name?: string }): Promise<void> {
    this.setData({ phase: 'sending' });
    try {
      const waiting = [...this.pictures];
      const work = async (): Promise<void> => {
        for (let file = waiting.shift(); file; file = waiting.shift()) await this.upload(file);
      };
      await Promise.all(Array.from({ length: UPLOADS_AT_ONCE }, work));
      await G.APIClient.postCreate({
        createAccountId: G.accCtrl.data.accountId,
        type: 1,
        content: this.text.trim(),
        photo: this.pictures.map(({ uri }) => this.paths.get(uri)).join(','),
        ...(circle && { circleId: String(circle.circleId), circleName: circle.name ?? '' }),
      });
      this.forget();
    } finally {
      this.setData({ phase: 'writing' });
    }
  }
}
