import { G } from '../../../framework';
import { stickerAddress } from '../../../ui/media/stickerNames';
import type { PickedFile } from '../../media/ImagePickerUtil';

/** One of the app's large stickers. */
interface LargeSticker {
  name: string;
  resource: string;
  category?: string;
}
/** The picture that goes with a text. */
export type Attached = PickedFile | LargeSticker;
export const isSticker = (photo: Attached): photo is LargeSticker => 'resource' in photo;

/** Where the picture lies once the server has it. */
export async function pathOf(photo: Attached, scene: number): Promise<string> {
  return isSticker(photo) ? stickerAddress(photo.name) : G.ImagePickerUtil._uploadImage(photo, scene);
}
