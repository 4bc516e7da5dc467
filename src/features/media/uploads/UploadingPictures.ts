/*
 * Holds the selected pictures in an emitter and starts an upload for each one added. Each change
 * replaces the list instead of altering it, and results find their picture by id, since the list
 * may have changed meanwhile. A separate map keeps the promises of running uploads, so that a
 * caller can wait for them before it reads the stored paths.
 */
import { ke } from '../../../framework';
import type { PickedFile } from '../../../ui/media/pickedFile';
import { isUnusableFile, showUploadFailure } from '../../../ui/media/uploadFailure';

export interface UploadingPicture {
  id: string;
  file: PickedFile;
  state: 'running' | 'stored' | 'failed';
  /** The path on the server. */
  path?: string;
}

/** Pictures that are uploaded as soon as they are selected; they keep the order of selection. */
export class UploadingPictures {
  readonly state = new ke.Emitter<{ list: readonly UploadingPicture[] }>();
  private readonly running = new Map<string, Promise<void>>();

  constructor(private readonly upload: (file: PickedFile) => Promise<string>) {
    this.state.setData({ list: [] });
  }

  get list(): readonly UploadingPicture[] {
    return this.state.data.list ?? [];
  }
  /** The paths of all uploaded pictures. */
  get stored(): string[] {
    // A missing path becomes an empty array, which flatMap drops, so unfinished pictures leave no
    // gap.
    return this.list.flatMap(({ path }) => path ?? []);
  }
  get hasFailed(): boolean {
    return this.list.some(({ state }) => state === 'failed');
  }

  add(files: readonly PickedFile[]): void {
    const added = files.map((file) => ({ id: ke.genUk('picture'), file, state: 'running' as const }));
    this.state.setData({ list: [...this.list, ...added] });
    for (const picture of added) this.start(picture);
  }
  remove(id: string): void {
    if (this.state.destroyed) return;
    // The upload isn't cancelled. Its result finds no picture with this id, and later calls of
    // settled don't wait for it.
    this.running.delete(id);
    this.state.setData({ list: this.list.filter((picture) => picture.id !== id) });
  }
  retry(picture: UploadingPicture): void {
    this.change(picture.id, { state: 'running' });
    this.start(picture);
  }

  /** Resolves when no upload is running. */
  async settled(): Promise<void> {
    // Checks again after each wait, because uploads may have been added meanwhile. A run leaves
    // the map before its promise resolves, so the loop can end.
    while (this.running.size) await Promise.all(this.running.values());
  }

  private start({ id, file }: UploadingPicture): void {
    const run = this.upload(file)
      .then(
        (path) => this.change(id, { state: 'stored', path }),
        (error) => {
          if (isUnusableFile(error)) {
            // A retry would be in vain.
            showUploadFailure(error);
            return this.remove(id);
          }
          // The picture itself shows the failure.
          ke.quietly(error);
          this.change(id, { state: 'failed' });
        },
      )
      .finally(() => this.running.delete(id));
    // The finally callback runs asynchronously, so the entry is set before it can be deleted.
    this.running.set(id, run);
  }
  private change(id: string, part: Partial<UploadingPicture>): void {
    // An upload may end after the emitter was destroyed.
    if (this.state.destroyed) return;
    this.state.setData({ list: this.list.map((picture) => (picture.id === id ? { ...picture, ...part } : picture)) });
  }
}
