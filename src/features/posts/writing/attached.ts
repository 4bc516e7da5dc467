import { G } from '../../../framework';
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

/** Uploads the picture if there is one; resolves with its path on the server. A failure has already been shown to the user. */
export async function pathOf(
  photo: Attached | undefined,
  scene: number,
  failure: string,
  onTask?: (task: UploadTask) => void,
): Promise<string | null> {
  if (!photo) return null;
  if (isSticker(photo)) return stickerAddress(photo.name);
  try {
    return await G.ImagePickerUtil.uploadImage(photo, scene, { onTask });
  } catch (error) {
    showUploadFailure(error, failure);
    throw error;
  }
}
