import { G } from '../../../framework';
import type { PickedFile } from '../../../ui/media/pickedFile';
import { stickerAddress } from '../../../ui/media/stickerNames';

/** One of the app's large stickers. */
interface LargeSticker {
  name: string;
  resource: string;
  category?: string;
}
/** The picture or large sticker attached to a text. */
export type Attached = PickedFile | LargeSticker;
export const isSticker = (photo: Attached): photo is LargeSticker => 'resource' in photo;

/** Uploads the picture if necessary; resolves with its path on the server. */
export async function pathOf(photo: Attached, scene: number): Promise<string> {
  return isSticker(photo) ? stickerAddress(photo.name) : G.ImagePickerUtil.uploadImage(photo, scene);
}
