import { MINUTE_MS } from '../../../data/durations';
import { G, ke } from '../../../framework';
import type { UploadTask } from '../../../model/rest/uploads';
import type { PickedFile } from '../../../ui/media/pickedFile';
import { stickerAddress } from '../../../ui/media/stickerNames';
import { showUploadFailure } from '../../../ui/media/uploadFailure';

/** One of the app's large stickers. */
interface LargeSticker {
  name: string;
  resource: string;
  category?: string;
}
/** The picture or large sticker attached to a text. */
export type Attached = PickedFile | LargeSticker;
export const isSticker = (photo: Attached): photo is LargeSticker => 'resource' in photo;

/** The text can't be changed meanwhile, so the upload ends after the same time as that of a post. */
const onTask = ({ cancel }: UploadTask): void => void ke.setTimeout(cancel, 2 * MINUTE_MS);

/** Uploads the picture if there is one; resolves with its path on the server. A failure has already been shown to the user. */
export async function pathOf(photo: Attached | undefined, scene: number, failure: string): Promise<string | null> {
  if (!photo) return null;
  if (isSticker(photo)) return stickerAddress(photo.name);
  try {
    return await G.ImagePickerUtil.uploadImage(photo, scene, { onTask });
  } catch (error) {
    showUploadFailure(error, failure);
    throw error;
  }
}
